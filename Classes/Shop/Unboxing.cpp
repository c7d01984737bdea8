/*
 * Goes over the purchases twice: first to note the last decoration bought for each place, then to
 * drop those that were replaced and to set things for tables aside, which join the end of the list
 * in reverse.
 */
#include "Shop/Unboxing.h"

#include <algorithm>
#include <map>

std::vector<Purchase> unboxingOrder(const std::vector<Purchase>& purchases,
                                    const std::vector<InteriorItem>& catalogue) {
    const auto itemOf = [&](const Purchase& purchase) -> const InteriorItem* {
        const auto item = std::find_if(catalogue.begin(), catalogue.end(),
                                       [&](const InteriorItem& i) { return i.id == purchase.second; });
        return purchase.first == "D" && item != catalogue.end() ? &*item : nullptr;
    };
    std::map<std::string, int> lastOfPlace;
    for (const Purchase& purchase : purchases)
        if (const InteriorItem* item = itemOf(purchase)) lastOfPlace[item->place] = item->id;

    std::vector<Purchase> order, forTables;
    for (const Purchase& purchase : purchases) {
        const InteriorItem* item = itemOf(purchase);
        // An upgrade has no item either, so the letter is tested first: null means an unknown
        // thing only for decoration.
        if (purchase.first == "D" && (!item || lastOfPlace[item->place] != item->id)) continue;
        (item && item->type == "TABLE_ITEMS" ? forTables : order).push_back(purchase);
    }
    order.insert(order.end(), forTables.rbegin(), forTables.rend());
    return order;
}
