// A card of the shop front's menu: a decoration with its price, or with a check mark once it is bought.
#pragma once

#include <functional>

#include "Content/Records.h"
#include "Engine/Widgets/Button.h"

class ExteriorViewItem : public engine::Button {
public:
    using Callback = std::function<void(ExteriorViewItem*, const InteriorItem&)>;
    static ExteriorViewItem* create(const InteriorItem& item, Callback tapped);
    bool init(const InteriorItem& item, Callback tapped);
    using Button::init;

    const InteriorItem& item() const { return item_; }
    void setSelected(bool selected) { selection_->setVisible(selected); }
    void setPurchased(bool purchased);

private:
    InteriorItem item_;
    engine::NineSlice* selection_ = nullptr;
    engine::Node* tick_ = nullptr;
    engine::Node* price_ = nullptr;
};
