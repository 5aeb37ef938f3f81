// Shows a title that a new reader can start with (layout "Panel/Tutorial/OfferedTitle").
#pragma once

#include "platform/scene/object.h"

namespace OfferedTitle {

// The catalogue must have the title. `guide` runs for a tap on the title's description, `prologue` for one on
// its first story, both as long as `panel` exists.
void Show(const Object& card, int titleId, const std::string& caption, Component& panel,
          std::function<void()> guide, std::function<void()> prologue);

// Opens the server's page about the title.
void OpenGuide(int titleId);

}  // namespace OfferedTitle
