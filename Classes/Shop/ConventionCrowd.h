// The entrance of the pizza convention: barriers, a crowd that grows until three o'clock and is gone by eight, and
// visitors who join the crowd one by one.
#pragma once

#include <string>
#include <vector>

#include "Engine/Nodes/Sprite.h"

class ConventionCrowd : public engine::Node {
public:
    // `street`: the size of the street picture.
    static ConventionCrowd* create(engine::Size street);
    bool init(engine::Size street);
    using Node::init;

    // Updates the crowd. `hour` is what the clock shows: 12, 1, 2 ...
    void setHour(int hour);

    // Returns the groups of people on one side, from the entrance outwards. `before`: the groups that stood there until
    // now. Those who have waited longest leave first.
    static std::vector<std::string> crowdAt(int hour, bool left, std::vector<std::string> before);

private:
    struct Side {
        std::vector<std::string> groups;
        std::vector<engine::Sprite*> people, barriers;
        float extent = 0;  // how far the crowd reaches
    };
    void addBarriers(Side& side, bool left, int count);
    void update(Side& side, bool left, int hour);
    void sendVisitor();

    Side left_, right_;
    std::vector<engine::Sprite*> visitors_;
};
