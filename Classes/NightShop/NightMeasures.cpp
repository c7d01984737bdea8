/*
 * Works from the menu's height outwards: tabs are scaled to the menu, the large buttons to the
 * strip below it, and the receipt to the width that two such buttons leave.
 */
#include "NightShop/NightMeasures.h"

#include <algorithm>

#include "Engine/Graphics/Frames.h"
#include "Engine/Stage/Stage.h"
#include "Shell/DeviceInfo.h"

using namespace engine;

NightMeasures NightMeasures::ofScreen() {
    const Size screen = stage.visibleSize();
    const float tabHeight = frames.get("ui/nightmenu_purplebutton_normal")->size().height;
    const float buttonHeight = frames.get("ui/nextday_green_normal")->size().height;
    const float receiptWidth = frames.get("reciept_purple_top")->size().width;

    NightMeasures measures;
    // On a 1000 by 600 screen 0.426 of the width is 426, within 390 to 450; at 1200 by 600 it is
    // 511, so 450 holds.
    measures.menuHeight = std::clamp(0.426f * screen.width, 0.65f * screen.height, 0.75f * screen.height);
    measures.tabScale = std::min(1.0f, 0.38f * measures.menuHeight / (tabWidth * tabHeight));
    const float strip = screen.height - measures.menuHeight;
    measures.buttonScale = std::min(measures.tabScale, 0.475f * strip / buttonHeight);
    measures.buttonsY = 0.25f * strip;
    float room = 0.9f * screen.width - 2 * measures.tabScale * buttonWidth * buttonHeight;
    if (hasCutouts()) {
        // About 0.176 of the width, half of it for each side.
        const float covered = (1 / 0.85f - 1) * screen.width;
        room -= covered;
        measures.cutoutInset = covered / 2;
        measures.buttonsY += 0.04f * stage.safeArea().minX();
    }
    measures.receiptScale = std::min(1.0f, room / receiptWidth);
    return measures;
}
