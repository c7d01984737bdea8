/*
 * Draws the running scene a second time into a texture, and covers a screen with a white light
 * that fades and then calls back.
 */
#include "Widgets/Screenshot.h"

#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Shell/AudioManager.h"

using namespace engine;

RenderTexture* takePicture() {
    const Size size = stage.windowSize();
    RenderTexture* picture = RenderTexture::create(int(size.width), int(size.height));
    picture->begin();
    picture->draw(stage.runningScene());
    picture->end();
    return picture;
}

void flash(Node* screen, std::function<void()> atTheEnd) {
    constexpr int aboveEverything = 1000;
    auto* light = ColourLayer::create({255, 255, 255, 255});
    light->setOpacity(0);
    screen->add(light, aboveEverything);
    // The callback comes when the light has faded to nothing, so a picture taken there has no
    // white in it.
    light->run(sequence({fadeIn(0.07f), fadeOut(0.25f), call(std::move(atTheEnd)), removeSelf()}));
    AudioManager::getInstance()->PlaySoundEffect("Audio/Camera");
}
