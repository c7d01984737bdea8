/*
 * Composes finished pictures into scenes and writes a scene to a PNG file. Scenes register
 * themselves on construction, and Scene::write() runs the arrangement of the first one with the
 * given name. Arrangements call show(), which places the surface that painted() returns; painted()
 * paints a picture on first request and keeps it for its thread.
 */
#include "Workshop/Scene.h"

#include <cstdio>
#include <map>
#include <memory>

#include "Workshop/Atlas.h"
#include "Workshop/Painter.h"

namespace art {

static std::vector<const Scene*>& scenes() {
    static std::vector<const Scene*> all;
    return all;
}

Scene::Scene(const char* name, int width, int height, std::function<void(Canvas&)> arrange)
    : name_(name), width_(width), height_(height), arrange_(std::move(arrange)) {
    scenes().push_back(this);
}

bool Scene::write(const std::string& name, const std::string& file, int left, int width) {
    for (const Scene* scene : scenes()) {
        if (scene->name_ != name) continue;
        // With `left` 1000 and no width, a scene 1440 wide gives a canvas of 440. The shift by
        // -left below lets the arrangement keep using the scene's own coordinates.
        Canvas canvas(width > 0 ? width : scene->width_ - left, scene->height_);
        canvas.at(-left, 0, 1, 0, [&] { scene->arrange_(canvas); });
        return writePng(file, canvas.surface());
    }
    std::fprintf(stderr, "No scene \"%s\". There are:", name.c_str());
    for (const Scene* scene : scenes()) std::fprintf(stderr, " %s", scene->name_.c_str());
    std::fputs("\n", stderr);
    return false;
}

cairo_surface_t* painted(const std::string& sheet, const std::string& name) {
    // Each thread has its own cache, because painters call painted() too, and several of them work at the same time.
    static thread_local std::map<std::string, std::unique_ptr<Canvas>> done;
    // The reference survives nested calls to painted(), because a std::map doesn't move its
    // entries when others are added.
    std::unique_ptr<Canvas>& canvas = done[sheet + "\t" + name];
    if (canvas) return canvas->surface();
    const Picture* picture = findPicture(sheet, name);
    // The canvas is stored before it is painted, so a painter that asks for its own picture gets
    // the unfinished one instead of recursing forever. An unlisted picture becomes a single pixel.
    canvas = picture ? std::make_unique<Canvas>(picture->width, picture->height) : std::make_unique<Canvas>(1, 1);
    if (picture) paintPicture(*canvas, *picture);
    return canvas->surface();
}

void show(Canvas& c, const std::string& sheet, const std::string& name, double x, double y, const Placing& placing) {
    cairo_surface_t* picture = painted(sheet, name);
    double width = cairo_image_surface_get_width(picture), height = cairo_image_surface_get_height(picture);
    c.at(x, y, placing.mirrored ? -placing.scale : placing.scale, placing.scale, placing.turned, [&] {
        // Puts the anchor at the origin, so mirroring and turning happen around it. A picture of
        // 100 by 50 with anchor 0, 0 is drawn from 0, -50, which leaves its lower left corner at
        // x, y.
        cairo_set_source_surface(c.pen(), picture, -placing.anchorX * width, -(1 - placing.anchorY) * height);
        cairo_paint_with_alpha(c.pen(), placing.opacity);
    });
}

}  // namespace art
