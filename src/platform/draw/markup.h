// Tags in texts: colours "[0e1438]", "[CE5296FF]" and "[-]" (back to the one before), "[b]", "[u]", "[s]" and
// their ends "[/b]", "[/u]", "[/s]". Other brackets are plain text. Tabs become spaces;
// carriage returns, which no font has, are left out.
#pragma once

#include "platform/scene/geometry.h"

struct TextLook {
    Color color;
    bool isBold = false, isUnderlined = false, isStruck = false;
    bool operator==(const TextLook&) const = default;
};

struct MarkedText {
    struct Part {
        std::size_t end = 0;  // the part goes from the end of the one before to here
        TextLook look;
    };
    std::string text;  // without the tags
    std::vector<Part> parts;
};

// In a plain text tags are letters, too.
MarkedText ReadMarkup(std::string_view text, bool isBold, bool isPlain = false);
