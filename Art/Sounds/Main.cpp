// Makes the game's sounds. See README.md.
#include <sndfile.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <thread>

#include "Mastering.h"
#include "Recipe.h"

using namespace sounds;

namespace {

std::vector<Order> readList() {
    std::vector<Order> orders;
    std::ifstream in(LISTS_FOLDER "/sounds.tsv");
    std::string line;
    std::getline(in, line);  // the heading
    for (int number = 2; std::getline(in, line); ++number) {
        std::istringstream columns(line);
        Order order;
        std::string seconds;
        std::getline(columns, order.name, '\t');
        std::getline(columns, order.kind, '\t');
        std::getline(columns, seconds, '\t');
        std::getline(columns, order.soundsLike, '\t');
        // `strtod` gives 0 when there is no number, so an empty line ends the program as well.
        // That happens before any sound is made, because `makeAll` reads the whole list first.
        order.seconds = std::strtod(seconds.c_str(), nullptr);
        if (order.seconds <= 0) {
            std::fprintf(stderr, "Art/Lists/sounds.tsv:%d: the length is \"%s\", not a number of seconds\n", number,
                         seconds.c_str());
            std::exit(1);
        }
        orders.push_back(order);
    }
    return orders;
}

// Writes to a ".new" file and renames it only after it has been closed without an error. Otherwise
// half a sound could stay under the final name, and `makeAll` would take it for up to date. The
// right channel must be empty or as long as the left.
bool write(const Recording& recording, const std::string& file) {
    const bool stereo = recording.right.size() > 0;
    SF_INFO info{};
    info.samplerate = rate;
    info.channels = stereo ? 2 : 1;
    info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
    const std::string fresh = file + ".new";
    SNDFILE* out = sf_open(fresh.c_str(), SFM_WRITE, &info);
    if (!out) {
        std::fprintf(stderr, "%s: %s\n", fresh.c_str(), sf_strerror(nullptr));
        return false;
    }
    double quality = 0.4;
    // The quality has to be set before the first samples are written.
    sf_command(out, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    // Writes in small pieces, because the encoder puts all the samples of a call on the stack.
    constexpr std::size_t piece = 4096;
    std::vector<float> samples;
    bool written = true;
    for (std::size_t start = 0; start < recording.left.size(); start += piece) {
        samples.clear();
        const std::size_t end = std::min(recording.left.size(), start + piece);
        for (std::size_t i = start; i < end; ++i) {
            // The channels alternate sample by sample, while `count` is in frames: a full stereo
            // piece has 4096 frames but 8192 floats.
            samples.push_back(recording.left[i]);
            if (stereo) samples.push_back(recording.right[i]);
        }
        const auto count = static_cast<sf_count_t>(end - start);
        // After a failure nothing more is written, but the loop still runs out, so that the file
        // gets closed.
        written = written && sf_writef_float(out, samples.data(), count) == count;
    }
    // `sf_close` stands first so that it is called even when writing has failed. It can fail, too,
    // because it writes what is left.
    written = sf_close(out) == 0 && written;
    if (written) std::filesystem::rename(fresh, file);
    if (!written) std::fprintf(stderr, "%s can't be written\n", file.c_str());
    return written;
}

bool make(const Order& order, const std::string& file) {
    const Recipe* recipe = Recipe::find(order.name);
    if (!recipe) {
        std::fprintf(stderr, "Nobody knows how to make the sound \"%s\"\n", order.name.c_str());
        return false;
    }
    // This runs in a thread, where an exception that isn't caught would end the whole program.
    // Here it costs only one sound.
    try {
        Recording recording = recipe->make(order);
        master(recording, order, recipe->loudness());
        return write(recording, file);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s: %s\n", order.name.c_str(), error.what());
        return false;
    }
}

// Makes the sounds whose names begin with `wanted`. If that is empty: all that are missing or out of date.
bool makeAll(const std::string& folder, const std::string& wanted) {
    const auto start = std::chrono::steady_clock::now();
    // The recipes are part of the program, so a new build makes every sound out of date, and so
    // does a change to the list.
    const auto age = std::max(std::filesystem::last_write_time("/proc/self/exe"),
                              std::filesystem::last_write_time(LISTS_FOLDER "/sounds.tsv"));
    std::vector<std::pair<Order, std::string>> work;
    for (const Order& order : readList()) {
        const std::string file = folder + "/" + order.name + ".ogg";
        std::filesystem::create_directories(std::filesystem::path(file).parent_path());
        // With a name given, the age doesn't matter. "Audio/Button" also makes "Audio/Button
        // Back".
        if (!order.name.starts_with(wanted)) continue;
        if (wanted.empty() && std::filesystem::exists(file) && std::filesystem::last_write_time(file) > age) continue;
        work.emplace_back(order, file);
    }
    // Nothing to do counts as success, even if no row fits the name.
    if (work.empty()) return true;
    // Makes the longest sounds first, or one thread would still be busy when all others have finished.
    std::ranges::stable_sort(work, std::greater(), [](const auto& job) { return job.first.seconds; });
    std::atomic<std::size_t> next = 0;
    std::atomic<bool> failed = false;
    std::vector<std::thread> hands;
    // `hardware_concurrency` may return 0 when it doesn't know, and at least one thread is needed.
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) {
        hands.emplace_back([&] {
            // `next++` hands each job to exactly one thread. `work` needs no lock, because nobody
            // changes it while the threads run.
            for (std::size_t job; (job = next++) < work.size();) {
                if (!make(work[job].first, work[job].second)) failed = true;
            }
        });
    }
    // The threads refer to local variables, so all must have finished before this function
    // returns.
    for (std::thread& hand : hands) hand.join();
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
    std::printf("Made %zu sounds in %.1f s\n", work.size(), time.count());
    return !failed;
}

}  // namespace

// Returns 0 when all went well, 1 when a sound failed and 2 for wrong arguments. An empty NAME is
// the same as none.
int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    if (words.empty() || words.size() > 2 || words[0].starts_with("--")) {
        std::fputs(
            "make_sounds FOLDER          make what is missing or older than its recipe\n"
            "make_sounds FOLDER NAME     make the sounds whose names begin like this\n",
            stderr);
        return 2;
    }
    return makeAll(words[0], words.size() > 1 ? words[1] : "") ? 0 : 1;
}
