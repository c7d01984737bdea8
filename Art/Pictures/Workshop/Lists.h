// What has to be painted: the rows of Art/Lists. A row with a pattern, such as <skin> or <box>, stands for one picture
// for each design.
#pragma once

#include <string>
#include <vector>

namespace art {

struct Picture {
    std::string sheet;        // "Pizza", "f001"; "" for a loose picture, which is a file of its own
    std::string listedSheet;  // the sheet as the list names it: "<skin>" for "f001", else the same as `sheet`
    std::string name;         // as in the list, with the design filled in: "Toppings/pe1", "HD/Title_logo.png"
    std::string design;       // takes the pattern's place: "f001" for <skin>, "pe" for <topping>; "" without a pattern
    std::string shows;        // what it shows, and what its design looks like if it has one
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
