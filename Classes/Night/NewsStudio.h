// The news studio: a newsreader behind her desk, a television beside her that shows what she talks about, and now and
// then a guest with an opinion. The wall is twice as wide as the device's screen; the hidden half is the sponsor's.
#pragma once

#include <functional>
#include <string>

#include "Content/Records.h"
#include "Customers/Character.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Nodes/NineSlice.h"

class NewsStudio : public engine::Node {
public:
    // `dogNews`: a dog reads the news.
    static NewsStudio* create(bool dogNews);
    bool init(bool dogNews);
    using Node::init;

    // The skin of a customer who has lately eaten in the shop and now reviews it. If that is `reader`'s own skin:
    // another customer's.
    static std::string reviewerFor(const std::string& reader);
    // The seconds until the story's speaker has arrived and begins to speak.
    static float speakersDelay(const NewsStory& story);
    void tell(const NewsStory& story);
    void stopSpeaking();
    void stopVoice();
    void pauseVoice(bool paused);

    bool hasGuest() const { return guest_ != nullptr; }
    // `gone` is called when the guest has left: the critic takes his time.
    void dismissGuest(std::function<void()> gone);

    // Replaces the picture on the television. Null: there is no such file, and the old picture is gone, too.
    engine::Sprite* showPicture(const std::string& file);
    void addBelowTelevision(engine::Node* button);
    // Moves the view along to the sponsor's wall. Returns the picture on the television, or null.
    engine::Sprite* openSponsorPage();
    // Adds `page` to the sponsor's wall, to the right of the television. The page's (0, 0) lies on the wall's lower
    // edge.
    void addToSponsorPage(engine::Node* page);
    engine::Node* wall() const { return wall_; }
    // The part of the desk's front where the story's text appears, in the studio's space.
    engine::Rect promptArea() const;

private:
    void addWall();
    void addTelevision();
    void addReader();
    void addCritic();
    void addReviewer();
    void speak(Character* who, const std::string& skin, float delay);

    float width_ = 0;  // of the device's screen, in the studio's space
    bool dogNews_ = false;
    engine::NineSlice* wall_ = nullptr;
    engine::NineSlice* desk_ = nullptr;
    engine::ClipRect* screen_ = nullptr;
    engine::Sprite* picture_ = nullptr;
    Character* reader_ = nullptr;
    Character* guest_ = nullptr;
    bool guestIsCritic_ = false;
    std::string readerSkin_;
    int voice_ = -1;
};
