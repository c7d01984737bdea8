#include "Server/SaveText.h"

#include <fastlz.h>

#include <algorithm>

#include "Engine/System/Base64.h"
#include "Engine/System/Log.h"
#include "Pizza/Pizza.h"

namespace {

constexpr int compressionLevel = 2;
constexpr std::size_t smallestOutput = 66;  // bytes of room that the compressor needs at least
constexpr std::size_t usualRatio = 7;
constexpr std::size_t largestSave = 64 << 20;
constexpr std::size_t readAhead = 4;  // bytes that the unpacker may read past the end of damaged data

}  // namespace

std::string packSaveText(const DataBuffer& bytes, const char* name) {
    const std::size_t size = bytes.getSize();
    if (size == 0) return {};
    engine::Bytes packed(std::max(size + size / 10, smallestOutput));
    packed.resize(
        std::size_t(std::max(0, fastlz_compress_level(compressionLevel, bytes.getData(), int(size), packed.data()))));
    const std::string text = engine::encodeBase64(packed);
    engine::Log::info("Server", "%s chunk size, before: %zu, after: %zu, ratio: %.02f%%", name, size, text.size(),
                      double(text.size()) * 100 / double(size));
    return text;
}

std::unique_ptr<DataBuffer> unpackSaveText(const std::string& text) {
    if (text.empty()) return nullptr;
    auto packed = engine::decodeBase64(text);
    if (!packed || packed->empty()) {
        // The text itself is somebody's game and nothing for a log.
        engine::Log::warning("Server", "Base64 decode error for a text of %zu letters", text.size());
        return nullptr;
    }
    // The text doesn't say how long the unpacked save is: tries more and more room.
    const std::size_t length = packed->size();
    packed->resize(length + readAhead);
    for (std::size_t room = length * usualRatio; room <= largestSave; room *= 2) {
        engine::Bytes bytes(room);
        const int size = fastlz_decompress(packed->data(), int(length), bytes.data(), int(room));
        if (size > 0) return std::make_unique<DataBuffer>(bytes.data(), std::uint32_t(size));
    }
    engine::Log::warning("Server", "A save of %zu bytes can't be unpacked", length);
    return nullptr;
}

std::string packReviewsText(std::size_t longest) {
    for (std::size_t newest = Pizza::keptReviews;; --newest) {
        const auto reviews = Pizza::getReviewsCacheBuffer(newest);
        if (!reviews) return {};
        const std::string text = packSaveText(*reviews, "Reviews");
        if (text.size() <= longest || newest == 0) return text;
    }
}
