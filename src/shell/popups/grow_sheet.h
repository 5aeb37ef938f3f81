// Makes a popup or card (the sheet) taller or shorter, and keeps the distances of its contents from the
// edges.
#pragma once

#include "platform/ui/label.h"
#include "platform/ui/texture.h"

// Children at the y position `boundary` or above it move with the upper edge, all others with the lower edge.
// `centered` stays in the middle between both groups.
void GrowSheet(Object& sheet, float boundary, float units, const Object* centered = nullptr);

// Fits a picture's height to its proportions, and the card around it to the picture. The lists around the
// card make room for it.
void GrowToPicture(Texture& texture);

struct HeightLimits {  // heights of the popup and its text, in units
    float maxHeight = std::numeric_limits<float>::infinity();
    // Set this for a label whose text changes: for a shorter text, the popup then also becomes shorter again.
    float minLabelHeight = 0;
};

// Returns false if the text doesn't fit even at the greatest height.
bool GrowWithText(Object& sheet, Label& label, HeightLimits limits = {});
