// The picture wall with seven famous people. Those who have visited the shop show their faces, and a tap shows what
// they said there. For the others it shows a hint.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class CharacterCollectionView : public PopupView {
public:
    struct Photo {
        const char* name;  // also in the saved game
        const char* key;   // in the names of pictures and lines
        float x, y;        // the photo's place, as fractions of the wall's size
    };
    static const std::vector<Photo> photos;

    static CharacterCollectionView* create(bool night);
    // A scene to push. `backdrop`: a picture of the screen below.
    static engine::Scene* createScene(bool night, engine::Node* backdrop);
    bool init(bool night);
    using PopupView::init;

private:
    void buildWall(bool night);
    void showPortraits();
    void addPortrait(engine::Node* page, const Photo& photo);
    void addNewMark(engine::Node* portrait);
    void showDetails(const Photo& photo);

    const LoadedSheet sheet_{"Character Collection"};
    engine::Colour textColour_;  // on the bricks, which are dark by night
};
