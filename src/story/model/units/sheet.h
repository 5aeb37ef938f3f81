// A numbered part of a story. Its children are blocks.
#pragma once

#include "story/model/units/unit.h"

namespace ScriptEngine {

class Sheet : public UnitOf<Kind::Sheet, Unit> {
public:
    static constexpr std::string_view CLASS_NAME = "sheet";
    int Number = 0;
    int NextNumber = 0;  // kept for the file; the player goes on to the next number

    // Null when the object lacks its number or its units.
    static Result<std::shared_ptr<Sheet>> Parse(const boost::json::object& map);
};

}  // namespace ScriptEngine
