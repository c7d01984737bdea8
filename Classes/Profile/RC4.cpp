/*
 * Shuffles a table of 256 bytes by the key, then steps through it to make the stream that is XORed
 * into the buffer.
 */
#include "Profile/RC4.h"

#include <numeric>
#include <utility>

void RC4::scheduleKey() {
    std::iota(state_.begin(), state_.end(), std::uint8_t(0));
    j_ = 0;
    for (std::size_t k = 0; k < state_.size(); ++k) {
        j_ = std::uint8_t(j_ + state_[k] + std::uint8_t(key_[k % key_.size()]));
        std::swap(state_[k], state_[j_]);
    }
    i_ = j_ = 0;
}

void RC4::Encode(std::uint8_t* bytes, std::int64_t length) {
    // scheduleKey() takes a remainder by the key's length, which must not be 0.
    if (key_.empty()) return;
    scheduleKey();
    for (std::int64_t n = 0; n < length; ++n) {
        ++i_;
        j_ = std::uint8_t(j_ + state_[i_]);
        std::swap(state_[i_], state_[j_]);
        bytes[n] ^= state_[std::uint8_t(state_[i_] + state_[j_])];
    }
}
