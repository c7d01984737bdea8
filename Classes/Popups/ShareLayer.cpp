#include "Popups/ShareLayer.h"

#include <algorithm>

#include "Engine/Graphics/Frames.h"
#include "Shell/I18N.h"

engine::Scene* ShareLayer::createScene(engine::Node* photo, engine::Node* background) {
    return engine::make<ShareLayer>(photo)->inScene(background);
}

bool ShareLayer::init(engine::Node* photo) {
    if (!PopupView::init(engine::frames.get("ui/frames/share_frame")->size(),
                         I18N::_x("Share!", "Title for share photo dialog"), true, "ui/ui_window"))
        return false;
    const engine::Size size = window->size(), picture = photo->size();
    photo->setPosition({0.5f * size.width, 0.564f * size.height});
    photo->setScale(std::min(0.85f * size.width / picture.width, 0.566f * size.height / picture.height));
    window->add(photo);
    return true;
}
