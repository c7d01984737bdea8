/*
 * Hangs a small picture on a button, above its other content, and lets the button answer for
 * touches on it.
 */
#include "Widgets/NewsMark.h"

#include "Engine/Widgets/Widget.h"

using namespace engine;

Sprite* addNewsMark(Widget* button, Vec2 place) {
    Sprite* mark = Sprite::fromFrame("ui/notifinication_Icon");
    mark->setPosition({place.x * button->size().width, place.y * button->size().height});
    button->add(mark, 2);
    button->answerFor(mark);
    return mark;
}
