// The parts that make up a customer. Only for the files that draw customers: painters use Customer.h.
#pragma once

#include "Motifs/Customer.h"

namespace art {

constexpr Look customerLook{.line = 4.5, .depth = 7};

// Where a hat ends above the eyes. Brows stay below it.
constexpr double hatEdge = 82;

// Half the width of shoulders, waist and hip, and the full width of a sleeve.
struct CustomerFrame {
    double shoulder, waist, hip, arm;
    double lower = 0;  // how far head and shoulders stay below the usual height
    double headWidth = 1, headHeight = 1;
};
CustomerFrame customerFrame(const Customer& person);

// What the call draws is tilted, widened or narrowed like the person's head.
void onCustomersHead(Canvas& canvas, const Customer& person, const std::function<void()>& call);

void customerBody(Canvas& canvas, const Customer& person);
void customerHead(Canvas& canvas, const Customer& person);
void customerHairBehind(Canvas& canvas, const Customer& person);
void customerHairOnShoulders(Canvas& canvas, const Customer& person);
void customerHair(Canvas& canvas, const Customer& person);
// The upper body of a news reader, who rests his arms on a desk that begins 400 pixels down.
void customerSuit(Canvas& canvas, const Customer& person);

void customerFace(Canvas& canvas, const Customer& person, const std::string& mood, bool eyesClosed);
void customerMouth(Canvas& canvas, const Customer& person, int step, bool angry);
// A patch of skin around the mouth. Every speaking mouth begins with this patch, which hides the closed mouth
// underneath.
void customerMouthSkin(Canvas& canvas, const Customer& person);

}  // namespace art
