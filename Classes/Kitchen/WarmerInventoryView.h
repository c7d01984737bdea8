// Shows what is in the warmer: which pizzas does the customer, or the courier, get? Some may also be thrown away. A
// courier waits until he is served: then the popup closes only by its "Serve".
#pragma once

#include <array>
#include <functional>
#include <map>
#include <string>

#include "Pizza/PizzaWarmer.h"
#include "Widgets/PopupView.h"

class WarmerInventoryView : public PopupView {
public:
    // True for the chosen pizzas, by their place in the warmer.
    using Callback = std::function<void(const std::map<int, bool>&)>;

    // `deliveryMode`: for the courier.
    static WarmerInventoryView* create(PizzaWarmer* warmer, bool deliveryMode, Callback serve);
    virtual bool init(PizzaWarmer* warmer, bool deliveryMode, Callback serve);
    using PopupView::init;
    void onClose() override;
    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;

    // How many pizzas the customer still lacks; 0: the player may only look.
    void setSelectionLimit(int count);
    void disableTrash(bool disable);
    void addDialogBanner(const std::string& text, bool small);

private:
    void buildLayer();
    void buildSlots();
    void buildOrder();
    void buildButtons();
    void showStoredPizzas();
    void showSelection();
    int getCount() const;
    bool canChoose() const;
    // Disables "Serve" until a pizza is chosen, if there is one to choose.
    void requireSelection();
    void onSelectItem(int slot);
    void serve();
    void trash();

    engine::RefPtr<PizzaWarmer> warmer_;
    bool deliveryMode_ = false;
    Callback serve_;
    int limit_ = 0;
    std::map<int, bool> selected_;
    std::array<engine::Button*, PizzaWarmer::shelves> slots_{};
    std::array<engine::Sprite*, PizzaWarmer::shelves> checkMarks_{};
    engine::Label* countLabel_ = nullptr;
    engine::Label* limitLabel_ = nullptr;
    AdvButton* serveButton_ = nullptr;
    AdvButton* trashButton_ = nullptr;
};
