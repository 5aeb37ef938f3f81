// Gathers the units that the stage must show.
#pragma once

#include "story/model/units/current_units.h"

namespace ScriptEngine {

// Puts a unit in its place among the current ones, where it takes over from the one before. Units that are
// for the player itself, or for nobody, are passed over.
void UpdateCurrentUnits(const std::shared_ptr<Unit>& unit, CurrentUnits& current);

// The same on the way back: only texts and pictures count, and the pictures stand still.
void UpdateCurrentStills(const Unit& unit, CurrentUnits& current);

}  // namespace ScriptEngine
