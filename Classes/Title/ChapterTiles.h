// The title's tiles, tapped to start a day: one for the chapter being played, perhaps one for the next, still locked.
// While the castle is open it has a tile, too, with the time left.
#pragma once

#include <functional>
#include <vector>

#include "Engine/Nodes/Layer.h"
#include "Title/Homecoming.h"
#include "Widgets/ChapterButton.h"

struct ChapterTile {
    int chapter;
    bool locked = false;
    bool justUnlocked = false;
    bool operator==(const ChapterTile&) const = default;
};
// Returns the chapter being played, and the next one when it is near.
std::vector<ChapterTile> visibleChapters(int day, int chapter3Progress);

class ChapterTiles : public engine::Layer {
public:
    // On the first run, a tap on the chapter's tile calls `firstGame` instead of starting a day.
    static ChapterTiles* create(const Homecoming& visit, std::function<void()> firstGame);
    bool init(const Homecoming& visit, std::function<void()> firstGame);
    using Layer::init;

private:
    ChapterButton* addTile(const std::string& picture, const std::string& text, const std::string& heading,
                           engine::Colour headingColour);
    void addChapter(const ChapterTile& tile);
    // Adds the castle's tile if the castle is open and the player hasn't won there yet. Called again when the server
    // sends the seasons, which may take a while.
    void openCastle(bool justInvited);
    void addCastle(bool justInvited);
    void arrange();
    void updateTimer();
    void play(int chapter);
    void tellHowToUnlock();
    void enterCastle();

    bool firstRun_ = false;
    std::function<void()> firstGame_;
    std::vector<ChapterButton*> chapters_;
    ChapterButton* castle_ = nullptr;
    engine::Label* castleTimer_ = nullptr;
    std::int64_t castleEnd_ = 0;
};
