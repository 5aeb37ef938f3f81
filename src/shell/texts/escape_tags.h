// What a reader has written, for a text of ours that holds it and may have tags: their brackets are plain
// text. A label that shows nothing else is plain itself (plain="true" in its layout).
#pragma once

// No tag begins with a carriage return, and none is drawn.
inline std::string EscapeTags(std::string_view words) {
    std::string text;
    for (const char letter : words) text += letter == '[' ? "[\r" : std::string(1, letter);
    return text;
}
