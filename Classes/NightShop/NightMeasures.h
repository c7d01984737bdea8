// How much room the night's menu and its buttons have on this screen. Lengths are in points; scales are for the
// pictures.
#pragma once

struct NightMeasures {
    // As multiples of the height of their pictures.
    static constexpr float tabWidth = 2.62f, buttonWidth = 3.11f;

    float menuHeight = 0;
    float tabScale = 1;      // of the buttons in the side bar
    float buttonScale = 1;   // of the large buttons below the menu
    float receiptScale = 1;  // small enough for the buttons to fit beside the receipt
    float buttonsY = 0;      // the middle of the strip below the menu, from the bottom of the screen
    float cutoutInset = 0;   // how much further from the edge the large buttons stand on a screen with a cut-out

    // Load the night's sprite sheets first.
    static NightMeasures ofScreen();
};
