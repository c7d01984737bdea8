/*
 * Fills a StepsPopup with its title, the arrow picture and three steps, each made of a picture, a
 * text and a place. The steps share one height and stand 0.32 of the width apart, at 0.18, 0.5 and
 * 0.82.
 */
#include "Popups/PizzaCoinInfoLayer.h"

#include "Shell/I18N.h"

bool PizzaCoinInfoLayer::init() {
    return StepsPopup::init(I18N::_x("Pizza Coins", "Title for pizza coin info popup"), "Pizza Coin Info/arrow",
                            {{{"Pizza Coin Info/pcoin1",
                               Text("Make great pizzas!", "Description in pizza coin info popup, step 1"),
                               {0.18f, 0.55f}},
                              {"Pizza Coin Info/pcoin2",
                               Text("Earn Pizza Coins!", "Description in pizza coin info popup, step 2"),
                               {0.5f, 0.55f}},
                              {"Pizza Coin Info/pcoin3",
                               Text("Buy Upgrades and Decors!", "Description in pizza coin info popup, step 3"),
                               {0.82f, 0.55f}}}});
}
