// Pictures of the counter: for pages that cover it, and for the player's friends.
#include "Counter/CounterHud.h"
#include "Counter/PizzaCounter.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Widgets/Screenshot.h"

using namespace engine;

Node* PizzaCounter::takeScreenShot() {
    return takePicture();
}

void PizzaCounter::takePhoto() {}

void PizzaCounter::shareInterior() {}
