#include "Engine/Base/Ref.h"

#include <cxxabi.h>

#include <cstdlib>
#include <typeinfo>

namespace engine {

namespace {
// Never destroyed: the game's services release objects after main has ended.
Ref* oldest = nullptr;
Ref* newest = nullptr;
std::vector<Ref*>& pool = *new std::vector<Ref*>;
}  // namespace

Ref::Ref() : previous_(newest) {
    (newest ? newest->next_ : oldest) = this;
    newest = this;
}

Ref::~Ref() {
    (previous_ ? previous_->next_ : oldest) = next_;
    (next_ ? next_->previous_ : newest) = previous_;
}

void Ref::release() {
    // During the destructor the count stays at 1: others may retain and release the object meanwhile, which mustn't
    // delete it again.
    if (references_ == 1)
        delete this;
    else
        --references_;
}

std::vector<Ref*> Ref::liveObjects() {
    std::vector<Ref*> all;
    for (Ref* object = oldest; object; object = object->next_) all.push_back(object);
    return all;
}

std::string Ref::className(const Ref& object) {
    int status = 0;
    char* readable = abi::__cxa_demangle(typeid(object).name(), nullptr, nullptr, &status);
    std::string name = status == 0 ? readable : typeid(object).name();
    std::free(readable);
    const auto space = name.rfind("::");
    return space == std::string::npos ? name : name.substr(space + 2);
}

void Pool::add(Ref* object) {
    pool.push_back(object);
}

void Pool::drain() {
    while (!pool.empty()) {
        const std::vector<Ref*> leaving = std::exchange(pool, {});
        for (Ref* object : leaving) object->release();
    }
}

}  // namespace engine
