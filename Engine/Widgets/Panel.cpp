/*
 * Draws an optional plain background and, if clipping is on, confines both the drawing and the
 * touches of its children to its rectangle.
 */
#include "Engine/Widgets/Panel.h"

#include "Engine/Graphics/Renderer.h"

namespace engine {

Panel* Panel::create(Size size) {
    return make<Panel>(size);
}

bool Panel::init(Size size) {
    if (!Widget::init()) return false;
    setAnchor({});
    setSize(size);
    // A panel takes no touches itself unless this is switched on again, as ScrollView does.
    setTouchable(false);
    return true;
}

// Widget::hit() asks this of a widget's ancestors, so a child can't be touched where it is cut
// off.
bool Panel::clipsTouch(Vec2 worldPoint) const {
    return clipping_ && !containsWorldPoint(worldPoint);
}

void Panel::visit(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    if (!clipping_) {
        Widget::visit(renderer, transform, opacity, colour);
        return;
    }
    if (!isVisible()) return;
    // `transform` is still the parent's, so the panel's own is put in front. The push needs the
    // matching pop below.
    renderer.pushScissor(toParentTransform().then(transform), {{}, size()});
    Widget::visit(renderer, transform, opacity, colour);
    renderer.popScissor();
}

void Panel::draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    if (background_)
        renderer.rectangle(transform, {{}, size()}, Colour(*background_), opacity * background_->a / 255.0f);
}

}  // namespace engine
