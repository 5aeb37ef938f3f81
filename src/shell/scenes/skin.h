// The design that the reader has chosen for the header, the footer and the margins.
#pragma once

#include "platform/scene/geometry.h"

struct Skin {
    int number = 1;
    Color color;  // colour of texts and buttons

    std::string Background() const { return fmt::format("Common/header_footer_bg_{}", number); }
    // Background colour above the footer: white, or dark blue if the skin's texts are light.
    Color ColorAboveFooter() const;

    static Skin Chosen();
    // `color` is a text: "#0E143A".
    static void Choose(int number, const std::string& color);
};
