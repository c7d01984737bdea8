// What can come out of a winter gift box: what the player has, and silhouettes of the rest.
#pragma once

#include <string>
#include <vector>

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class GiftBoxInfoView : public PopupView {
public:
    // `received`: the picture name of an item that has just come out of the box. The item's silhouette turns into the
    // picture. Empty: none.
    static GiftBoxInfoView* create(const std::string& received);
    static engine::Scene* createScene(const std::string& received, engine::Node* background) {
        return create(received)->inScene(background);
    }
    virtual bool init(const std::string& received);
    using PopupView::init;

private:
    const LoadedSheet sheet_{"Gift Box Info Sprites"};
    void buildLayer();
    void animateItemAcquisition(const std::string& item);

    std::vector<engine::Sprite*> cells_;  // named after their items' pictures
};
