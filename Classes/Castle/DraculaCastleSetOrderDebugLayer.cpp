/*
 * Collects guest numbers from button presses and hands them over when the popup closes. `init`
 * makes the buttons, `buttonPressed` adds to the list and shows it, and the closing callback
 * passes on what has gathered.
 */
#include "Castle/DraculaCastleSetOrderDebugLayer.h"

#include "Engine/Graphics/Frames.h"
#include "Engine/Stage/Stage.h"

engine::Scene* DraculaCastleSetOrderDebugLayer::createScene(std::function<void(std::vector<int>)> chosen) {
    return create(std::move(chosen))->inScene(nullptr);
}

DraculaCastleSetOrderDebugLayer* DraculaCastleSetOrderDebugLayer::create(std::function<void(std::vector<int>)> chosen) {
    return engine::make<DraculaCastleSetOrderDebugLayer>(std::move(chosen));
}

bool DraculaCastleSetOrderDebugLayer::init(std::function<void(std::vector<int>)> chosen) {
    constexpr int firstGuest = 2, lastGuest = 21, columns = 6;
    if (!PopupView::init(engine::stage.inPoints({860, 680}), "Set Order", true, "ui/ui_window_thicker")) return false;
    list_ = addText("Press buttons to select orders.", 0.05f, {0.5f, 0.87f}, {0.8f, 0.08f});
    const engine::Size size = getWindow()->size();
    const float height = engine::frames.get("ui/greenbutton_normal")->size().height;
    for (int number = firstGuest; number <= lastGuest; ++number) {
        // Number 2 gets place 1, so the first place of the grid stays empty. Number 21 gets place
        // 20: column 2, row 3, both counted from zero.
        const int place = number - 1;
        addButton("ui/greenbutton", std::to_string(number),
                  {0.15f + 0.14f * float(place % columns), 0.7f - 0.18f * float(place / columns)},
                  {height / size.width, height / size.height}, [this, number] { buttonPressed(number); });
    }
    fitHeight();
    // The callback shares ownership of the list, so it doesn't depend on the layer for it. Closing
    // without a press passes an empty list, which means the castle's own plan.
    if (chosen) whenClosed([numbers = numbers_, chosen = std::move(chosen)] { chosen(*numbers); });
    return true;
}

// Repeats are kept, in the order of the presses: 5, 5 and 9 show as "5; 5; 9".
void DraculaCastleSetOrderDebugLayer::buttonPressed(int number) {
    numbers_->push_back(number);
    std::string text;
    for (const int chosen : *numbers_) text += (text.empty() ? "" : "; ") + std::to_string(chosen);
    list_->setText(text);
}
