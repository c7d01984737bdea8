// Makes special customers, such as couriers and scripted visitors.
#pragma once

#include <string>

#include "Content/CustomerDetails.h"
#include "Quests/QuestItem.h"

struct DeliveryItem;

CustomerDetails customerForVisit(const QuestItem& visit);
// The courier who fetches this delivery. He has no `pizzas` if no recipe is known any more for what was ordered.
CustomerDetails customerForDelivery(const DeliveryItem& delivery);
// A customer who asks for a topping that the shop doesn't have yet, and leaves without a pizza.
CustomerDetails customerForHint(Topping missing);
// The delivery man, who brings what the player has bought. `line`: 1 or 2 for "delivery_guy_come1" or "…2", 3 for a
// random later one.
QuestItem deliveryManVisit(int line);
// True when the player has bought something too large for the delivery man's usual parcel.
bool needsBigParcel();

// True for women, and for boys, who speak with women's voices.
bool hasHighVoice(const std::string& skin, const std::string& gender);
// Puts a topping's name into a hint customer's line.
std::string hintLine(std::string line, Topping topping);
