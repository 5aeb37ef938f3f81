// Makes a popup or card higher or lower, and keeps the distances of its contents from the edges.
#pragma once

#include "platform/ui/label.h"
#include "platform/ui/texture.h"

// Changes the height by `units`. Children at `boundary` or above it move with the upper edge, the others with
// the lower edge. `centered` stays in the middle between the two.
void GrowSheet(Object& sheet, float boundary, float units, const Object* centered = nullptr);

// Fits a picture's height to its proportions, and the card around it to the picture. The lists around the
// card make room for it.
void GrowToPicture(Texture& texture);

struct SheetLimits {  // units
    float maxHeight = std::numeric_limits<float>::infinity();
    // The label's least height, for labels that show one text after the other: for a shorter text, the sheet
    // gets lower again.
    float minLabelHeight = 0;
};

// Makes the sheet higher if the label's text doesn't fit. Returns false if it still doesn't fit at the
// greatest height.
bool GrowWithText(Object& sheet, Label& label, SheetLimits limits = {});
