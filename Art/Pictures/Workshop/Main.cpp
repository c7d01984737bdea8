// Paints the game's pictures. See Art/README.md.
#include <atomic>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <memory>
#include <mutex>
#include <optional>
#include <thread>

#include "Workshop/Atlas.h"
#include "Workshop/Contact.h"
#include "Workshop/Painter.h"
#include "Workshop/Scene.h"
#include "Workshop/Sources.h"

using namespace art;

namespace {

// One sheet that has to be painted again. Several threads fill it at once, and the one that
// completes its last picture also packs the sheet and stores the key.
struct Order {
    const Sheet* sheet;
    std::string key;
    // One slot for each picture, in list order. The vector gets its full size before the threads
    // start, so each thread can fill its own slot without a lock.
    std::vector<std::optional<Cutting>> cuttings;
    std::atomic<size_t> left{0};
};

// The constructor compares keys and queues the pictures of each outdated sheet, paintAll() lets
// the threads work through that queue, and finish() closes a sheet once its counter reaches zero.
// The sheets are held by reference and pointer, so the list must outlive the Workshop.
class Workshop {
public:
    Workshop(const std::string& folder, const std::vector<Sheet>& sheets)
        : folder_(folder + "/HD/"), keys_(folder + "/../Art/"), sheets_(sheets) {
        std::filesystem::create_directories(folder_);
        std::filesystem::create_directories(keys_);
        for (const Sheet& sheet : sheets) {
            std::string key = keyOf(sheet);
            std::string old;
            std::ifstream(keyFile(sheet)) >> old;
            // A sheet is skipped only when its key is unchanged and its output is still there.
            // Without a key file `old` stays empty, which never equals a key, so a new sheet is
            // queued.
            if (key == old && stands(sheet)) continue;
            auto order = std::make_unique<Order>();
            order->sheet = &sheet;
            order->key = key;
            order->cuttings.resize(sheet.pictures.size());
            order->left = sheet.pictures.size();
            // Jobs keep a plain pointer to the order. It stays valid while orders_ grows, because
            // the vector moves the unique_ptr and not the Order.
            for (size_t i = 0; i < sheet.pictures.size(); ++i) work_.push_back({order.get(), i});
            orders_.push_back(std::move(order));
        }
    }

    bool paintAll() {
        auto start = std::chrono::steady_clock::now();
        std::vector<std::thread> hands;
        // hardware_concurrency() returns 0 when the number is unknown, and one thread still has to
        // do the work.
        for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) {
            hands.emplace_back([this] { paint(); });
        }
        for (std::thread& hand : hands) hand.join();
        if (!orders_.empty()) {
            std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
            std::printf("Painted %zu pictures on %zu sheets in %.1f s\n", work_.size(), orders_.size(), time.count());
        }
        // The threads have joined by now, so no atlas file is still being written while they are
        // counted. After a failure the old index stays as it is.
        return !failed_ && writeCounts();
    }

private:
    struct Job {
        Order* order;
        size_t picture;
    };

    std::string keyFile(const Sheet& sheet) const {
        return keys_ + (sheet.name.empty() ? "loose" : sheet.name) + ".key";
    }

    // For a named sheet the first atlas part speaks for the whole; loose pictures are looked up
    // one by one, since each is a file of its own.
    bool stands(const Sheet& sheet) const {
        if (!sheet.name.empty()) return std::filesystem::exists(folder_ + sheet.name + "#0.plist");
        for (const Picture& picture : sheet.pictures) {
            if (!std::filesystem::exists(folder_ + "../" + picture.name)) return false;
        }
        return true;
    }

    void paint() {
        // next_++ hands each index to exactly one thread. A thread ends when it draws an index
        // past the end of the queue.
        for (size_t next; (next = next_++) < work_.size();) {
            Order& order = *work_[next].order;
            const Picture& picture = order.sheet->pictures[work_[next].picture];
            Canvas canvas(picture.width, picture.height);
            paintPicture(canvas, picture);
            if (picture.sheet.empty()) {
                if (!writePng(folder_ + "../" + picture.name, canvas.surface())) failed_ = true;
            } else {
                order.cuttings[work_[next].picture].emplace(picture.name, canvas.surface());
            }
            // The decrement is atomic, so exactly one thread sees zero, and by then each slot of
            // the order has been filled.
            if (--order.left == 0) finish(order);
        }
    }

    void finish(Order& order) {
        if (!order.sheet->name.empty()) {
            std::vector<Cutting> cuttings;
            for (auto& cutting : order.cuttings) cuttings.push_back(std::move(*cutting));
            order.cuttings.clear();
            if (writeAtlas(folder_, order.sheet->name, cuttings) == 0) failed_ = true;
        }
        // The key comes last, after the pictures it stands for. Once anything has failed, no more
        // keys are stored, so a sheet whose key has changed is queued again on the next run.
        if (!failed_) writeText(keyFile(*order.sheet), order.key + "\n");
    }

    // The game's index of sheets: name, number of textures.
    bool writeCounts() const {
        std::string text;
        for (const Sheet& sheet : sheets_) {
            if (sheet.name.empty()) continue;
            // Parts are counted from 0 up to the first gap: with #0 and #1 on disk and no #2, the
            // count is 2.
            int parts = 0;
            while (std::filesystem::exists(folder_ + sheet.name + "#" + std::to_string(parts) + ".plist")) ++parts;
            text += sheet.name + "," + std::to_string(parts) + "\n";
        }
        return writeText(folder_ + "../spritesheetCounts.csv", text);
    }

    std::string folder_, keys_;
    const std::vector<Sheet>& sheets_;
    std::vector<std::unique_ptr<Order>> orders_;
    std::vector<Job> work_;
    std::atomic<size_t> next_{0};
    std::atomic<bool> failed_{false};
};

// The exit code 2 tells a wrong call from a failed one, which gives 1.
int usage() {
    std::fputs(
        "paint FOLDER                                 paint what has changed into the game's data folder\n"
        "paint --contact SHEET FILE [NAMES [SCALE]]   the sheet's pictures side by side; \"\" for the loose ones\n"
        "paint --scene NAME FILE [LEFT [WIDTH]]        pictures laid together as the game does it\n"
        "paint --missing                              what nobody has painted yet\n",
        stderr);
    return 2;
}

}  // namespace

int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    if (words.empty()) return usage();
    const std::vector<Sheet>& sheets = allSheets();
    if (words[0] == "--missing") {
        for (const Sheet& sheet : sheets) {
            for (const Picture& picture : sheet.pictures) {
                if (!Painter::find(picture)) std::printf("%s\t%s\n", sheet.name.c_str(), picture.name.c_str());
            }
        }
        return 0;
    }
    if (words[0] == "--scene") {
        if (words.size() < 3) return usage();
        int left = words.size() > 3 ? std::atoi(words[3].c_str()) : 0;
        // atoi() gives 0 for text that doesn't start with a number, and Scene::write() takes the
        // width 0 as "to the scene's end".
        int width = words.size() > 4 ? std::atoi(words[4].c_str()) : 0;
        return Scene::write(words[1], words[2], left, width) ? 0 : 1;
    }
    if (words[0] == "--contact") {
        if (words.size() < 3) return usage();
        for (const Sheet& sheet : sheets) {
            if (sheet.name != words[1]) continue;
            return writeContactSheet(sheet, words.size() > 3 ? words[3] : "*",
                                     words.size() > 4 ? std::atof(words[4].c_str()) : 1, words[2])
                       ? 0
                       : 1;
        }
        std::fprintf(stderr, "No sheet \"%s\"\n", words[1].c_str());
        return 1;
    }
    // Unknown options must stop here, because the next step takes the word as a folder and creates
    // directories for it.
    if (words[0].starts_with("--")) return usage();
    Painter::reportIdle();
    return Workshop(words[0], sheets).paintAll() ? 0 : 1;
}
