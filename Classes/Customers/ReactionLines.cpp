// What customers say about their pizza. The English line is the key of its translation.
#include <cmath>
#include <numbers>

#include "Content/DynamicDifficultySystem.h"
#include "Content/GameManager.h"
#include "Pizza/PizzaRating.h"
#include "Shell/I18N.h"
#include "Texts/AnyLine.h"

namespace {

// ======== Complaints about one fault

constexpr char toppingNote[] =
    "[topping] is replaced with singular form of the topping name and [toppings] is replaced with the plural form of "
    "the topping name.  You can use which ever makes sense grammatically";
// Notes for the translators. A remark after a complaint goes on in the same vein ("too"), one
// after praise turns against it ("though"), and another language may need different words for the
// two.
constexpr char afterComplaint[] = "Added onto a complaint about a poorly made pizza";
constexpr char afterPraise[] = "Added onto a comment about a well-made pizza";

// These lines speak of the whole pizza and have no [ half], so they are drawn only when the fault
// isn't on a half.
constexpr auto badSpread =
    textList({"I can see big gaps between the [toppings]!", "The [toppings] should be all over the pizza!",
              "Some bites have no [toppings] at all.", "Fill the whole pizza next time, not just a few spots!"},
             toppingNote);
// Also said after praise.
constexpr auto badSpreadOnHalf = textList({"The [toppings] should be all over that half!"}, toppingNote);
// Also said when the topping is missing altogether.
constexpr auto tooLittle =
    textList({"Not enough [topping][ half]!", "I can hardly taste the [topping][ half].",
              "I was looking forward to a taste of [topping][ half].", "Since when is [topping][ half] a luxury?",
              "There should be plenty of [topping][ half]!"},
             toppingNote);
// Names the number for a whole pizza even if the fault is on a half; [ half] then says where the
// pieces were counted.
constexpr auto tooFewPieces =
    textList({"A whole pizza wants 18 pieces of [topping]. I counted every bit of [topping][ half]!"}, toppingNote);
// [Topping] with a capital opens a sentence. The lines without [ half] fit both cases, as they
// don't say where the topping lies.
constexpr auto unrequested =
    textList({"I never asked for [toppings][ half]!", "Who ordered the [toppings][ half]? Not me!",
              "How did the [toppings] get on my pizza?", "I said nothing about [topping].",
              "Wrong. [Topping] shouldn’t be there."},
             toppingNote);
// From here to the dough, the complaints name no topping. They are returned without fillIn, so a
// placeholder added to one of them would be shown as it stands.
constexpr auto halvesMixed = textList({"Half and half means two halves!", "The two halves are all mixed up.",
                                       "One half has wandered over to the other.", "Keep the halves apart next time!"});
constexpr auto cutAcross = textList({"Each half should end at a cut!"});
// The last line stands in butUneven too. As the English text is the key, the wording must stay the
// same in both places for one translation to serve them.
constexpr auto unevenCuts =
    textList({"Why is one slice bigger than the others?", "These slices are all different sizes.",
              "Did you cut this with your eyes closed?", "My friends will fight over the big slice.",
              "Please cut it evenly next time."});
constexpr auto notCut = textList({"You forgot to cut it!", "Am I supposed to tear it apart?", "Where are the slices?",
                                  "It’s still in one piece!", "I didn’t bring my own pizza cutter..."});
// No line says whether there were too many slices or too few, because the fault alone doesn't
// tell.
constexpr auto wrongCutCount =
    textList({"The number of cuts is wrong!", "That’s not how many slices I wanted.", "Count the slices again, please.",
              "Somebody won’t get the right slice now.", "I can count, you know. Wrong number of slices!"});
// Each of these lines tells that well done means a second bake, so the player learns what was
// missing whichever is drawn.
constexpr auto notWellDone = textList(
    {"I wanted it well done. That’s twice through the oven!", "It’s so pale! Did it miss its second round in the oven?",
     "Where’s my crunch? You were supposed to bake it twice.", "It has only been in the oven once. I can tell."});
// Wheat dough is the brown one. These are for a customer who wanted it and didn't get it, the next
// list is for the opposite case.
constexpr auto notWheatDough = textList({"This isn’t wheat dough!", "Where’s my wheat? I asked for the brown dough.",
                                         "It’s all on the wrong dough. I wanted wheat!"});
constexpr auto notRegularDough = textList({"Why is the dough brown?", "Who asked for wheat dough? Not me!",
                                           "I wanted the regular dough, not the healthy one."});

// ======== After praise: what was wrong all the same

constexpr auto butTooLittle =
    textList({"But I miss the taste of [topping][ half].", "With plenty of [topping][ half] it would be even better!"},
             toppingNote);
constexpr auto butUnrequested = textList({"But I never asked for [toppings][ half]."}, toppingNote);
constexpr auto butMixed = textList({"Keep the halves apart next time!"});
// The note matters here: "But" makes sense only when something nice has been said before.
constexpr auto butCutAcross = textList({"But each half should end at a cut."}, afterPraise);
constexpr auto butGaps = textList({"The [toppings] should be all over the pizza!"}, toppingNote);
// Says "of each topping", or beginners might think that all the toppings share the 18 pieces.
constexpr auto butTooFewPieces =
    textList({"But there’s room for 18 pieces of each topping, or 9 on a half."}, afterPraise);
constexpr auto butUneven = textList({"Please cut it evenly next time."});
constexpr auto butNotWellDone =
    textList({"But I wanted it baked twice.", "Next time twice through the oven, please!"}, afterPraise);
constexpr auto butNotWheat = textList({"But I wanted wheat dough."}, afterPraise);
// Named after what he got, not after what he wanted: this goes with NotRegularDough.
constexpr auto butWheat = textList({"But I wanted the regular dough."}, afterPraise);
constexpr auto butNotCut = textList({"But you forgot to cut it."}, afterPraise);
constexpr auto butWrongCuts =
    textList({"But that’s the wrong number of slices.", "Only the slices need another count."}, afterPraise);
// Not tied to a fault: getUsualSlicesText hands it out by itself. It tells the player how many
// slices are meant when a customer mentions no number.
constexpr auto butSixSlices = textList({"But six slices, please, unless I say otherwise!"}, afterPraise);

// ======== Reactions by score, from disgust to delight

constexpr auto disgusted = textList({"This pizza looks gross...",
                                     "Is it supposed to look dead?",
                                     "I think I just lost my appetite.",
                                     "My dog wouldn’t eat this. And he eats socks.",
                                     "What happened to it? Was there an accident?",
                                     "I’ll bury it in the garden.",
                                     "Did you make this with your feet?",
                                     "I’ve seen better pizzas on the sidewalk.",
                                     "Is this a pizza or a warning?",
                                     "Yuck!",
                                     "I asked for dinner, not for a dare.",
                                     "Even the box looks ashamed.",
                                     "No. Just... no.",
                                     "Do you hate pizza, or just me?",
                                     "I’m suddenly not hungry at all.",
                                     "It’s looking at me. Make it stop.",
                                     "My eyes hurt, and I haven’t even tasted it.",
                                     "That belongs in a museum of disasters.",
                                     "I’d rather eat the napkin.",
                                     "Is the real pizza still in the kitchen?",
                                     "You should apologize to the dough.",
                                     "This is why people cook at home.",
                                     "I’ll tell my grandmother about this. She’ll cry.",
                                     "Who hurt this pizza?"});
// For scores from `lower` to just below `middle`: 50 to 69 at level 0, 75 to 84 at level 100.
constexpr auto grudging = textList({"I guess I’ll eat it.",
                                    "It could use some work.",
                                    "Well, you tried.",
                                    "I’m hungry enough for this.",
                                    "It’s food. I think.",
                                    "Hmm. I expected more.",
                                    "At least it’s warm.",
                                    "Not your best work, is it?",
                                    "I’ll close my eyes and chew.",
                                    "...",
                                    "Practice makes perfect. So keep practicing.",
                                    "I’ve had worse. Once.",
                                    "You get a point for the effort.",
                                    "It looks better from far away.",
                                    "Maybe it tastes better than it looks.",
                                    "Fine. I’ll take it.",
                                    "Some of this is almost right.",
                                    "I’ll give the good half to my brother. When I find it.",
                                    "It’s a start.",
                                    "Oh. That’s... something.",
                                    "With enough ketchup it will do."});
// For scores from `middle` to just below `upper`: 70 to 79 at level 0, but only 85 and 86 at level
// 100.
constexpr auto easyGoing = textList({"Pizza is pizza.",
                                     "It’s alright.",
                                     "Not bad, not great.",
                                     "Keep trying, you’ll get there!",
                                     "That’ll do.",
                                     "Good enough for me.",
                                     "An average pizza for an average day.",
                                     "I’m not picky.",
                                     "Close enough!",
                                     "You’re getting better at this.",
                                     "Looks okay to me.",
                                     "It’s got everything a pizza needs. More or less.",
                                     "Sure, why not?",
                                     "A little crooked, like me.",
                                     "Don’t worry, I’ll eat it all.",
                                     "Hey, it’s round!",
                                     "Next time will be even better.",
                                     "I can work with this.",
                                     "Okay, my day is saved.",
                                     "Nobody’s perfect."});
// The last band that moves with the level. It begins at 80 at level 0 and at 87 at level 100, and
// ends at 89 in both cases.
constexpr auto content =
    textList({"Thanks!", "Pretty good.", "Thank you, looks nice.", "Nice one.", "That’s a decent pizza.",
              "Good, good. Could be a tiny bit better.", "Not bad at all!", "I like it.",
              "Nearly as pretty as on the menu. Thanks!", "Smells good!", "That works for me."});
// For 90 to 93. From 90 up the player's level no longer matters.
constexpr auto pleased = textList({"Wow, this looks great!",
                                   "You know what you’re doing!",
                                   "Oh, what a nice surprise!",
                                   "That’s a really good pizza.",
                                   "My compliments to the cook. That’s you!",
                                   "I could get used to this.",
                                   "Now that’s what I call a pizza!",
                                   "I’ll be back for more.",
                                   "Did you take lessons?",
                                   "I want to shake the hand that made this.",
                                   "Yum!",
                                   "You’ve made my day.",
                                   "That smells like a good time.",
                                   "Don’t tell my mom, but yours is better.",
                                   "I’m impressed!",
                                   "Exactly what I needed.",
                                   "If pizza could smile, this one would.",
                                   "You should charge more for this. Wait, no!",
                                   "I won’t be sharing this one.",
                                   "Look at that cheese!",
                                   "This is going to be a good day.",
                                   "Well done, pizza person!",
                                   "I came for a pizza and found a friend.",
                                   "Mmm, lovely!"});
// For 94 to 97. One line calls the pizza very nearly perfect, which wouldn't suit the next band.
constexpr auto thrilled = textList(
    {"Delicious! Simply delicious!", "This is very nearly the perfect pizza.", "Poets should write about this crust.",
     "It’s like a sunset with cheese on it.", "My taste buds are giving you a standing ovation.",
     "I’d cross an ocean for this pizza.", "Somewhere, an angel just got hungry.", "You have golden hands!",
     "I shall name my first child after this pizza.", "It’s almost too beautiful to eat. Almost.", "This pizza sings!",
     "Even the moon looks plain next to this.", "I’m going to eat it slowly, so that it never ends."});
// For 98 and more. The score needn't be 100, though several lines call the pizza perfect.
constexpr auto ecstatic = textList({"Delicious! Delicious! Delicious!",
                                    "It’s perfect. I might cry.",
                                    "This pizza has changed my life.",
                                    "I’ve waited for this pizza since I was born.",
                                    "Is this a dream? Don’t wake me!",
                                    "You’re an artist!",
                                    "I’ll never eat anything else again.",
                                    "Please, teach me your ways!",
                                    "There was a time before this pizza. I don’t remember it.",
                                    "I’d follow this pizza anywhere.",
                                    "So this is what happiness looks like.",
                                    "Call the newspapers!",
                                    "The best pizza in the whole world!",
                                    "I’m going to frame this. Then I’ll eat the frame.",
                                    "Every bite is a little miracle.",
                                    "How? How did you do it?",
                                    "I have no words. Only hunger.",
                                    "My heart is shaped like a pizza now.",
                                    "I believe in pizza!",
                                    "Build a statue of this cook!",
                                    "I feel like it’s my birthday!",
                                    "Perfect! Perfect! Perfect!",
                                    "This one goes down in history.",
                                    "I’m so happy that I could hug the oven.",
                                    "Let me just look at it for a while...",
                                    "Marry me. I’m talking to the pizza."});

// ======== Remarks about the wait. The same ones after a complaint and after praise, line by line.

constexpr auto veryLongToo =
    textList({"It took so long too!", "Also, I waited forever.", "And I had to wait forever as well!",
              "Plus, that was a very long wait.", "I nearly fell asleep waiting too.", "And it took you ages as well.",
              "Also, I’ve grown old in this line."},
             afterComplaint);
// Has the remarks of veryLongToo in the same order, joined by words such as "but" and "though". A
// line added to one of the two lists needs its match in the other to keep them in step.
constexpr auto veryLongThough =
    textList({"It took so long, though!", "But I waited forever.", "Yet I had to wait forever!",
              "Although that was a very long wait.", "I nearly fell asleep waiting, though.", "But it took you ages.",
              "But I’ve grown old in this line."},
             afterPraise);
// Milder than the two lists above: for a customer who has at least 0.2 but less than 0.4 of his
// patience left.
constexpr auto longToo = textList(
    {"It took a little too long too.", "Also, I had to wait a bit.", "Plus, it took a while.",
     "And that was a bit slow as well.", "I waited a little too long, too.", "And it took you a while as well."},
    afterComplaint);
constexpr auto longThough =
    textList({"It took a little too long, though.", "Yet I did have to wait a bit.", "Although it took a while.",
              "But that was a bit slow.", "I waited a little too long, though.", "But it did take you a while."},
             afterPraise);
// Below this score the remark about the wait is joined on with "too", from it upwards with
// "though". It is fixed, while the lower bands of getStockResponseText move with the level.
constexpr int wellMade = 70;
constexpr float veryLongWait = 0.2f;  // what is left of his patience
// Lower than the 0.5 at which moodForPatience turns to irritated. With 0.45 left that mood is
// already irritated, but there is no remark about the wait yet.
constexpr float longWait = 0.4f;

// ======== Toppings that the shop doesn't have yet

constexpr auto hintRequests = textList(
    {"Do you have [topping]?", "Could I get a [topping] pizza?", "You have [topping], right?", "[topping]?",
     "I’d love a pizza with [topping]!", "Can you put [topping] on a pizza?", "I’m in the mood for [topping]. Got any?",
     "One [topping] pizza, please?", "Any [topping] in your kitchen?", "Do you make [topping] pizza here?",
     "How about some [topping] on a pizza?", "My friend says that you sell [topping]. Is that true?",
     "What would a pizza with [topping] cost?", "Any chance of a pizza with [topping]?",
     "[topping]! Do you have [topping]?"},
    "Pizza request with special topping");
// One line has [topping] three times, so filling in just the first would leave two of them on the
// screen.
constexpr auto hintReplies =
    textList({"You should definitely get [topping] then.", "More [topping] means more business!",
              "Tonight, buy those [topping]!", "No [topping]? That’s a pity.", "Everybody wants [topping] these days.",
              "I’ll come back when you have [topping].", "What’s a pizza shop without [topping]?",
              "[topping], [topping], [topping]! Write it down!", "Then I’ll have to dream of [topping].",
              "The other shop has [topping]...", "Get some [topping], and I’ll tell my friends.",
              "Aw. I was really looking forward to [topping].", "You’d sell a lot of pizza with [topping].",
              "Please think about [topping]!", "Some [topping] would go a long way, you know.",
              "I hope to see [topping] here soon."},
             "Response is player doesn't have requested topping");

// Draws first and translates afterwards, with the English line as the key. A translation has to
// keep the placeholders, because fillIn looks for them in the translated text.
template <class Lines>
std::string draw(const Lines& lines) {
    return I18N::_x(anyLine(lines));
}

// Works on its own copy of the line. With Topping::NONE the topping placeholders stay as they are,
// so a fault that comes without a topping needs lines that don't name one.
std::string fillIn(std::string line, Topping topping, bool onHalf) {
    GameManager* game = GameManager::getInstance();
    if (topping != Topping::NONE) {
        // The three flags ask for the plural, a capital letter and the form with "with". The
        // closing bracket keeps [topping] from matching inside [toppings], so the replacements can
        // come in any order.
        replaceAll(line, "[topping]", game->getNameForTopping(topping, false, false, false));
        replaceAll(line, "[Topping]", game->getNameForTopping(topping, false, true, false));
        replaceAll(line, "[toppings]", game->getNameForTopping(topping, true, false, false));
        replaceAll(line, "[Toppings]", game->getNameForTopping(topping, true, true, false));
        replaceAll(line, "[with topping]", game->getNameForTopping(topping, true, false, true));
    }
    // The space belongs to the placeholder. "Not enough ham[ half]!" becomes "Not enough ham on
    // this half!" or, for a whole pizza, "Not enough ham!", with no gap before the mark.
    replaceAll(line, "[ half]", onHalf ? I18N::_x(" on this half", "Replacement for [ half]") : "");
    return line;
}

}  // namespace

// Gives a complaint about one fault. The cases about a topping leave the switch with break, so
// that fillIn completes their line; the others return at once, as their lines have no
// placeholders.
std::string GameManager::getResponseTextForDemerit(PizzaDemerit fault, Topping topping, bool onHalf) {
    std::string line;
    switch (fault) {
        case PizzaDemerit::BadSpread:
            // Each side draws for itself, because ?: wants one type for both and lists of one and
            // four lines may differ in theirs. The translated strings don't.
            line = onHalf ? draw(badSpreadOnHalf) : draw(badSpread);
            break;
        case PizzaDemerit::TooLittle:
            line = draw(tooLittle);
            break;
        case PizzaDemerit::TooFewPieces:
            line = draw(tooFewPieces);
            break;
        case PizzaDemerit::Unrequested:
            line = draw(unrequested);
            break;
        case PizzaDemerit::HalvesMixed:
            return draw(halvesMixed);
        case PizzaDemerit::CutAcross:
            return draw(cutAcross);
        case PizzaDemerit::UnevenCuts:
            return draw(unevenCuts);
        case PizzaDemerit::NotCut:
            return draw(notCut);
        case PizzaDemerit::WrongCutCount:
            return draw(wrongCutCount);
        case PizzaDemerit::NotWellDone:
            return draw(notWellDone);
        case PizzaDemerit::NotWheatDough:
            return draw(notWheatDough);
        case PizzaDemerit::NotRegularDough:
            return draw(notRegularDough);
        default:
            // Reached by a fault that has no case above. A new one therefore compiles without a
            // case and shows this text until it gets lines of its own.
            return I18N::__("No complaints I guess...");
    }
    return fillIn(line, topping, onHalf);
}

// The gentle counterpart of getResponseTextForDemerit, to be said after praise. A fault without a
// case gives an empty string here, not a stock sentence, so a new fault needs a case in both
// switches.
std::string GameManager::getForgottenWishText(PizzaDemerit fault, Topping topping, bool onHalf) {
    switch (fault) {
        case PizzaDemerit::TooLittle:
            return fillIn(draw(butTooLittle), topping, onHalf);
        case PizzaDemerit::Unrequested:
            return fillIn(draw(butUnrequested), topping, onHalf);
        case PizzaDemerit::HalvesMixed:
            return draw(butMixed);
        case PizzaDemerit::CutAcross:
            return draw(butCutAcross);
        case PizzaDemerit::BadSpread:
            // Here ?: chooses the list itself, so both lists must be of one type. Each has a
            // single line; if one of them grows, it may become necessary to draw on each side, as
            // getResponseTextForDemerit does.
            return fillIn(draw(onHalf ? badSpreadOnHalf : butGaps), topping, onHalf);
        case PizzaDemerit::TooFewPieces:
            // Needs no fillIn although the fault is about a topping: the line speaks of each
            // topping and gives the numbers for a whole pizza and for a half.
            return draw(butTooFewPieces);
        case PizzaDemerit::UnevenCuts:
            return draw(butUneven);
        case PizzaDemerit::NotWellDone:
            return draw(butNotWellDone);
        case PizzaDemerit::NotWheatDough:
            return draw(butNotWheat);
        case PizzaDemerit::NotRegularDough:
            return draw(butWheat);
        case PizzaDemerit::NotCut:
            return draw(butNotCut);
        case PizzaDemerit::WrongCutCount:
            return draw(butWrongCuts);
        default:
            return {};
    }
}

// Takes no fault and no number of slices, so the caller has to know when this reminder fits.
std::string GameManager::getUsualSlicesText() {
    return draw(butSixSlices);
}

// Chooses one of seven lists by the score. The three lowest bounds rise with the player's level
// and the others are fixed. Each test relies on those before it, so they must stay in rising
// order.
std::string GameManager::getStockResponseText(int score) {
    // The better the player, the higher the score that a customer expects.
    const double demand = std::sin(DynamicDifficultySystem::getInstance()->level / 100.0 * std::numbers::pi / 2);
    // `lower` goes from 50 to 75 and `middle` from 70 to 85. At level 50 they are 67.7 and 80.6,
    // cut down to 67 and 80.
    const int lower = int(50 + 25 * demand), middle = int(70 + 15 * demand);
    // Halfway from `middle` to 90, rounded down: 70 gives 80, and 85 gives 87. As `middle` doesn't
    // pass 85, this stays below 90 and leaves room for the band that ends there.
    const int upper = middle + (90 - middle) / 2;
    // A score on a bound belongs to the better band: at level 0, 49 is disgusting and 50 is eaten
    // grudgingly.
    if (score < lower) return draw(disgusted);
    if (score < middle) return draw(grudging);
    if (score < upper) return draw(easyGoing);
    if (score < 90) return draw(content);
    if (score < 94) return draw(pleased);
    if (score < 98) return draw(thrilled);
    return draw(ecstatic);
}

// Gives a remark to add to the stock response, or an empty string if the customer didn't wait
// long. The score has no say in whether he mentions the wait, only in how the remark is joined to
// his other words.
std::string GameManager::getPatienceResponseText(int score, float patience) {
    if (patience >= longWait) return {};
    const bool veryLong = patience < veryLongWait;
    // A score of 60 with 0.1 of the patience left draws from veryLongToo, a score of 80 with 0.3
    // left from longThough.
    if (score < wellMade) return veryLong ? draw(veryLongToo) : draw(longToo);
    return veryLong ? draw(veryLongThough) : draw(longThough);
}

// The line comes back with [topping] still in it. No topping is known here, so the caller has to
// put in the name.
std::string GameManager::getToppingHintRequest() {
    return draw(hintRequests);
}

// Drawn without knowing which request came before, so each reply has to fit after each request.
// [topping] is left in here too.
std::string GameManager::getToppingHintResponse() {
    return draw(hintReplies);
}
