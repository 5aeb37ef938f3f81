// The layout "Panel/Tutorial/OfferedTitle": a title that a new reader may begin with.
#pragma once

#include "platform/scene/object.h"

namespace OfferedTitle {

// One of the catalogue. `panel` hears of the taps: on what the title is about, and on its first story.
void Show(const Object& card, int titleId, const std::string& caption, Component& panel,
          std::function<void()> guide, std::function<void()> prologue);

// The server's page about the title.
void OpenGuide(int titleId);

}  // namespace OfferedTitle
