// The settings: sound, language, and what the law wants to have there.
#pragma once

#include "Widgets/PopupView.h"

class SettingsLayer : public PopupView {
public:
    static SettingsLayer* create() { return engine::make<SettingsLayer>(); }
    static engine::Scene* createScene(engine::Node* background) { return create()->inScene(background); }
    bool init() override;
    using PopupView::init;

private:
    struct Switch;
    static const Switch switches[3];

    void addSwitch(const Switch& kind, float x);
    void addButtons();
    void addBottomRow();

    void chooseLanguage();
    static void writeMail();
    void askForErasure();
};
