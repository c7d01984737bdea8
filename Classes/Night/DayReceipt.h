// The day's receipt: a strip of paper that prints itself line by line, down to the profit. A tap on the plus beside the
// supplies unfolds a list of them.
//
// When the profit has been printed, the receipt sends "RECEIPT_ANIMATION_DONE".
#pragma once

#include <vector>

#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"
#include "Engine/Widgets/ScrollView.h"
#include "Night/ReceiptLines.h"
#include "NightShop/Night.h"
#include "Widgets/AdvButton.h"

class DayReceipt : public engine::ScrollView {
public:
    // As large as the screen. `scale`: the paper's, but a long receipt gets a smaller one.
    static DayReceipt* create(const Night& night, float scale);
    bool init(const Night& night, float scale);
    using ScrollView::init;

    // Adds a sponsor's tips to the profit. The first ones also join the day's other tips, with a badge; later ones get
    // a line of their own.
    void addTips(int cents);
    bool showsTips() const { return tips_ != nullptr; }

private:
    enum class Size { normal, large };

    void addHeader(int day);
    engine::Node* addLine(const ReceiptLine& line);
    void addSuppliesButtons(engine::Node* line);
    void addTotal();
    void addAdvice();
    void addPaper();
    void print();
    void typeAfter(float seconds, engine::Node* node);

    engine::Label* addText(engine::Node* parent, const std::string& text, engine::Colour colour, float width,
                           Size size = Size::normal);
    engine::Label* addAmount(engine::Node* parent, const std::string& text, engine::Colour colour,
                             Size size = Size::normal);
    void showTotal();

    void fold(bool folded);
    void showWhatIsUncovered();
    void fitScrolling();
    // The room above the paper, where the meters are.
    float upperRoom() const;

    // The paper's (0, 0) is its top left corner: all of the paper lies at negative y.
    engine::Node* paper_ = nullptr;
    engine::Node* lower_ = nullptr;  // what moves when the supplies unfold
    float width_ = 0, unit_ = 0;     // the paper's width; the unit of line heights
    float cursor_ = 0;               // where the next line goes
    float detailsHeight_ = 0, bottom_ = 0;
    bool folded_ = true;
    int tipsCents_ = 0, profit_ = 0, bonuses_ = 0;

    std::vector<engine::Node*> printed_;  // appear one after the other
    std::vector<engine::Node*> details_;
    std::vector<engine::Sprite*> slices_;
    engine::Sprite* divider_ = nullptr;
    engine::Sprite* edge_ = nullptr;
    engine::Sprite* totalIcon_ = nullptr;
    AdvButton* unfold_ = nullptr;
    AdvButton* foldUp_ = nullptr;
    engine::Label* supplies_ = nullptr;
    engine::Label* tips_ = nullptr;
    engine::Label* badge_ = nullptr;
    engine::Label* moreTips_ = nullptr;
    engine::Label* total_ = nullptr;
    engine::Label* advice_ = nullptr;
};
