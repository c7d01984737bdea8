/*
 * Shows people gathering on both sides of an entrance. setHour() drives it: for each side update()
 * gets the new list of groups from crowdAt(), rebuilds their sprites and measures how far they
 * reach, which decides how many barriers show and where sendVisitor() lets a walker stop. The
 * lists carry over from one hour to the next, so the crowd depends on the hours set before.
 * Between calls, each walk ends by sending the next visitor.
 */
#include "Shop/ConventionCrowd.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Engine/System/Random.h"
#include "Shop/Animation.h"

using namespace engine;

namespace {

// Fractions of the street's width and height.
constexpr float entranceLeft = 0.46f, entranceRight = 0.574f;
constexpr float barrierHeight = 0.72f, crowdHeight = 0.727f, visitorHeight = 0.7285f;
constexpr float visitorsFromLeft = 0.2122f, visitorsFromRight = 0.792f;
constexpr float walkingSpeed = 0.045f;  // street widths a second
constexpr float crowding = 0.9f;        // distance between two groups, as a fraction of a group's width
constexpr int walkTag = 99;

// How many groups have come by this hour, and how many may stay.
struct Hour {
    // The Come values fill a side up to that many groups, the Stay values cut it down. As the
    // table lets no more than 3 come, 9 cuts nothing.
    int hour, leftCome, rightCome, leftStay, rightStay;
};
constexpr Hour hours[] = {{1, 2, 1, 9, 9}, {2, 2, 2, 9, 9}, {3, 3, 2, 9, 9}, {4, 0, 0, 2, 9},
                          {5, 0, 0, 2, 1}, {6, 0, 0, 1, 1}, {7, 0, 0, 1, 0}};
constexpr Hour noon{12, 1, 1, 9, 9}, night{8, 0, 0, 0, 0};

const Hour& atHour(int hour) {
    // Must be asked first: as a number, 12 lies past the last row and would give night.
    if (hour == noon.hour) return noon;
    for (const Hour& each : hours)
        if (hour <= each.hour) return each;
    return night;
}

}  // namespace

std::vector<std::string> ConventionCrowd::crowdAt(int hour, bool left, std::vector<std::string> groups) {
    const Hour& now = atHour(hour);
    const auto come = std::size_t(left ? now.leftCome : now.rightCome);
    const auto stay = std::size_t(left ? now.leftStay : now.rightStay);
    while (groups.size() < come) groups.push_back("crowd" + std::to_string((left ? 3 : 1) + groups.size()));
    // The oldest groups stand first. On the left, crowd3, crowd4 and crowd5 have come by 3
    // o'clock; at 4 two may stay, so crowd3 goes and the others move up to the entrance.
    if (groups.size() > stay) groups.erase(groups.begin(), groups.end() - std::ptrdiff_t(stay));
    return groups;
}

ConventionCrowd* ConventionCrowd::create(Size street) {
    return make<ConventionCrowd>(street);
}

bool ConventionCrowd::init(Size street) {
    setSize(street);
    setCascadeOpacity(true);
    setCascadeColour(true);
    addBarriers(left_, true, 6);
    addBarriers(right_, false, 5);
    for (const std::string person : {"people/p1/p1_0", "people/p2/p2_0"}) {
        Sprite* visitor = Sprite::fromFrame(person + "1");
        visitor->setAnchor({0.5f, 0});
        visitor->setOpacity(0);
        visitor->run(playForever(person, 8, 0.1f));
        add(visitor, 1);
        visitors_.push_back(visitor);
    }
    // Comes last, because it needs the barriers and at least one visitor to choose from.
    setHour(noon.hour);
    return true;
}

void ConventionCrowd::addBarriers(Side& side, bool left, int count) {
    float x = (left ? entranceLeft : entranceRight) * size().width;
    for (int i = 0; i < count; ++i) {
        Sprite* barrier = Sprite::fromFrame("barrier");
        barrier->setAnchor({left ? 1.0f : 0.0f, 0});
        barrier->setPosition({x, barrierHeight * size().height});
        x += left ? -barrier->size().width : barrier->size().width;
        add(barrier, 3);
        side.barriers.push_back(barrier);
    }
}

void ConventionCrowd::setHour(int hour) {
    update(left_, true, hour);
    update(right_, false, hour);
    sendVisitor();
}

void ConventionCrowd::update(Side& side, bool left, int hour) {
    side.groups = crowdAt(hour, left, std::move(side.groups));
    for (Sprite* each : side.people) each->removeFromParent();
    side.people.clear();
    side.extent = 0;
    for (const std::string& group : side.groups) {
        Sprite* people = Sprite::fromFrame(group);
        people->setFlipX(!left);
        people->setAnchor({left ? 1.0f : 0.0f, 0});
        people->setPosition(
            {left ? entranceLeft * size().width - side.extent : entranceRight * size().width + side.extent,
             crowdHeight * size().height});
        // Groups overlap by a tenth: three of width 100 start 0, 90 and 180 from the entrance.
        side.extent += crowding * people->size().width;
        add(people, 2);
        side.people.push_back(people);
    }
    float x = 0;
    for (Sprite* barrier : side.barriers) {
        // With barriers 80 wide and a crowd reaching 90, those at 0, 80 and 160 show and the one
        // at 240 doesn't. With nobody there, two remain.
        barrier->setVisible(x <= side.extent + barrier->size().width);
        x += barrier->size().width;
    }
}

void ConventionCrowd::sendVisitor() {
    for (Sprite* visitor : visitors_) {
        // Breaks off a walk under way, whose end was reckoned from the old crowd. The leg movement
        // from init() doesn't have this tag and runs on.
        visitor->stop(walkTag);
        visitor->setOpacity(0);
    }
    Sprite* visitor = visitors_[engine::randomBelow(std::uint32_t(visitors_.size()))];
    const float width = size().width, y = visitorHeight * size().height;
    const bool fromLeft = engine::randomBelow(2) == 0;
    const float end = fromLeft ? 0.48f * width - left_.extent : 0.554f * width + right_.extent;
    const float seconds = (fromLeft ? end : width - end) / (walkingSpeed * width);
    visitor->setPosition({(fromLeft ? visitorsFromLeft : visitorsFromRight) * width, y});
    visitor->setFlipX(fromLeft);
    visitor->setOpacity(255);
    // A pause of 0 to 9.5 seconds, the walk with a fade in its last half second, then 10 seconds
    // until the next visitor.
    visitor
        ->run(sequence({wait(0.5f * float(engine::randomBelow(20))),
                        together({moveTo(seconds, {end, y}), sequence({wait(seconds - 0.5f), fadeOut(0.5f)})}),
                        wait(10), call([this] { sendVisitor(); })}))
        ->setTag(walkTag);
}
