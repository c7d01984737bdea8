// "Share!": shows a photo of the shop, with a button for each service that it can be sent to.
#pragma once

#include <vector>

#include "Content/LoadedSheet.h"
#include "Content/TutorialSystem.h"
#include "Widgets/PopupView.h"

namespace engine {
class RenderTexture;
}

class ShareLayer : public PopupView, public TutorialSystem::TutorialListener {
public:
    // `photo` and `background` are pictures as large as the screen. The scene is for stage.push().
    static engine::Scene* createScene(engine::Node* photo, engine::Node* background);
    bool init(engine::Node* photo);
    using PopupView::init;

    void pointToShareServiceButton(engine::Node* hand) override;
    engine::Node* getServiceButton() const override { return services_.empty() ? nullptr : services_.front(); }
    std::vector<engine::Vec2> getServiceButtonPositions() override;

private:
    struct Service;
    static const Service all[3];

    void addServices();
    void share(const Service& service, const AdvButton* button);
    std::string text() const;

    const LoadedSheet sheet_{"Share Sprites"};
    engine::RenderTexture* photo_ = nullptr;
    std::vector<AdvButton*> services_;
    // True: Dadad Slice has asked for the photo.
    bool forGuest_ = false;
};
