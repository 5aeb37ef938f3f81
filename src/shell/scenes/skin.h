// How the reader has dressed the header, the footer and the margins.
#pragma once

#include "platform/scene/geometry.h"

struct Skin {
    int number = 1;
    Color color;  // of the texts and the buttons

    std::string Background() const { return fmt::format("Common/header_footer_bg_{}", number); }
    // Of what goes on above the footer: white, or as the night where the texts are white.
    Color ColorAboveFooter() const;

    static Skin Chosen();
    static void Choose(int number, const std::string& color);  // "#0E143A"
};
