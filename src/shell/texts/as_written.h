// What a reader has written, for a text whose brackets may be tags: theirs are plain text, whatever they hold.
#pragma once

// No tag begins with a carriage return, and none is drawn.
inline std::string AsWritten(std::string_view words) {
    std::string text;
    for (const char letter : words) text += letter == '[' ? "[\r" : std::string(1, letter);
    return text;
}
