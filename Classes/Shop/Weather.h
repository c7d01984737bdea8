// Rain or snow over the street, while the day lasts.
#pragma once

#include "Engine/Nodes/Node.h"

class Weather : public engine::Node {
public:
    enum class Kind { fair, rain, snow };
    // The colours that the weather's light gives to the street and to the inside of the shop.
    struct Tints {
        engine::Colour street, inside;
    };
    static Tints tints(Kind kind);

    // As large as the window. Most flakes fall in `far`, a node at the same place, but behind what stands on the
    // pavement.
    static Weather* create(Kind kind, engine::Size window, engine::Node* far);
    bool init(Kind kind, engine::Size window, engine::Node* far);
    using Node::init;

private:
    void addDrop(float turn);
    void addSplash();
    void addFlake(float turn);

    engine::Node* far_ = nullptr;
    float wind_ = 0;  // how far flakes drift on this day, as a fraction of the width
    int column_ = 0;  // where the last flake began to fall
};
