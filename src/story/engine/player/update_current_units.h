// Collects the units that the stage must show.
#pragma once

#include "story/model/units/current_units.h"

namespace ScriptEngine {

// Adds a unit to `current`, where it replaces the previous unit of its type. Ignores units that the stage
// doesn't show.
void UpdateCurrentUnits(const std::shared_ptr<Unit>& unit, CurrentUnits& current);

// For going back: adds only texts and pictures, without animations.
void UpdateCurrentStills(const Unit& unit, CurrentUnits& current);

}  // namespace ScriptEngine
