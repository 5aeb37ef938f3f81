// The named animations in XML scripts: how a picture appears, grows and moves.
#pragma once

#include "story/model/units/placements.h"

namespace ScriptEngine {

struct NamedSequence {
    std::string_view name;
    std::vector<Point> keyFrames;
    std::optional<float> span;  // seconds; none if the script sets it
};
using NamedSequences = std::vector<NamedSequence>;

// A quick fade-in. It continues if the next step shows the same picture, instead of restarting.
inline constexpr std::string_view VISIBLE_SOON = "VISIBLE_SOON";

const NamedSequences& VisibilitySequences();
const NamedSequences& ScaleSequences();
const NamedSequences& MoveSequences();

// Create the animation with this name. If the name is unknown, it has no key frames.
std::shared_ptr<ActColorSequence> GenerateColorSequence(std::string_view name, float span);
std::shared_ptr<ActScaleSequence> GenerateScaleSequence(std::string_view name, float span);
std::shared_ptr<ActMoveSequence> GenerateMoveSequence(std::string_view name, float span);

// The entry of `table` with these key frames, or null.
const NamedSequence* FindSequence(const NamedSequences& table, const std::vector<Point>& passes);

}  // namespace ScriptEngine
