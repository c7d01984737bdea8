// DoRere: the day's delivery orders side by side. The player accepts one at a time.
#pragma once

#include <vector>

#include "Tablet/TabletApp.h"

class DorereViewItem;

class DeliveryApp : public TabletApp {
public:
    static DeliveryApp* create(engine::Size area, Ways ways);
    bool init(engine::Size area, Ways ways);
    using TabletApp::init;

    // Null without orders.
    const DorereViewItem* firstCard() const { return cards_.empty() ? nullptr : cards_.front(); }

private:
    void askForWarmer();
    void addCards();
    void onDorereAcceptedCallback(int id);

    engine::ScrollView* list_ = nullptr;
    std::vector<DorereViewItem*> cards_;  // from left to right
};
