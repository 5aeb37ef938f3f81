// The named motions of the XML dialect: how a picture appears, grows and moves.
#pragma once

#include "story/model/units/placements.h"

namespace ScriptEngine {

struct NamedSequence {
    std::string_view name;
    std::vector<Point> passes;
    std::optional<float> span;  // in seconds; none: as long as the script says
};
using NamedSequences = std::vector<NamedSequence>;

// How a picture appears if its motion goes on while the pictures stay.
inline constexpr std::string_view VISIBLE_SOON = "VISIBLE_SOON";

const NamedSequences& Visibilities();
const NamedSequences& Scales();
const NamedSequences& Moves();

// A sequence without passes when there is no such name.
std::shared_ptr<ActColorSequence> GenerateColorSequence(std::string_view name, float span);
std::shared_ptr<ActScaleSequence> GenerateScaleSequence(std::string_view name, float span);
std::shared_ptr<ActMoveSequence> GenerateMoveSequence(std::string_view name, float span);

// The entry of a table with these passes; null when there is none.
const NamedSequence* FindSequence(const NamedSequences& table, const std::vector<Point>& passes);

}  // namespace ScriptEngine
