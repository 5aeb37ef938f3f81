// Makes brackets in a reader's own words plain text, so that a label doesn't read them as tags. For a label
// that shows only such words, set plain="true" in its layout instead.
#pragma once

// A carriage return after a bracket prevents a tag, and isn't drawn.
inline std::string EscapeTags(std::string_view words) {
    std::string text;
    for (const char letter : words) text += letter == '[' ? "[\r" : std::string(1, letter);
    return text;
}
