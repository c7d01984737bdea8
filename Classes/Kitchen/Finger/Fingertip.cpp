/*
 * Follows one touch as points on the screen, and adds up the frame times to tell strokes from
 * rests. begin() has to come before the other calls, except update(), which does nothing without a
 * touch.
 */
#include "Kitchen/Finger/Fingertip.h"

#include <cmath>

#include "Content/GameManager.h"
#include "Kitchen/KitchenCamera.h"

void Fingertip::begin(engine::Touch& touch) {
    touch_ = &touch;
    location_ = stillAt_ = touch.start();
    hasMoved_ = false;
    seconds_ = still_ = 0;
}

void Fingertip::moved() {
    location_ = touch_->location();
    hasMoved_ = hasMoved_ || isFar();
}

void Fingertip::update(float seconds) {
    if (!touch_) return;
    seconds_ += seconds;
    // Compares with where the finger last stopped, not with the last frame, so trembling doesn't
    // end a rest but a slow drift finally does.
    const bool stays = isStill(0);
    still_ = stays ? still_ + seconds : 0;
    if (!stays) stillAt_ = location_;
}

bool Fingertip::isFar(float times) const {
    return way().length() > times * GameManager::getInstance()->getDragIgnoreRadius();
}

bool Fingertip::isSteep() const {
    return std::abs(way().y) > 0.35f * std::abs(way().x);
}

bool Fingertip::isAtRightEdge(float part) const {
    return camera_->share(location_.x) > 1 - part;
}

bool Fingertip::isAtEdge() const {
    // A share of 0.95 is 0.45 from the middle, more than 0.44, and so at the edge; 0.9 isn't.
    return std::abs(camera_->share(location_.x) - 0.5f) > 0.5f - pictureEdge;
}

bool Fingertip::isStill(float seconds) const {
    return still_ >= seconds && location_.distance(stillAt_) < GameManager::getInstance()->getDragIgnoreRadius();
}

bool Fingertip::rests() const {
    return isAtEdge() && isStill(longRest);
}

void Fingertip::settle() {
    still_ = longRest;
    stillAt_ = location_;
}
