// A numbered part of a story. Its children are blocks.
#pragma once

#include "story/model/units/unit.h"

namespace ScriptEngine {

class Sheet : public UnitOf<Kind::Sheet, Unit> {
public:
    static constexpr std::string_view CLASS_NAME = "sheet";
    int Number = 0;
    int NextNumber = 0;  // only kept for saving; the player continues with the next higher number

    // Returns null if the sheet has no number or no units.
    static Result<std::shared_ptr<Sheet>> Parse(const boost::json::object& map);
};

}  // namespace ScriptEngine
