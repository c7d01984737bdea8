// One person at the counter: a body with a face, patience and a speech bubble. He rises from behind the counter, talks
// his way through the dialogue table, waits for his pizzas, says what he thinks of them and goes.
//
// What the player's answers set off is in DialogueActions. The speech bubble is added to his parent node, not to him.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Content/CustomerDetails.h"
#include "Content/LoadedSheet.h"
#include "Customers/CustomerFace.h"
#include "Customers/DialogueSystem.h"
#include "Customers/Patience.h"
#include "Engine/Nodes/Sprite.h"
#include "Pizza/PizzaRating.h"

class CharacterDelegate;
class SpeechBubble;

// How a customer's order has ended.
struct ServedOrder {
    bool served = false;
    float score = 0;  // 0 to 100
    std::vector<PizzaRating> ratings;
    int pricePaid = 0;  // cents; 0 before he has paid, or if the order was free
};

class Character : public engine::Node {
public:
    // `scene` must outlive the character, or be null.
    static Character* create(const CustomerDetails& details, CharacterDelegate* scene);
    // Only to be looked at: in the news, or in a group of stewards.
    static Character* create(const std::string& skin);
    ~Character() override;

    const CustomerDetails& details() const { return details_; }
    // What he has paid for his order, in cents: he remembers whether it was free.
    void setPricePaid(int cents) { order_.pricePaid = cents; }

    // ======== Coming and going. `done` is called at the end of the movement; `seconds` is its pace, 0.75 as a rule.
    void hide();
    void popUp(float delay, std::function<void()> done, float seconds);
    void startBobbing();
    // False: he stays to say or do something first, and asks again afterwards whether he may leave.
    bool dismiss(std::function<void()> done, float seconds);

    // ======== Talking
    // Says the customer's first line. `afterFailure`: the day is played again after a lost challenge, so he comes
    // straight to the point.
    void startDialog(bool afterFailure);
    // `appendix` goes onto a line of its own. `answered` is called when the player has pressed an answer.
    void say(DialogueItem line, const std::string& appendix = "", std::function<void()> answered = nullptr);
    // The area for his speech bubble, in his own coordinates.
    void setMessageArea(const engine::Rect& area) { messageArea_ = area; }
    // What stands before him: the answers' buttons make way for it.
    void setThingInFront(engine::Node* thing) { thingInFront_ = thing; }
    // Null when he says nothing.
    engine::Node* getBubble() const;
    bool isSpeaking() const { return face_.isSpeaking(); }
    // Forgets what he still wanted to say or do before he goes.
    void clearFollowUp() { followUp_.clear(); }
    // True while he speaks, and some seconds longer: closing time waits for that.
    bool isTelling() const;
    // True while he says his last words.
    bool isSayingGoodbye() const;
    // True while his last words are being read: the shop's clock waits.
    bool isBeingRead() const;
    // True from his first line until he leaves.
    bool hasSpoken() const { return !log_.empty(); }
    // Each line of this visit, and each answer.
    std::vector<std::string> getDialogLog() const { return log_; }
    void resetLog() { log_.clear(); }
    // Says a line (by its id) or runs an action ("do:dismiss"). An action may replace `reaction` by another line.
    // False: nothing keeps him here.
    bool processActionID(const std::string& step, std::string* reaction = nullptr);

    // ======== Patience
    void startWaiting();
    bool isWaiting() const { return waiting_; }
    bool isOrderAccepted() const { return orderAccepted_; }
    // Sets what fraction of his patience he has already used up.
    void setWaitTime(float used) { patience_.setUsed(used); }
    void setWaitTimeMultiplier(float factor) { waitTimeMultiplier_ = factor; }
    float getPatientProcent() const { return patience_.left(); }  // 1 to 0

    // ======== Pizzas
    // Returns the id of the line that the customer says about his pizzas. `complaint`: what is wrong with them; empty:
    // nothing. `strict`: only excellent pizzas will do.
    std::string gotPizza(float score, std::vector<PizzaRating> ratings, const std::string& complaint, bool strict);

    // ======== Looks and voice
    // `lock`: from now on the customer's mood doesn't follow his patience.
    void setMood(CustomerMood mood, bool lock);
    CustomerMood getMood();
    void startSpeaking(float delay, float seconds);
    void stopSpeaking() { face_.stopSpeaking(); }
    void playSpeakingSound();
    void stopSound();
    // Adds his suit to another node, such as the desk that he sits behind.
    void addSuit(engine::Node* parent);
    void adjustSuitPosition();

    void setPosition(engine::Vec2 position) override;
    void pause() override;
    void resume() override;
    void update(float seconds) override;
    void removeFromParent(bool keep = false) override;
    bool init(const std::string& skin);
    using Node::init;

private:
    friend class Visit;

    void addStewards();
    // How much wider he gets when he crouches.
    float stretch() const;
    engine::Action* bob() const;
    // A touch makes him shrink a little, then he bobs on.
    void giveWay();
    void leave(bool served);

    void offerFreePizza(std::vector<DialogueButtonItem>& answers) const;
    void removeBubble();
    void hear(const DialogueButtonItem& answer, const std::string& words);

    CustomerDetails details_;
    CharacterDelegate* scene_ = nullptr;
    std::string skin_;
    std::optional<LoadedSheet> sheet_;
    engine::Sprite* body_ = nullptr;
    engine::RefPtr<engine::Sprite> suit_;
    engine::RefPtr<engine::Action> bobbing_;
    CustomerFace face_;
    std::vector<Character*> otherStewards_;  // the other stewards of the group, who are this one's child nodes

    engine::Rect messageArea_;
    engine::RefPtr<engine::Node> thingInFront_;
    engine::RefPtr<SpeechBubble> bubble_;
    std::function<void()> answered_;
    std::vector<std::string> log_;
    std::string followUp_;  // a line or an action that comes before he goes
    bool afterFailure_ = false;

    Patience patience_;
    float waitTimeMultiplier_ = 1;
    bool waiting_ = false, orderAccepted_ = false;
    int whats_ = 0;  // how often he was asked what he means
    ServedOrder order_;

    std::optional<CustomerMood> mood_;
    bool moodLocked_ = false;
    bool leaving_ = false;
    int soundId_ = -1;
};
