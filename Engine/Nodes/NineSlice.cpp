/*
 * Draws a picture in up to nine parts, so that its corners keep their shape while the edges and
 * the middle stretch. Stretch works out the cuts for one direction; draw() uses one for the
 * columns and one for the rows and combines them into quads. The sheet may hold only a part of the
 * picture, the frame's visible rectangle, so cuts are clamped to that part.
 */
#include "Engine/Nodes/NineSlice.h"

#include <algorithm>

#include "Engine/Graphics/Renderer.h"

namespace engine {

namespace {

// One direction of the picture: two caps of a given length and a middle that stretches.
class Stretch {
public:
    // A length of 30 with caps of 10, shown at 100, gives from_ 0, 10, 20, 30 and to_ 0, 10, 90,
    // 100. Shown at 10, the caps shrink by half and to_ becomes 0, 5, 5, 10: the middle vanishes.
    Stretch(float length, float shown, float firstCap, float lastCap) : from_{0, firstCap, length - lastCap, length} {
        // Caps that leave no room for a middle divide the length between them, in the picture as on the screen.
        if (from_[1] > from_[2]) from_[1] = from_[2] = length * firstCap / (firstCap + lastCap);
        const float caps = from_[1] + length - from_[2];
        const float shrink = caps > shown ? shown / caps : 1;
        to_[0] = 0;
        to_[1] = from_[1] * shrink;
        to_[2] = shown - (length - from_[2]) * shrink;
        to_[3] = shown;
    }
    // edge(): where the i-th of the four edges lies in the picture, clamped to the part that the sheet holds (`first`
    // to `last`). shown(): where that edge appears in the node.
    float edge(int i, float first, float last) const { return std::clamp(from_[i], first, last); }
    float shown(int i, float first, float last) const {
        const float place = edge(i, first, last);
        // An edge that wasn't clamped has its place already. This also avoids 0 / 0 when a cap has
        // no length: the two edges of that part are then equal.
        if (place == from_[i]) return to_[i];
        const int part = place < from_[1] ? 0 : place < from_[2] ? 1 : 2;
        // A clamped edge moves in proportion within its part. With a length of 30, caps of 10 and
        // 100 shown, an edge clamped to 12 appears at 10 + 2 / 10 * 80 = 26.
        return to_[part] + (place - from_[part]) / (from_[part + 1] - from_[part]) * (to_[part + 1] - to_[part]);
    }

private:
    float from_[4], to_[4];
};

}  // namespace

NineSlice::NineSlice() {
    Node::setAnchor({0.5f, 0.5f});
}

NineSlice* NineSlice::fromFrame(const std::string& name) {
    auto* slice = make<NineSlice>();
    slice->setFrame(frames.get(name));
    return slice;
}

NineSlice* NineSlice::fromFrame(const std::string& name, Insets insets) {
    NineSlice* slice = fromFrame(name);
    slice->setInsets(insets);
    return slice;
}

NineSlice* NineSlice::fromFrame(const std::string& name, const Rect& middle) {
    NineSlice* slice = fromFrame(name);
    slice->setMiddle(middle);
    return slice;
}

bool NineSlice::initWithFrame(const std::string& name) {
    Frame* frame = frames.findOrLog(name);
    if (!frame || !init()) return false;
    setFrame(frame);
    return true;
}

void NineSlice::setFrame(const std::string& name) {
    if (Frame* frame = frames.findOrLog(name)) setFrame(frame);
}

// The size follows the picture only while it equals the old frame's. The first frame sets it in
// any case, so a size chosen before that is lost.
void NineSlice::setFrame(Frame* frame) {
    if (!frame) return;
    // A preferred size holds for the new picture as well.
    const bool ownSize = !frame_ || size() == frame_->size();
    frame_ = frame;
    if (ownSize) setSize(frame->size());
}

Insets NineSlice::insets() const {
    if (insets_) return *insets_;
    const Size third = originalSize() / 3;
    return {third.width, third.height, third.width, third.height};
}

// Needs the frame first: without one the full size is 0, and so are the right and top caps. In a
// picture 30 wide, a middle from 10 to 22 gives caps of 10 and 8.
void NineSlice::setMiddle(const Rect& middle) {
    const Size full = originalSize();
    const auto atLeastNone = [](float length) { return std::max(length, 0.0f); };
    setInsets({atLeastNone(middle.minX()), atLeastNone(middle.minY()), atLeastNone(full.width - middle.maxX()),
               atLeastNone(full.height - middle.maxY())});
}

Size NineSlice::originalSize() const {
    return frame_ ? frame_->size() : Size();
}

void NineSlice::draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    if (!frame_) return;
    const Size full = frame_->size(), shown = size();
    const Rect& visible = frame_->visibleRect();
    if (visible.size.width <= 0 || visible.size.height <= 0) return;
    const Insets caps = insets();
    const Stretch across(full.width, shown.width, caps.left, caps.right);
    const Stretch up(full.height, shown.height, caps.bottom, caps.top);

    float x[4], y[4];
    Vec2 share[4];
    for (int i = 0; i < 4; ++i) {
        const float column = across.edge(i, visible.minX(), visible.maxX());
        const float row = up.edge(i, visible.minY(), visible.maxY());
        share[i] = {(column - visible.minX()) / visible.size.width, (row - visible.minY()) / visible.size.height};
        x[i] = across.shown(i, visible.minX(), visible.maxX());
        y[i] = up.shown(i, visible.minY(), visible.maxY());
        // Only the places are mirrored, not the shares of the picture, so the picture itself turns
        // round, caps included.
        if (flipX_) x[i] = shown.width - x[i];
        if (flipY_) y[i] = shown.height - y[i];
    }
    const Colour4 tint = Renderer::tint(colour, opacity);
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            // Parts without area are skipped, e.g. a cap of 0 or one that lies wholly outside the
            // visible rectangle.
            if (x[column] == x[column + 1] || y[row] == y[row + 1]) continue;
            Renderer::Vertex* corners = renderer.quad(frame_->texture());
            // Fills the quad's four corners in the order bottom left, bottom right, top left, top
            // right, before any flip.
            for (const int top : {row, row + 1})
                for (const int right : {column, column + 1})
                    *corners++ = {transform.apply({x[right], y[top]}),
                                  frame_->coordinates({share[right].x, share[top].y}), tint};
        }
}

}  // namespace engine
