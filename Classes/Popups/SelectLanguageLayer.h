// The languages the game speaks, each in its own letters.
#pragma once

#include <vector>

#include "Engine/Widgets/Button.h"
#include "Widgets/PopupView.h"

class SelectLanguageLayer : public PopupView {
public:
    // `chosen` is called when the popup closes with another language than before.
    static SelectLanguageLayer* create(std::function<void(const std::string& code)> chosen);
    virtual bool init(std::function<void(const std::string& code)> chosen);
    using PopupView::init;
    void onClose() override;

    // The game goes on in that language, from the title. A day that isn't over is forgotten.
    static void ChangeLanguage(const std::string& code);

private:
    void choose(int language);

    std::vector<engine::CheckBox*> boxes_;
    int before_ = 0, chosen_ = 0;
    std::function<void(const std::string&)> callback_;
};
