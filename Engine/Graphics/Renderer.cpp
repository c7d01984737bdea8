/*
 * Gathers quads in one vertex array and hands them to OpenGL ES in batches. Quads wait until
 * flush(), which draws them with whatever texture, shader, clip and target are current then, so a
 * method that changes one of these flushes first. Inside holds a stack of targets, the screen at
 * the bottom, each with its own clips, stencil level and deferred nodes. Upright clips become a
 * scissor rectangle, others raise a count in the stencil. open() comes before everything else;
 * each frame runs from beginFrame() to endFrame(), and begin and end, push and pop calls must pair
 * up in between.
 */
#include "Engine/Graphics/Renderer.h"

#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>

#include <algorithm>
#include <cstddef>

#include "Engine/Graphics/Image.h"
#include "Engine/Nodes/Node.h"
#include "Engine/System/Log.h"

namespace engine {

namespace {

// `projection` holds a scale in xy and a shift in zw, which flush() works out from the size of the
// target.
constexpr const char* vertexShader = R"(
attribute vec2 point;
attribute vec2 coordinates;
attribute vec4 tint;
uniform vec4 projection;
varying vec2 place;
varying vec4 shade;
void main() {
    gl_Position = vec4(point * projection.xy + projection.zw, 0.0, 1.0);
    place = coordinates;
    shade = tint;
}
)";

// Goes in front of each fragment shader. Fragment shaders in ES 2 have no default precision for
// floats, and highp is optional there, hence the test.
constexpr const char* precision = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
varying vec2 place;
varying vec4 shade;
uniform sampler2D picture;
)";

// Texture and tint are both premultiplied, so their product is too, as blendOver() expects.
constexpr const char* pictureShader = R"(
void main() { gl_FragColor = texture2D(picture, place) * shade; }
)";

// Draws the shape of a clip into the stencil: only what is opaque enough counts.
constexpr const char* shapeShader = R"(
uniform float threshold;
void main() {
    if (texture2D(picture, place).a * shade.a <= threshold) discard;
    gl_FragColor = vec4(1.0);
}
)";

// -1 is GL's own answer for a uniform that a program doesn't have, such as the threshold in the
// picture shader.
struct Program {
    GLuint id = 0;
    GLint projection = -1, threshold = -1;
};

// GL joins the parts into one source, in their order. A failure is logged, with at most 999
// characters of GL's message, and the shader is returned all the same.
GLuint compile(GLenum kind, std::initializer_list<const char*> parts) {
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, GLsizei(parts.size()), parts.begin(), nullptr);
    glCompileShader(shader);
    GLint done = GL_FALSE;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
    if (!done) {
        char text[1000] = "";
        glGetShaderInfoLog(shader, sizeof text, nullptr, text);
        Log::error("renderer", "shader: %s", text);
    }
    return shader;
}

Program link(const char* fragmentShader) {
    Program program;
    program.id = glCreateProgram();
    const GLuint shaders[] = {compile(GL_VERTEX_SHADER, {vertexShader}),
                              compile(GL_FRAGMENT_SHADER, {precision, fragmentShader})};
    for (const GLuint shader : shaders) glAttachShader(program.id, shader);
    // The locations must be set before linking to have an effect. They are the same in both
    // programs, so useBuffers() sets up the attributes once for both.
    glBindAttribLocation(program.id, 0, "point");
    glBindAttribLocation(program.id, 1, "coordinates");
    glBindAttribLocation(program.id, 2, "tint");
    glLinkProgram(program.id);
    // Only marks the shaders: GL keeps them as long as they are attached, and frees them with the
    // program.
    for (const GLuint shader : shaders) glDeleteShader(shader);
    program.projection = glGetUniformLocation(program.id, "projection");
    program.threshold = glGetUniformLocation(program.id, "threshold");
    return program;
}

// A call of Node::draw() put off until drawDeferred(), with its arguments. The node is held by a
// plain pointer, so it has to live until then.
struct Deferred {
    Node* node;
    Transform transform;
    float opacity;
    Colour colour;
};

// Starts inside out, so that the first point sets all four sides. Until two points span an area it
// counts as empty: after (3, 4) alone, left and right are both 3.
struct Bounds {
    float left = INFINITY, bottom = INFINITY, right = -INFINITY, top = -INFINITY;

    bool isEmpty() const { return left >= right || bottom >= top; }
    void add(Vec2 point) {
        left = std::min(left, point.x);
        right = std::max(right, point.x);
        bottom = std::min(bottom, point.y);
        top = std::max(top, point.y);
    }
};

// An upright rectangle clips with the graphics card's scissor, a turned one or a shape with its stencil.
struct Clip {
    bool stencil;
    Bounds area;  // in points: what the scissor leaves, or where the stencil has been changed
};

// Frame buffer 0 is GL's default one, which the screen keeps. Targets are used again, so
// pushTarget() has to reset whatever the last use left behind, except the mask.
struct Target {
    GLuint frameBuffer = 0, stencilBuffer = 0;
    Size size;
    bool topFirst = false;
    int level = 0;  // how many clips of the stencil are nested now
    std::vector<Clip> clips;
    std::vector<Deferred> deferred;
    RefPtr<Texture> mask;  // as large as the target; kept for the next mask
};

// Colours are premultiplied.
void blendOver() {
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

}  // namespace

struct Renderer::Inside {
    Program picture, shape;
    GLuint vertices = 0, indices = 0;
    RefPtr<Texture> white;
    // The screen, then the textures being drawn into. `depth` is the index of the current target; those after it are
    // kept for reuse.
    std::vector<Target> targets;
    int depth = 0;
    // The threshold, the inversion and the area belong to the shape being drawn. beginStencil()
    // sets them, flush() reads the threshold and widens the area, and useStencil() turns them into
    // a clip.
    float threshold = 0;
    bool inverted = false;
    Bounds shapeArea;

    // The reference holds only until pushTarget() makes the list grow.
    Target& target() { return targets[std::size_t(depth)]; }
};

void Renderer::open() {
    static unsigned contexts = 0;
    // A new number for each opening, never 0, lets textures from an earlier context notice that
    // theirs is gone. It must be set before the white texture is made, which would otherwise get
    // no pixels.
    Texture::context = ++contexts;
    inside_ = new Inside;
    inside_->targets.resize(1);
    inside_->picture = link(pictureShader);
    inside_->shape = link(shapeShader);

    std::vector<GLushort> indices;
    // The indices never change, so they are written once for the largest batch. Quad 1 gets 4, 5,
    // 6, 6, 5, 7; the last corner of quad 16383 is 65535, the largest 16-bit number.
    for (int quad = 0; quad < maxQuads; ++quad)
        for (const int corner : {0, 1, 2, 2, 1, 3}) indices.push_back(GLushort(quad * 4 + corner));
    GLuint buffers[2];
    glGenBuffers(2, buffers);
    inside_->vertices = buffers[0];
    inside_->indices = buffers[1];
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, inside_->indices);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof(GLushort)), indices.data(),
                 GL_STATIC_DRAW);
    useBuffers();
    vertices_.resize(4 * maxQuads);

    // One white texel stands in for the texture of plain quads: multiplied by the tint it gives
    // the tint, so they need no shader of their own.
    Image pixel(1, 1);
    std::fill_n(pixel.pixel(0, 0), 4, 255);
    inside_->white = Texture::fromImage(pixel);
    glEnable(GL_BLEND);
    blendOver();
    glDisable(GL_DEPTH_TEST);
}

// Runs again at the start of each frame, so it doesn't matter what other GL code has bound in
// between. The pointers refer to the array buffer bound at the time, so that binding comes first.
// Bytes are normalized: 255 reaches the shader as 1.
void Renderer::useBuffers() {
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, inside_->indices);
    glBindBuffer(GL_ARRAY_BUFFER, inside_->vertices);
    const auto attribute = [](GLuint index, GLint count, GLenum type, std::size_t offset) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, count, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, offsetof(Vertex, point));
    attribute(1, 2, GL_FLOAT, offsetof(Vertex, coordinates));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, tint));
}

void Renderer::close() {
    if (!inside_) return;
    // Released while Texture::context still has its number, because a texture frees its GL name
    // only then. The same goes for the masks, which go with `inside_`; that is why the context is
    // set to 0 last.
    inside_->white = nullptr;
    glDeleteProgram(inside_->picture.id);
    glDeleteProgram(inside_->shape.id);
    const GLuint buffers[] = {inside_->vertices, inside_->indices};
    glDeleteBuffers(2, buffers);
    delete inside_;
    inside_ = nullptr;
    texture_ = nullptr;
    quads_ = 0;
    shape_ = false;
    Texture::context = 0;
}

void Renderer::useTarget() {
    const Target& target = inside_->target();
    glBindFramebuffer(GL_FRAMEBUFFER, target.frameBuffer);
    glViewport(0, 0, GLsizei(target.size.width), GLsizei(target.size.height));
    applyClips();
}

// The clear colour is premultiplied like everything else in the target. glClear obeys the scissor
// and the colour mask, so useTarget() has to come first, with the list of clips already empty;
// otherwise parts would keep their old pixels.
void Renderer::clearTarget(Colour4 colour) {
    const float alpha = float(colour.a) / 255;
    glClearColor(float(colour.r) / 255 * alpha, float(colour.g) / 255 * alpha, float(colour.b) / 255 * alpha, alpha);
    glClearStencil(0);
    glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void Renderer::beginFrame(Size target, Colour4 clear) {
    Target& screen = inside_->targets.front();
    screen.size = target;
    screen.level = 0;
    screen.clips.clear();
    screen.deferred.clear();
    inside_->depth = 0;
    quads_ = calls_ = 0;
    useBuffers();
    useTarget();
    clearTarget(clear);
}

void Renderer::endFrame() {
    // The deferred nodes only add quads, so the last flush comes after them, and the count of
    // calls after that.
    drawDeferred();
    flush();
    drawCalls_ = calls_;
}

// quad() comes here when the texture changes or the array is full. The waiting quads still belong
// to the old texture, so they go out before it is replaced.
void Renderer::startBatch(const Texture* texture) {
    flush();
    texture_ = texture;
}

void Renderer::triangles(const Texture* texture, const Vertex* vertices, int count) {
    // One or two vertices left over at the end are ignored: 7 vertices make two triangles.
    for (int i = 0; i + 2 < count; i += 3) {
        Vertex* corners = quad(texture);
        std::copy_n(vertices + i, 3, corners);
        corners[3] = corners[2];  // the quad's second triangle has no area
    }
}

void Renderer::rectangle(const Texture* texture, const Transform& transform, const Rect& rect, const Rect& coordinates,
                         Colour colour, float opacity) {
    const Colour4 shade = tint(colour, opacity);
    Vertex* corners = quad(texture);
    // Points count upwards and texture coordinates downwards, so the bottom corners take maxY.
    corners[0] = {transform.apply(rect.origin), {coordinates.minX(), coordinates.maxY()}, shade};
    corners[1] = {transform.apply({rect.maxX(), rect.minY()}), {coordinates.maxX(), coordinates.maxY()}, shade};
    corners[2] = {transform.apply({rect.minX(), rect.maxY()}), {coordinates.minX(), coordinates.minY()}, shade};
    corners[3] = {transform.apply({rect.maxX(), rect.maxY()}), {coordinates.maxX(), coordinates.minY()}, shade};
}

void Renderer::flush() {
    if (!quads_) return;
    const Target& target = inside_->target();
    const Program& program = shape_ ? inside_->shape : inside_->picture;
    glUseProgram(program.id);
    // Maps 0 to width onto -1 to 1: with a width of 800, x = 400 gives 400 * 2 / 800 - 1 = 0. For
    // a texture y is turned over: with a height of 600, y = 600 gives -1, GL's first row, so the
    // top row comes first in memory.
    const float up = target.topFirst ? -1.0f : 1.0f;
    glUniform4f(program.projection, 2 / target.size.width, up * 2 / target.size.height, -1, -up);
    if (shape_) {
        glUniform1f(program.threshold, inside_->threshold);
        // Remembers where the shape is: only those pixels are reset afterwards.
        for (int i = 0; i < quads_ * 4; ++i) inside_->shapeArea.add(vertices_[i].point);
    }
    glBindTexture(GL_TEXTURE_2D, (texture_ ? texture_ : inside_->white.get())->id());
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(sizeof(Vertex)) * 4 * quads_, vertices_.data(), GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, quads_ * 6, GL_UNSIGNED_SHORT, nullptr);
    quads_ = 0;
    ++calls_;
}

// Tells the graphics card how to clip what is drawn from now on.
void Renderer::applyClips() {
    const Target& target = inside_->target();
    Bounds area{0, 0, target.size.width, target.size.height};
    bool scissors = false;
    for (const Clip& clip : target.clips) {
        // Stencil clips need no rectangle here; they work through the level below.
        if (clip.stencil) continue;
        scissors = true;
        area = {std::max(area.left, clip.area.left), std::max(area.bottom, clip.area.bottom),
                std::min(area.right, clip.area.right), std::min(area.top, clip.area.top)};
    }
    if (scissors) {
        const int left = int(std::lround(area.left)), bottom = int(std::lround(area.bottom));
        // Clips that don't meet leave right below left. GL refuses a negative size and would keep
        // the old scissor, so it becomes 0 and nothing is drawn.
        const int width = std::max(0, int(std::lround(area.right)) - left);
        const int height = std::max(0, int(std::lround(area.top)) - bottom);
        glEnable(GL_SCISSOR_TEST);
        // In a texture the rows are turned over, so the distance from the top counts: height 600,
        // bottom 100 and clip height 200 give 600 - 100 - 200 = 300.
        glScissor(left, target.topFirst ? int(target.size.height) - bottom - height : bottom, width, height);
    } else {
        glDisable(GL_SCISSOR_TEST);
    }
    if (target.level > 0) {
        glEnable(GL_STENCIL_TEST);
        // Only pixels inside all nested shapes have reached the current level. Drawing pictures
        // leaves the stencil as it is.
        glStencilFunc(GL_EQUAL, target.level, 0xff);
        glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
    } else {
        glDisable(GL_STENCIL_TEST);
    }
    // fill() and beginStencil() switch the colours off; this is where they come back.
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
}

// Adds `change` (1 or -1) to the stencil of every pixel between `from` and `to` that stands at `level`.
void Renderer::fill(int level, int change, Vec2 from, Vec2 to) {
    // Leaves its stencil test and colour mask switched on, so the caller has to set its own state
    // afterwards. It must run while `shape_` is false, or the rectangle would be drawn and
    // measured as part of a shape.
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_EQUAL, level, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, change > 0 ? GL_INCR : GL_DECR);
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    rectangle({}, {from, Size(to.x - from.x, to.y - from.y)}, Colour::white, 1);
    flush();
}

void Renderer::beginStencil(float alphaThreshold, bool inverted) {
    flush();
    Target& target = inside_->target();
    // Inverted, the whole target is first raised by one, and the shape then lowers its own pixels
    // again. At level 0 the pixels outside end at 1 and those in the shape at 0, so only the
    // outside passes once the level is 1.
    if (inverted) fill(target.level, 1, {}, target.size);
    // Where parts of a shape overlap, only the first one counts: after it the pixel no longer stands at the level.
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_EQUAL, target.level + (inverted ? 1 : 0), 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, inverted ? GL_DECR : GL_INCR);
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    inside_->threshold = alphaThreshold;
    inside_->inverted = inverted;
    inside_->shapeArea = {};
    shape_ = true;
}

void Renderer::useStencil() {
    // Must come before `shape_` is cleared: the last quads of the shape still need its shader, and
    // their corners have to get into the shape's area.
    flush();
    shape_ = false;
    Target& target = inside_->target();
    target.clips.push_back(
        {true, inside_->inverted ? Bounds{0, 0, target.size.width, target.size.height} : inside_->shapeArea});
    ++target.level;
    applyClips();
}

void Renderer::endStencil() {
    flush();
    Target& target = inside_->target();
    const Bounds area = target.clips.back().area;
    target.clips.pop_back();
    // Brings the pixels at this level back to the one below, so that the next shape finds the
    // stencil as this one did. An empty area means that no shape was drawn: its sides may still be
    // infinite.
    if (!area.isEmpty()) fill(target.level, -1, {area.left, area.bottom}, {area.right, area.top});
    --target.level;
    applyClips();
}

void Renderer::beginMask() {
    Target& target = inside_->target();
    if (!target.mask || target.mask->size() != target.size)
        target.mask = Texture::empty(int(target.size.width), int(target.size.height));
    pushTarget(target.mask, Colour4::clear);
}

void Renderer::endMask() {
    // The outer target is current again from here on, with its clips, so the mask fades only what
    // lies within them.
    popTarget();
    const Target& target = inside_->target();
    // Keeps what is there, multiplied by the mask's alpha: 0.5 halves colour and alpha alike, and
    // where the mask is empty nothing remains.
    glBlendFunc(GL_ZERO, GL_SRC_ALPHA);
    rectangle(target.mask, {}, {{}, target.size}, {0, 0, 1, 1}, Colour::white, 1);
    flush();
    blendOver();
}

void Renderer::pushScissor(const Transform& transform, const Rect& rect) {
    // popScissor() skips under the same condition, so a pair within a shape stays balanced.
    if (shape_) return;
    const auto isZero = [](float value) { return std::abs(value) < 1e-4f; };
    // No turn, or a quarter turn: the sides stay parallel to the axes. Two opposite corners are
    // then enough, as Bounds sorts them, even for a mirrored rectangle.
    const bool upright = (isZero(transform.b) && isZero(transform.c)) || (isZero(transform.a) && isZero(transform.d));
    if (upright) {
        flush();
        Bounds area;
        area.add(transform.apply(rect.origin));
        area.add(transform.apply({rect.maxX(), rect.maxY()}));
        inside_->target().clips.push_back({false, area});
        applyClips();
    } else {
        beginStencil(0, false);
        rectangle(transform, rect, Colour::white, 1);
        useStencil();
    }
}

void Renderer::popScissor() {
    if (shape_) return;
    // The clip itself knows which way pushScissor() took, so the caller needn't.
    if (inside_->target().clips.back().stencil) return endStencil();
    flush();
    inside_->target().clips.pop_back();
    applyClips();
}

void Renderer::defer(Node* node, const Transform& transform, float opacity, Colour colour) {
    // A shape has to be in the stencil before useStencil(), so nothing in it can wait.
    if (shape_) return node->draw(*this, transform, opacity, colour);
    auto& deferred = inside_->target().deferred;
    // Finds the first node with a greater z, so nodes with equal z are drawn in the order in which
    // they came.
    const auto later = std::upper_bound(deferred.begin(), deferred.end(), node->globalZ(),
                                        [](float z, const Deferred& other) { return z < other.node->globalZ(); });
    deferred.insert(later, {node, transform, opacity, colour});
}

void Renderer::drawDeferred() {
    auto& deferred = inside_->target().deferred;
    for (const auto& [node, transform, opacity, colour] : deferred) node->draw(*this, transform, opacity, colour);
    deferred.clear();
}

void Renderer::pushTarget(const Texture* texture, Colour4 clear) {
    flush();
    // The flush above needs the old target, so the depth changes only after it.
    if (std::size_t(++inside_->depth) == inside_->targets.size()) inside_->targets.emplace_back();
    Target& target = inside_->target();
    target.size = {float(texture->width()), float(texture->height())};
    target.topFirst = true;
    target.level = 0;
    target.clips.clear();
    target.deferred.clear();
    glGenFramebuffers(1, &target.frameBuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, target.frameBuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture->id(), 0);
    glGenRenderbuffers(1, &target.stencilBuffer);
    glBindRenderbuffer(GL_RENDERBUFFER, target.stencilBuffer);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8_OES, texture->width(), texture->height());
    // One buffer serves as depth and stencil and is attached at both points, since ES 2 has no
    // combined one. Clips within the texture need the stencil.
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, target.stencilBuffer);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, target.stencilBuffer);
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        Log::error("renderer", "can't draw into a texture of %d x %d", texture->width(), texture->height());
    useTarget();
    clearTarget(clear);
}

// Flushes while the texture is still the target, then binds the outer one and sets its clips
// again. It doesn't draw deferred nodes: drawDeferred() has to be called before it for those.
void Renderer::popTarget() {
    if (!ENGINE_CHECK(inside_->depth > 0)) return;
    flush();
    Target& target = inside_->target();
    glDeleteRenderbuffers(1, &target.stencilBuffer);
    glDeleteFramebuffers(1, &target.frameBuffer);
    --inside_->depth;
    useTarget();
}

Image Renderer::read(const Texture* texture) {
    // The texture may be the current target, with quads still waiting to be drawn into it.
    flush();
    Image image(texture->width(), texture->height());
    GLuint frameBuffer = 0;
    glGenFramebuffers(1, &frameBuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, frameBuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture->id(), 0);
    glReadPixels(0, 0, image.width(), image.height(), GL_RGBA, GL_UNSIGNED_BYTE, image.pixel(0, 0));
    glBindFramebuffer(GL_FRAMEBUFFER, inside_->target().frameBuffer);
    glDeleteFramebuffers(1, &frameBuffer);
    for (int y = 0; y < image.height(); ++y)
        for (int x = 0; x < image.width(); ++x) {
            std::uint8_t* pixel = image.pixel(x, y);
            const int alpha = pixel[3];
            // Alpha 0 would divide by zero, and 255 changes nothing. Otherwise the colour is
            // divided by alpha and rounded: 64 at alpha 128 gives (64 * 255 + 64) / 128 = 128. The
            // limit catches colours greater than their alpha.
            if (alpha == 0 || alpha == 255) continue;
            for (int i = 0; i < 3; ++i) pixel[i] = std::uint8_t(std::min(255, (pixel[i] * 255 + alpha / 2) / alpha));
        }
    return image;
}

}  // namespace engine
