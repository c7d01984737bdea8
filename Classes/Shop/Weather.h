// Rain or snow over the street, while the day lasts.
#pragma once

#include "Engine/Nodes/Node.h"

class Weather : public engine::Node {
public:
    enum class Kind { fair, rain, snow };
    // The colours that such a day's light gives to the street and to the inside of the shop.
    struct Tints {
        engine::Colour street, inside;
    };
    static Tints tints(Kind kind);

    // As large as the window. `far`, of the same size, lies behind what stands on the pavement: most flakes fall there.
    static Weather* create(Kind kind, engine::Size window, engine::Node* far);
    bool init(Kind kind, engine::Size window, engine::Node* far);
    using Node::init;

private:
    void addDrop(float turn);
    void addSplash();
    void addFlake(float turn);

    engine::Node* far_ = nullptr;
    float wind_ = 0;  // of the day: how far flakes drift, in shares of the width
    int column_ = 0;  // where the last flake began to fall
};
