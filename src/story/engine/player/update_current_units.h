// Collects the units that the stage must show.
#pragma once

#include "story/model/units/current_units.h"

namespace ScriptEngine {

// Stores a unit in the field of `current` for its type and, if it has one, its layer or sound channel.
// Ignores units that the stage doesn't show.
void UpdateCurrentUnits(const std::shared_ptr<Unit>& unit, CurrentUnits& current);

// For going back: adds only texts and pictures, without animations.
void UpdateCurrentStills(const Unit& unit, CurrentUnits& current);

}  // namespace ScriptEngine
