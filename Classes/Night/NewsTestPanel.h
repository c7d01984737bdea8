// For the makers of the game, on the television of a story of kind TEST_PANEL: sets day, money, coins, the next visitor
// and the chapter. Only in builds whose settings say "tests = on".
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

    // The chapter to start with tomorrow; 0: the current one goes on.
    int chapter() const { return chapter_; }

private:
    void addRow(const std::string& caption, const std::string& name, std::function<std::string()> value,
                std::function<void(int step)> change);
    void chooseVisitor(int step);

    std::vector<std::string> visitors_;  // the first is nobody
    int visitor_ = 0, chapter_ = 0;
    float y_ = 0;  // of the last row
};
