// Collects the units that the stage must show.
#pragma once

#include "story/model/units/current_units.h"

namespace ScriptEngine {

// Stores a unit in the matching field of `current`, for example a picture in CurrentImages, at the index of
// its layer. Ignores units that the stage doesn't show.
void UpdateCurrentUnits(const std::shared_ptr<Unit>& unit, CurrentUnits& current);

// For going back: stores only texts and still pictures in the fields of `current`.
void UpdateCurrentStills(const Unit& unit, CurrentUnits& current);

}  // namespace ScriptEngine
