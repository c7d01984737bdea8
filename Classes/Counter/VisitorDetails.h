// Whoever isn't an everyday customer, made ready for the counter.
#pragma once

#include <string>

#include "Content/CustomerDetails.h"
#include "Quests/QuestItem.h"

struct DeliveryItem;

CustomerDetails customerForVisit(const QuestItem& visit);
// The courier. Without pizzas when nobody knows what was ordered.
CustomerDetails customerForDelivery(const DeliveryItem& delivery);
// He asks for a topping that the shop doesn't have yet, hears it and goes.
CustomerDetails customerForHint(Topping missing);
// Brings what was bought last night. He says "delivery_guy_come1", "…2" or, for 3, any later line.
QuestItem deliveryManVisit(int line);
// Some of it is too large for the usual one.
bool needsBigParcel();

// Boys speak with the voices of women.
bool hasHighVoice(const std::string& skin, const std::string& gender);
// Puts a topping's name into a hint customer's line.
std::string hintLine(std::string line, Topping topping);
