// The love story of the season: what happens in it, how far it has come, and when it ends.
#pragma once

#include "Engine/Nodes/NineSlice.h"
#include "Tablet/TabletApp.h"

class StoriesApp : public TabletApp {
public:
    static StoriesApp* create(engine::Size area, Ways ways);
    bool init(engine::Size area, Ways ways);
    using TabletApp::init;

private:
    engine::Node* createHeader();
    void addStory(engine::NineSlice* frame);
    void addOkay(engine::NineSlice* frame);
};
