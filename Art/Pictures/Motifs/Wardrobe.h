// Short names for use in files that describe people. Write `using namespace wardrobe`.
#pragma once

#include "Motifs/CustomerParts.h"

namespace art::wardrobe {

using Arms = Customer::Arms;
using Build = Customer::Build;
using Draw = Customer::Draw;
using Face = Customer::Face;
using Hair = Customer::Hair;
using Kind = Customer::Kind;
using Nose = Customer::Nose;
using Print = Customer::Print;
using Wear = Customer::Wear;

constexpr Look lined = customerLook;

}  // namespace art::wardrobe
