// Deals its cards in random order, each once, before it starts all over.
#pragma once

#include <algorithm>
#include <vector>

#include "Engine/System/Random.h"

template <class Card>
class ShuffledStack {
public:
    ShuffledStack() = default;
    explicit ShuffledStack(std::vector<Card> cards) : cards_(std::move(cards)) {}

    void setCards(std::vector<Card> cards) {
        cards_ = std::move(cards);
        left_.clear();
    }
    void add(Card card) {
        cards_.push_back(std::move(card));
        left_.clear();
    }
    const std::vector<Card>& cards() const { return cards_; }
    std::size_t left() const { return left_.size(); }
    // Makes the next deal() start with all cards again.
    void reset() { left_.clear(); }

    // Needs at least one card in `cards()`.
    Card deal() {
        if (left_.empty()) {
            left_ = cards_;
            std::shuffle(left_.begin(), left_.end(), engine::Random());
        }
        Card card = std::move(left_.back());
        left_.pop_back();
        return card;
    }

private:
    std::vector<Card> cards_, left_;
};
