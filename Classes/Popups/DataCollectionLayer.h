// Lets a player forbid us to keep anything about him, and allow it again, if the law gives him that right.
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
