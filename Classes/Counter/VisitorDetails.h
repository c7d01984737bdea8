// Makes the customers who aren't everyday ones.
#pragma once

#include <string>

#include "Content/CustomerDetails.h"
#include "Quests/QuestItem.h"

struct DeliveryItem;

CustomerDetails customerForVisit(const QuestItem& visit);
// The courier. Without pizzas when nobody knows what was ordered.
CustomerDetails customerForDelivery(const DeliveryItem& delivery);
// A customer who asks for a topping that the shop doesn't have yet, hears so and goes.
CustomerDetails customerForHint(Topping missing);
// The delivery man, who brings what was bought. `line`: he says "delivery_guy_come1", "…2" or, for 3, any later line.
QuestItem deliveryManVisit(int line);
// True when something is too large for his usual parcel.
bool needsBigParcel();

// Boys speak with the voices of women.
bool hasHighVoice(const std::string& skin, const std::string& gender);
// Puts a topping's name into a hint customer's line.
std::string hintLine(std::string line, Topping topping);
