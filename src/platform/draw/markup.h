// Reads the tags in texts: colours such as "[0e1438]" or "[CE5296FF]", "[-]" for the previous colour, and
// "[b]", "[u]", "[s]" for bold, underlined or struck-through text up to "[/b]", "[/u]", "[/s]". Other
// brackets are plain text. Tabs become spaces, and carriage returns are removed.
#pragma once

#include "platform/scene/geometry.h"

struct TextLook {
    Color color;
    bool isBold = false, isUnderlined = false, isStrikethrough = false;
    bool operator==(const TextLook&) const = default;
};

struct MarkedText {
    struct Part {
        std::size_t end = 0;  // index after its last byte; it begins at the end of the previous part
        TextLook look;
    };
    std::string text;  // without the tags
    std::vector<Part> parts;
};

// `isBold`: the style outside of tags. `isPlain`: shows tags like other text.
MarkedText ReadMarkup(std::string_view text, bool isBold, bool isPlain = false);
