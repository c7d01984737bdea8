// What has to be painted: the rows of Art/Lists, with each pattern (<skin>, <box> ...) written out for its designs.
#pragma once

#include <string>
#include <vector>

namespace art {

struct Picture {
    std::string sheet;    // "Pizza", "f001"; "" for a loose picture
    std::string pattern;  // "<skin>" when the row stands for many designs, else the sheet
    std::string name;     // as in the list: "Toppings/pe1", "HD/Title_logo.png"
    std::string design;   // what stands for the pattern: "f001" for <skin>, "pe" for <topping>
    std::string shows;    // what it shows, and what its design looks like if it has one
    int width = 0, height = 0;

    // The number at the end of the name: 3 for dough_fling_03. 0 without one.
    int step() const;
    bool nameHas(const std::string& part) const { return name.find(part) != std::string::npos; }
};

struct Sheet {
    std::string name;
    std::vector<Picture> pictures;
};

// Sorted by name. The loose pictures are the sheet "".
const std::vector<Sheet>& allSheets();
// Null, with a line on the error output, when no list has it.
const Picture* findPicture(const std::string& sheet, const std::string& name);

}  // namespace art
