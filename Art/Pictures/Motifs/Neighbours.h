// Townspeople who come as ordinary customers and again as somebody with a story: the same face in other clothes.
#pragma once

#include "Motifs/Customer.h"

namespace art {

Customer collarLady();     // also a short steward
Customer silverLady();     // also an old steward
Customer strawHatWoman();  // also the botanist
Customer longHairedMan();  // also the guitarist
Customer brownBeard();     // also a steward
Customer tallMan();        // also a steward
Customer workman();        // also the exterminator
Customer moustachedMan();  // also the head steward
Customer parcelMan();      // also the delivery man

// The same person with some things changed.
inline Customer with(Customer person, const std::function<void(Customer&)>& change) {
    change(person);
    return person;
}

}  // namespace art
