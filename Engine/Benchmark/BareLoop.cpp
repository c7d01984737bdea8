/*
 * Draws a crowd of bouncing sprites with one draw call per frame. The constructor places the
 * sprites, builds the program and fills an index buffer that stays as it is; frame() then moves
 * each sprite, writes its four corners into one array, uploads the array and draws it. All of
 * this, and the destructor too, needs a current OpenGL context. frame() enables no attribute
 * arrays and sets neither viewport nor blending, so it draws with whatever state it finds.
 */
#include "Engine/Benchmark/BareLoop.h"

#include <GLES2/gl2.h>

#include <cstddef>

namespace {

constexpr const char* vertexShader =
    "attribute vec2 point; attribute vec2 coordinates; attribute vec4 tint; uniform vec4 projection;"
    "varying vec2 place; varying vec4 shade; void main() {"
    "gl_Position = vec4(point * projection.xy + projection.zw, 0.0, 1.0); place = coordinates; shade = tint; }";
constexpr const char* fragmentShader =
    "precision highp float; varying vec2 place; varying vec4 shade; uniform sampler2D picture;"
    "void main() { gl_FragColor = texture2D(picture, place) * shade; }";

}  // namespace

BareLoop::BareLoop(const engine::Texture* texture, int count, float side, engine::Size window)
    : vertices_(std::size_t(count) * 4), texture_(texture), side_(side), window_(window) {
    // Fixed remainders give the same start in every run: in a window of 1280 by 720, sprite 10
    // starts at (370, 530) with the speed (0, -2).
    for (int i = 0; i < count; ++i)
        sprites_.push_back({float(i * 37 % int(window.width)), float(i * 53 % int(window.height)), float(i % 7) - 3,
                            float(i % 5) - 2});
    program_ = glCreateProgram();
    for (const auto& [kind, text] : {std::pair(GL_VERTEX_SHADER, vertexShader), {GL_FRAGMENT_SHADER, fragmentShader}}) {
        const GLuint shader = glCreateShader(GLenum(kind));
        glShaderSource(shader, 1, &text, nullptr);
        glCompileShader(shader);
        glAttachShader(program_, shader);
        // Only marks the shader: it lives on while it is attached to the program.
        glDeleteShader(shader);
    }
    // Locations take effect at linking, so they come before it. frame() relies on 0, 1 and 2.
    glBindAttribLocation(program_, 0, "point");
    glBindAttribLocation(program_, 1, "coordinates");
    glBindAttribLocation(program_, 2, "tint");
    glLinkProgram(program_);
    projection_ = glGetUniformLocation(program_, "projection");

    // The two triangles of a sprite share its corners 1 and 2. Indices have 16 bits, so `count`
    // can be 16384 at most: the last corner is then 65535.
    std::vector<GLushort> indices;
    for (int i = 0; i < count; ++i)
        for (const int corner : {0, 1, 2, 2, 1, 3}) indices.push_back(GLushort(i * 4 + corner));
    glGenBuffers(2, buffers_);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof(GLushort)), indices.data(),
                 GL_STATIC_DRAW);
}

BareLoop::~BareLoop() {
    glDeleteBuffers(2, buffers_);
    glDeleteProgram(program_);
}

void BareLoop::frame() {
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    Vertex* corner = vertices_.data();
    for (Sprite& sprite : sprites_) {
        sprite.x += sprite.speedX;
        sprite.y += sprite.speedY;
        if (sprite.x < 0 || sprite.x > window_.width) sprite.speedX = -sprite.speedX;
        if (sprite.y < 0 || sprite.y > window_.height) sprite.speedY = -sprite.speedY;
        const float left = sprite.x - side_ / 2, bottom = sprite.y - side_ / 2;
        *corner++ = {left, bottom, 0, 1, {255, 255, 255, 255}};
        *corner++ = {left + side_, bottom, 1, 1, {255, 255, 255, 255}};
        *corner++ = {left, bottom + side_, 0, 0, {255, 255, 255, 255}};
        *corner++ = {left + side_, bottom + side_, 1, 0, {255, 255, 255, 255}};
    }
    glUseProgram(program_);
    // Maps window points to the range -1 to 1: in a window 1280 wide, x = 960 becomes 960 * 2 /
    // 1280 - 1 = 0.5.
    glUniform4f(projection_, 2 / window_.width, 2 / window_.height, -1, -1);
    glBindTexture(GL_TEXTURE_2D, texture_->id());
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
    glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices_.size() * sizeof(Vertex)), vertices_.data(), GL_STREAM_DRAW);
    const auto attribute = [](GLuint index, GLint size, GLenum type, std::size_t offset) {
        // Bytes are normalized, so a tint of 255 reaches the shader as 1. The offset counts from
        // the start of the buffer bound to GL_ARRAY_BUFFER, which is why that is bound first.
        glVertexAttribPointer(index, size, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, offsetof(Vertex, x));
    attribute(1, 2, GL_FLOAT, offsetof(Vertex, u));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, tint));
    glDrawElements(GL_TRIANGLES, GLsizei(sprites_.size() * 6), GL_UNSIGNED_SHORT, nullptr);
}
