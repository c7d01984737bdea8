/*
 * Writes the running game to a file named by a hash of its owner, reads it back when he returns
 * and deletes it at the end. The reviews travel in the same file as a collection of their own,
 * which of() takes out again. The order matters: makeRoomFor() needs the former owner still in the
 * profile, and forget() comes after the kept game has been taken over.
 */
#include "Server/KeptGames.h"

#include "Engine/Base/Hash.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Profile/PlayerProfile.h"
#include "Server/SaveText.h"

using lanternwise::KeyValueStorage;

namespace {

constexpr char reviewsName[] = "reviews", reviewsKey[] = "text";

std::string fileOf(const std::string& player) {
    return "kept-" + engine::hashText(player) + ".dat";
}

}  // namespace

bool keptGames::makeRoomFor(const std::string& player) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string owner = profile->getLastPlayer();
    // Without an owner, or for the same one, there is nobody to keep a copy for.
    if (owner.empty() || owner == player) return true;
    const auto progress = profile->getSyncProgressData();
    progress->seekTo(1);
    KeyValueStorage game(progress.get());
    game.getCollection(reviewsName)->setStringValue(reviewsKey, packReviewsText(DataBuffer::longestText));
    engine::Log::info("Server", "Another player: the game is kept for the one before");
    return game.SaveAs(engine::files.writableFolder() + fileOf(owner), false, false);
}

StoredGame keptGames::of(const std::string& player) {
    // If the running game is the player's own, no other one is kept for him.
    if (player.empty() || player == PlayerProfile::getInstance()->getLastPlayer()) return {};
    KeyValueStorage game(fileOf(player));
    if (game.getLastError() == KeyValueStorage::fileMissing) return {};
    if (game.getLastError() != KeyValueStorage::noError || !game.isSoundSave()) {
        engine::Log::warning("Server", "A kept game can't be read. It is put aside");
        // The file goes only when keepBeside() has succeeded.
        if (PlayerProfile::keepBeside(fileOf(player)))
            engine::files.remove(engine::files.writableFolder() + fileOf(player));
        return {};
    }
    // Taken out before the progress is built, so that the reviews don't stay in the game.
    const auto reviews = game.removeCollection(reviewsName);
    StoredGame kept{game.getSyncProgressData(), nullptr, nullptr};
    const PlayerProfile* running = PlayerProfile::getInstance();
    // Days count first, then saves: day 12 with 3 saves beats day 11 with 90. When both are equal,
    // the kept game is returned.
    if (running->getLastPlayer().empty() && ageOf(*running->getSyncProgressData()) > ageOf(*kept.progress)) return {};
    if (reviews) kept.reviews = unpackSaveText(reviews->getStringValue(reviewsKey, ""));
    // Empty, not null: with null takeOver() would leave the other player's reviews here.
    if (!kept.reviews) kept.reviews = std::make_unique<DataBuffer>();
    return kept;
}

PlayerProfile keptGames::replacedFor(const std::string& player) {
    const StoredGame kept = of(player);
    return PlayerProfile(kept.progress ? *kept.progress : *PlayerProfile::getInstance()->getSyncProgressData());
}

void keptGames::forget(const std::string& player) {
    const std::string path = engine::files.writableFolder() + fileOf(player);
    // Until the running game is saved, this file may be the only copy.
    if (engine::files.exists(path) && PlayerProfile::getInstance()->Save(false)) engine::files.remove(path);
}
