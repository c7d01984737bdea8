/*
 * Tells its implementers, through one callback, which topping's amount has changed.
 */
#pragma once

#include "Content/Topping.h"

class ToppingAmountListener {
public:
    virtual ~ToppingAmountListener() = default;
    virtual void onToppingAmountChanged(Topping topping) = 0;
};
