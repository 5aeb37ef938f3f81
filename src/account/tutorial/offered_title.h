// Shows a title that a new reader can start with (layout "Panel/Tutorial/OfferedTitle").
#pragma once

#include "platform/scene/object.h"

namespace OfferedTitle {

// Fills the card with a title of the catalogue. `guide` runs when the reader taps the button for details,
// `prologue` when they tap the button for the free first story. Neither runs after `panel` has been deleted.
void Show(const Object& card, int titleId, const std::string& caption, Component& panel,
          std::function<void()> guide, std::function<void()> prologue);

// Opens the server's page about the title.
void OpenGuide(int titleId);

}  // namespace OfferedTitle
