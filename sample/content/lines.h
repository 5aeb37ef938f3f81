// Where the parts of a JSON text stand, and what keeps a text from being JSON, in an author's words.
#pragma once

namespace Sample {

// Of a member its key's line, of an element the line where it begins.
struct Lines {
    int line = 1;
    std::map<std::string, Lines, std::less<>> members;
    std::vector<Lines> elements;
};

struct LineMistake {
    int line;
    std::string what;
};

Lines ReadLines(std::string_view text, std::vector<LineMistake>& mistakes);

}  // namespace Sample
