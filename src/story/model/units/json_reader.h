// Reads the children of a unit.
#pragma once

#include "story/model/units/unit.h"

namespace ScriptEngine {

// Adds the units of the list to `parent`. What is no unit is passed over.
std::optional<Failure> RetrieveUnits(const boost::json::array& list, Unit& parent);

}  // namespace ScriptEngine
