// A panel for the game's developers, on the studio's television: sets the day, money, coins, the next visitor and the
// chapter. Offered during a story of kind TEST_PANEL, only in builds whose settings say "tests = on".
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Nodes/Node.h"

class NewsTestPanel : public engine::Node {
public:
    static bool isAllowed();

    // `room`: the television's picture.
    static NewsTestPanel* create(engine::Size room);
    bool init(engine::Size room);
    using Node::init;

    // The chapter to jump to when the broadcast ends; 0: stay in the current one.
    int chapter() const { return chapter_; }

private:
    void addRow(const std::string& caption, const std::string& name, std::function<std::string()> value,
                std::function<void(int step)> change);
    void chooseVisitor(int step);

    std::vector<std::string> visitors_;  // the first entry stands for nobody
    int visitor_ = 0, chapter_ = 0;
    float y_ = 0;  // the next row goes below this height
};
