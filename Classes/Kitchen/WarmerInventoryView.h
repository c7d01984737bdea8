// Shows what is in the warmer. The player chooses pizzas for the customer, or throws some away. When a courier is
// waiting, the player chooses for him, and only "Serve" closes the popup.
#pragma once

#include <array>
#include <functional>
#include <map>
#include <string>

#include "Pizza/PizzaWarmer.h"
#include "Widgets/PopupView.h"

class WarmerInventoryView : public PopupView {
public:
    // Gets the player's choice: for each shelf of the warmer, true if its pizza was chosen.
    using Callback = std::function<void(const std::map<int, bool>&)>;

    // `deliveryMode`: the pizzas are for the courier.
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
