#pragma once

#include "Content/Topping.h"

// Is notified when a topping's stock has changed.
class ToppingAmountListener {
public:
    virtual ~ToppingAmountListener() = default;
    virtual void onToppingAmountChanged(Topping topping) = 0;
};
