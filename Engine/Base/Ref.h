// Shared ownership for everything that lives in a scene. An object is made by its class's `create`, belongs to the pool
// until the end of the frame, and lives on only if something keeps it: a parent node, a RefPtr or a retain().
#pragma once

#include <cstddef>
#include <string>
#include <utility>
#include <vector>

namespace engine {

class Ref {
public:
    Ref();
    Ref(const Ref&) = delete;
    Ref& operator=(const Ref&) = delete;
    virtual ~Ref();

    void retain() { ++references_; }
    void release();
    int references() const { return references_; }

    // Every object alive, oldest first. For tests and the log: it takes longer the more there are.
    static std::vector<Ref*> liveObjects();
    // The class name as a reader knows it, e.g. "PizzaWarmer".
    static std::string className(const Ref& object);

private:
    int references_ = 1;
    Ref* previous_ = nullptr;
    Ref* next_ = nullptr;
};

// Keeps the object it points to alive.
template <class T>
class RefPtr {
public:
    RefPtr() = default;
    RefPtr(std::nullptr_t) {}
    RefPtr(T* object) : object_(object) {
        if (object_) object_->retain();
    }
    RefPtr(const RefPtr& other) : RefPtr(other.object_) {}
    RefPtr(RefPtr&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    template <class U>
    RefPtr(const RefPtr<U>& other) : RefPtr(static_cast<T*>(other.get())) {}
    ~RefPtr() {
        if (object_) object_->release();
    }

    RefPtr& operator=(RefPtr other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }

    T* get() const { return object_; }
    T* operator->() const { return object_; }
    T& operator*() const { return *object_; }
    operator T*() const { return object_; }

private:
    T* object_ = nullptr;
};

// Keeps new objects alive until something else has had time to hold them. The stage empties the pool at the end of
// every frame.
class Pool {
public:
    // Hands one reference over: it is released when the pool is emptied.
    static void add(Ref* object);
    // Empties the pool until it stays empty, since destructors may make new objects.
    static void drain();
};

// The usual body of a `create`: allocates, runs `init` and hands the object to the pool. Null when `init` returns
// false.
template <class T, class... Arguments>
T* make(Arguments&&... arguments) {
    T* object = new T();
    if (!object->init(std::forward<Arguments>(arguments)...)) {
        object->release();
        return nullptr;
    }
    Pool::add(object);
    return object;
}

}  // namespace engine
