/*
 * Makes GL textures from pixels and keeps those read from files, by name, so that each is loaded
 * once while it stays in the cache. All of them come from Texture::create(), which notes the
 * number of the current context; later GL calls on a texture are made only while that number still
 * holds. Pixels are premultiplied on their way to the graphics card. Without a context the same
 * calls give textures that have only a size.
 */
#include "Engine/Graphics/Texture.h"

#include <GLES2/gl2.h>
#include <SDL.h>

#include "Engine/Graphics/Image.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"

namespace engine {

// Never deleted, so no texture is freed by static destructors when the program ends.
Textures& textures = *new Textures;
unsigned Texture::context = 0;

namespace {

void premultiply(int width, int height, std::uint8_t* pixels) {
    // In memory SDL's format begins with blue, ours with red. That does no harm: SDL treats the three colours alike,
    // and alpha is last in both.
    SDL_PremultiplyAlpha(width, height, SDL_PIXELFORMAT_ARGB8888, pixels, width * 4, SDL_PIXELFORMAT_ARGB8888, pixels,
                         width * 4);
}

}  // namespace

Texture* Texture::empty(int width, int height) {
    return create(width, height, nullptr);
}

Texture* Texture::create(int width, int height, const std::uint8_t* premultiplied) {
    auto* texture = new Texture;
    Pool::add(texture);
    texture->width_ = width;
    texture->height_ = height;
    texture->context_ = context;
    if (!context) return texture;
    glGenTextures(1, &texture->id_);
    glBindTexture(GL_TEXTURE_2D, texture->id_);
    // GL's default filter for small pictures expects mipmaps, and without them the texture would
    // count as incomplete. ES 2 also demands clamping for sides that aren't powers of two.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    // With null, GL only reserves the memory, and the content is undefined until something is
    // written or drawn.
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, premultiplied);
    return texture;
}

Texture* Texture::fromImage(const Image& image) {
    Texture* texture = empty(image.width(), image.height());
    texture->write(0, 0, image);
    return texture;
}

void Texture::write(int x, int y, const Image& part) {
    // In a new context the old id may belong to another texture, which would be overwritten.
    if (!id_ || context_ != context || part.isEmpty()) return;
    std::vector<std::uint8_t> pixels = part.pixels();
    premultiply(part.width(), part.height(), pixels.data());
    glBindTexture(GL_TEXTURE_2D, id_);
    // The part has to fit: if it reaches beyond the texture, GL reports an error and changes
    // nothing. Smaller copies made earlier keep the old picture.
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width(), part.height(), GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
}

void Texture::smoothWhenSmall() {
    // Old devices can make smaller copies only of pictures with sides like 256 or 512.
    if (!id_ || context_ != context || !SDL_GL_ExtensionSupported("GL_OES_texture_npot")) return;
    glBindTexture(GL_TEXTURE_2D, id_);
    glGenerateMipmap(GL_TEXTURE_2D);
    // Picks the copy nearest in size and smooths within it. This filter needs the copies, so it is
    // set only once they exist.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
}

Texture::~Texture() {
    // Ids are given out anew in each context, so an old one could delete a stranger's texture.
    if (id_ && context_ == context) glDeleteTextures(1, &id_);
}

Texture* Textures::load(const std::string& file) {
    // Failures aren't remembered: a missing file is looked for again at each call.
    if (const auto known = textures_.find(file); known != textures_.end()) return known->second;
    Texture* texture = nullptr;
    if (Texture::context) {
        Image::decode(file, [&texture](int width, int height, std::uint8_t* pixels) {
            // Works in the decoder's own memory and uploads it before the callback returns, so no
            // copy is needed.
            premultiply(width, height, pixels);
            texture = Texture::create(width, height, pixels);
        });
    } else if (int width, height; Image::measure(file, width, height)) {
        texture = Texture::empty(width, height);
    }
    if (!texture) return nullptr;
    // With a content scale of 2, a picture 200 texels wide measures 100 points.
    texture->setScale(stage.contentScale());
    textures_.emplace(file, texture);
    return texture;
}

void Textures::loadLater(std::vector<std::string> files, std::function<void(const std::string& file, Texture*)> done) {
    for (const std::string& file : files)
        stage.post([this, file, done] {
            Texture* texture = load(file);
            if (done) done(file, texture);
        });
}

void Textures::remove(const std::string& file) {
    textures_.erase(file);
}

void Textures::removeUnused() {
    // The one reference left is the cache's own. A texture held only by a plain pointer from
    // load() counts as unused too.
    std::erase_if(textures_, [](const auto& entry) { return entry.second->references() == 1; });
}

std::string Textures::describe() const {
    std::string text;
    std::size_t sum = 0;
    for (const auto& [file, texture] : textures_) {
        // Four bytes a texel, without the smaller copies: 1024 x 512 gives 2048 KB. The sum is
        // kept in bytes, so it can exceed the total of the rounded lines.
        const std::size_t bytes = std::size_t(texture->width()) * texture->height() * 4;
        sum += bytes;
        text += file + ": " + std::to_string(texture->width()) + " x " + std::to_string(texture->height()) + ", " +
                std::to_string(bytes / 1024) + " KB\n";
    }
    return text + std::to_string(textures_.size()) + " textures, " + std::to_string(sum / 1024) + " KB";
}

}  // namespace engine
