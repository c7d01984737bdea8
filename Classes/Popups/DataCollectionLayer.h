// Lets a player who has the right to it forbid us to keep anything about him, and allow it again.
#pragma once

#include "Widgets/PopupView.h"

class DataCollectionLayer : public PopupView {
public:
    static DataCollectionLayer* create() { return engine::make<DataCollectionLayer>(); }
    bool init() override;
    using PopupView::init;

private:
    void buildLayer();
    void buildChoice(bool optedOut);
    void choose(bool optOut);
};
