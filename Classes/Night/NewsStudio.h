// The news studio: a reader behind her desk, a television beside her that shows what she talks about, and now and then
// a guest with an opinion. The wall is twice as wide as the screen; its hidden half is the sponsor's.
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

    // The skin of somebody who has lately eaten in the shop; if that is the reader herself, of another customer.
    static std::string reviewerFor(const std::string& reader);
    // The seconds until the story's speaker is there and begins.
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
    // Slides on to the sponsor's wall. Returns the picture on the television.
    engine::Sprite* openSponsorPage();
    // Adds something to the sponsor's wall, right of the television; its (0, 0) is at the height of the desk.
    void addToSponsorPage(engine::Node* page);
    engine::Node* wall() const { return wall_; }
    // The part of the desk that the texts lie on, in the studio's space.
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
