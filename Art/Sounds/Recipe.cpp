/*
 * Keeps a list of all recipes, which their constructors fill and `find` searches from the front,
 * so the first that fits wins.
 */
#include "Recipe.h"

#include <vector>

namespace sounds {

namespace {
// The list is created at its first use, because recipes in other files may register before this
// file's own variables would exist.
std::vector<const Recipe*>& book() {
    static std::vector<const Recipe*> recipes;
    return recipes;
}
}  // namespace

Recipe::Recipe(const std::string& name, Maker maker, double loudness)
    : name_(name), maker_(std::move(maker)), loudness_(loudness) {
    book().push_back(this);
}

const Recipe* Recipe::find(const std::string& name) {
    for (const Recipe* recipe : book()) {
        const std::string& own = recipe->name_;
        if (own == name || (own.ends_with("*") && name.starts_with(own.substr(0, own.size() - 1)))) return recipe;
    }
    return nullptr;
}

}  // namespace sounds
