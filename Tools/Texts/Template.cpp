/*
 * Collects texts from two sources into one gettext template. The code is split into tokens, in
 * which calls of certain functions are looked up along with the constants that serve as their
 * notes; the tables are read column by column. Both sources feed the same collection, which merges
 * repeated texts and gathers a remark for each place they come from. Headers have to be read
 * before any calls are evaluated, because a note may be a constant from a header.
 */
#include "Texts/Template.h"

#include <algorithm>
#include <fstream>
#include <iterator>
#include <map>
#include <set>
#include <stdexcept>
#include <vector>

#include "Texts/Tables.h"

namespace fs = std::filesystem;

namespace {

// Collects the entries in the order in which they first turn up and writes them out as a template.
class Template {
public:
    // `note` tells two uses of the same English text apart; `remark` tells the translator where the text comes from.
    void add(const std::string& text, const std::string& note, const std::string& remark) {
        if (text.empty()) return;
        // Emplacing changes nothing when this pair of note and text is known; `place` then leads
        // to the older entry, which just gains another remark. The same text under another note
        // becomes an entry of its own.
        const auto [place, isNew] = places_.emplace(std::pair(note, text), entries_.size());
        if (isNew) entries_.push_back({text, note, {}});
        std::vector<std::string>& remarks = entries_[place->second].remarks;
        if (std::find(remarks.begin(), remarks.end(), remark) == remarks.end()) remarks.push_back(remark);
    }
    std::string text() const {
        // The entry with the empty msgid is gettext's header, which is why add must refuse empty
        // texts.
        std::string lines =
            "msgid \"\"\nmsgstr \"\"\n\"Content-Type: text/plain; charset=UTF-8\\n\"\n"
            "\"Content-Transfer-Encoding: 8bit\\n\"\n";
        for (const Entry& entry : entries_) {
            lines += '\n';
            for (const std::string& remark : entry.remarks) lines += "#. " + remark + '\n';
            if (!entry.note.empty()) lines += "msgctxt " + quoted(entry.note) + '\n';
            lines += "msgid " + quoted(entry.text) + "\nmsgstr \"\"\n";
        }
        return lines;
    }

private:
    struct Entry {
        std::string text, note;
        std::vector<std::string> remarks;
    };
    // Undoes the unescaping in tokensOf: quotes and backslashes get a backslash, and a line break
    // becomes \n, so the string stays on one line of the template.
    static std::string quoted(const std::string& text) {
        std::string result = "\"";
        for (const char letter : text) {
            if (letter == '"' || letter == '\\') result += '\\';
            result += letter == '\n' ? std::string("\\n") : std::string(1, letter);
        }
        return result + '"';
    }

    std::vector<Entry> entries_;
    // The index in entries_ by note and text. It stays valid because entries are only appended.
    std::map<std::pair<std::string, std::string>, std::size_t> places_;
};

// ======== Texts in the code

struct Token {
    enum Kind { word, text, sign } kind;
    std::string value;

    // The kind matters: a string literal "(" must not pass for a parenthesis of the code.
    bool is(const char* sign) const { return kind != text && value == sign; }
};

// The code's words, texts and signs, without comments. Texts that follow each other become one.
std::vector<Token> tokensOf(const std::string& code) {
    std::vector<Token> tokens;
    const auto isWord = [](char letter) { return std::isalnum(static_cast<unsigned char>(letter)) || letter == '_'; };
    for (std::size_t i = 0; i < code.size();) {
        const char letter = code[i];
        if (code.compare(i, 2, "//") == 0) {
            i = std::min(code.find('\n', i), code.size());
        } else if (letter == '"' || letter == '\'') {
            std::string text;
            for (++i; i < code.size() && code[i] != letter; ++i) {
                if (code[i] == '\\' && ++i < code.size())
                    text += code[i] == 'n' ? '\n' : code[i];
                else
                    text += code[i];
            }
            ++i;
            // A character literal leaves a sign instead of its content, so '"' opens no text, and
            // texts on both sides of it stay apart.
            if (letter == '\'')
                tokens.push_back({Token::sign, "'"});
            else if (!tokens.empty() && tokens.back().kind == Token::text)
                tokens.back().value += text;
            else
                tokens.push_back({Token::text, text});
        } else if (isWord(letter)) {
            const std::size_t start = i;
            // Among the letters that isWord accepts, only digits come at or before '9'.
            const bool isNumber = letter <= '9';  // the ' in 1'000 begins no text
            while (i < code.size() && (isWord(code[i]) || (isNumber && code[i] == '\''))) ++i;
            tokens.push_back({Token::word, code.substr(start, i - start)});
        } else {
            if (!std::isspace(static_cast<unsigned char>(letter)))
                tokens.push_back({Token::sign, std::string(1, letter)});
            ++i;
        }
    }
    tokens.resize(tokens.size() + 8, {Token::sign, ""});  // so looking ahead never leaves the list
    return tokens;
}

using Constants = std::map<std::string, std::string>;

// Finds name = "text" and name[] = "text".
Constants constantsOf(const std::vector<Token>& tokens) {
    Constants constants;
    // In name[] = "text" the text is the fourth token after the name, hence the margin of 4.
    for (std::size_t i = 0; i + 4 < tokens.size(); ++i) {
        const std::size_t equals = tokens[i + 1].is("[") && tokens[i + 2].is("]") ? i + 3 : i + 1;
        if (tokens[i].kind == Token::word && tokens[equals].is("=") && tokens[equals + 1].kind == Token::text)
            constants[tokens[i].value] = tokens[equals + 1].value;
    }
    return constants;
}

// The arguments of a call such as Text("...", "..."): one text, or several in braces, then perhaps a note. `next` is
// the first token after the opening parenthesis.
struct Call {
    std::vector<std::string> texts;
    // Points into the token list given to readCall, which must outlive the call and stay
    // unchanged. Null when no comma follows the texts.
    const Token* note = nullptr;
};
// When the first argument is neither a text nor a brace, as in a declaration, `texts` stays empty
// and addProgram adds nothing.
Call readCall(const std::vector<Token>& tokens, std::size_t next) {
    Call call;
    if (tokens[next].kind == Token::text) {
        call.texts.push_back(tokens[next++].value);
    } else if (tokens[next].is("{")) {
        // The limit leaves room for the step past the brace and the look at the token there,
        // should the closing brace be missing.
        for (; next + 2 < tokens.size() && !tokens[next].is("}"); ++next)
            if (tokens[next].kind == Token::text) call.texts.push_back(tokens[next].value);
        ++next;
    }
    if (tokens[next].is(",")) call.note = &tokens[next + 1];
    return call;
}

void addProgram(Template& result, const fs::path& classes) {
    static const std::set<std::string> markers = {"_x", "__", "Text", "textList"};
    // Sorted by path, so the order of the entries doesn't depend on the order in which the file
    // system lists the files.
    std::map<fs::path, std::vector<Token>> files;
    Constants shared;  // of the headers
    for (const auto& entry : fs::recursive_directory_iterator(classes)) {
        const std::string ending = entry.path().extension();
        if (ending != ".cpp" && ending != ".h") continue;
        std::ifstream stream(entry.path());
        std::vector<Token>& tokens = files[entry.path()];
        tokens = tokensOf({std::istreambuf_iterator<char>(stream), {}});
        if (ending == ".h") shared.merge(constantsOf(tokens));
    }
    for (const auto& [file, tokens] : files) {
        Constants constants = constantsOf(tokens);
        // Insert keeps what is there, so a file's own constant wins over one of the same name from
        // a header.
        constants.insert(shared.begin(), shared.end());
        // Without the extension, a header and its source file give the same remark, which add then
        // lists once.
        const std::string name = fs::relative(file, classes).replace_extension();
        for (std::size_t i = 0; i + 2 < tokens.size(); ++i) {
            if (!markers.contains(tokens[i].value) || !tokens[i + 1].is("(")) continue;
            const Call call = readCall(tokens, i + 2);
            std::string note;
            if (call.note && !call.texts.empty()) {
                const bool isConstant = call.note->kind == Token::word;
                // Stopping is better than dropping the note: the text would merge with another use
                // of the same words.
                if (isConstant && !constants.contains(call.note->value))
                    throw std::runtime_error(name + ": the note of \"" + call.texts[0] + "\" is no constant text");
                note = isConstant ? constants[call.note->value] : call.note->value;
            }
            for (const std::string& text : call.texts) result.add(text, note, name);
        }
    }
}

// ======== Texts in the tables

std::string commonStart(const std::string& left, const std::string& right) {
    return left.substr(
        0, std::size_t(std::mismatch(left.begin(), left.end(), right.begin(), right.end()).first - left.begin()));
}

// Finds who says a line such as "half_come_what": the visitor in the quests table who has a line that begins the same
// way, "half_come".
class Speakers {
public:
    explicit Speakers(const std::vector<Row>& quests) {
        for (const Row& quest : quests)
            for (const std::size_t line : {8, 13, 14, 15})
                if (line < quest.size() && !quest[line].empty())
                    skins_[quest[line]] = quest[6] + (quest[7].empty() ? "" : " (" + quest[7] + ")");
    }
    std::string of(const std::string& line) const {
        std::string start, speaker;
        for (const auto& [known, skin] : skins_) {
            // The added "_" lets a name match at its very end. For "half_come_what", the known
            // line "half_come" shares "half_come_", 10 letters, and beats "half_go", which shares
            // just "half_". Without a "_" in common not even the first word agrees, and the line
            // is passed over.
            const std::string common = commonStart(line + "_", known + "_");
            if (common.find('_') == std::string::npos || common.size() <= start.size()) continue;
            start = common;
            speaker = skin;
        }
        return speaker.empty() ? "" : ", says " + speaker;
    }

private:
    std::map<std::string, std::string> skins_;
};

std::string remarkOf(const std::string& table, const Row& row, std::size_t column, const Speakers& speakers) {
    // Indexed by the column's number, so the tables that use it may list no columns beyond 2 in
    // textTables.
    static const char* const wishes[] = {"the funny line", "the clear line, after \"What?\"", "the plainest line"};
    // Rows can be shorter than the table is wide; a field that isn't there counts as empty, and
    // `behind` then leaves out its separator too.
    const auto field = [&row](std::size_t index) { return index < row.size() ? row[index] : std::string(); };
    const auto behind = [&field](const char* word, std::size_t index) {
        return field(index).empty() ? "" : word + field(index);
    };
    if (table == "items") return "decoration: " + field(1) + behind(", ", 11);
    if (table == "achievement") return "achievement " + field(0) + (column == 2 ? ", title" : ", what to do");
    if (table == "sliceOptions" || table == "cookOptions")
        return "a wish added to an order of " +
               std::string(row.back() == "Single" ? "one pizza, " : "several pizzas, ") + wishes[column];
    if (table == "dialog") return "order " + field(2) + " " + field(3) + ", " + wishes[column];
    if (table == "stories")
        return field(0) + (column == 1 ? speakers.of(field(0)) + behind("; answers: ", 2) + behind(", ", 3)
                                       : ", an answer on a button");
    // A first field of "-2" gives "kind -2", while "5" gives "day 5".
    if (table == "news")
        return "news, " + std::string(field(0).starts_with('-') ? "kind " : "day ") + field(0) + behind(", ", 4);
    // Whatever table gets here is described as a review, so a new one in textTables needs a branch
    // above.
    return "review with " + field(0) + " stars" + behind(", by ", 2);
}

void addTables(Template& result, const fs::path& folder) {
    const Speakers speakers(readTable(folder / "quests.csv"));
    for (const TextTable& table : textTables) {
        const std::vector<Row> rows = readTable(folder / (std::string(table.name) + ".csv"));
        for (std::size_t row = 1; row < rows.size(); ++row)
            for (const std::size_t column : table.columns)
                if (column < rows[row].size() && !isName(rows[row][column]))
                    result.add(rows[row][column], "", remarkOf(table.name, rows[row], column, speakers));
    }
}

}  // namespace

std::string writeTemplate(const fs::path& project) {
    Template result;
    // The program goes first, so a text found in both places without a note stands among the
    // program's texts, with the remarks of both.
    addProgram(result, project / "Classes");
    addTables(result, project / "Resources/Dialog");
    return result.text();
}
