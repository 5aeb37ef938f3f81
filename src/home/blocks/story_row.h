// A card in a list of stories: its texts and the room that they need.
#pragma once

#include "home/blocks/row_buttons.h"
#include "platform/ui/ui.h"

void FillTexts(const Object& row, const MGstoryDto& story);
// On the button that sells the story.
void FillSale(const Object& button, const RowButton& offer);
// Both buttons, side by side, once they have their labels.
void PlaceButtons(const Object& row);
