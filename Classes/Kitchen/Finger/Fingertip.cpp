#include "Kitchen/Finger/Fingertip.h"

#include <cmath>

#include "Content/GameManager.h"
#include "Kitchen/KitchenCamera.h"

void Fingertip::begin(engine::Touch& touch) {
    touch_ = &touch;
    location_ = resting_ = touch.start();
    hasMoved_ = false;
    seconds_ = rest_ = 0;
}

void Fingertip::moved() {
    location_ = touch_->location();
    hasMoved_ = hasMoved_ || isFar();
}

void Fingertip::update(float seconds) {
    if (!touch_) return;
    seconds_ += seconds;
    const bool rests = isAtEdge() && location_.distance(resting_) < GameManager::getInstance()->getDragIgnoreRadius();
    rest_ = rests ? rest_ + seconds : 0;
    if (!rests) resting_ = location_;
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
    return std::abs(camera_->share(location_.x) - 0.5f) > 0.5f - pictureEdge;
}

bool Fingertip::rests(float seconds) const {
    return rest_ >= seconds;
}

void Fingertip::settle() {
    rest_ = longRest;
}
