// Acts that place a picture on the stage, and move, scale, turn, colour, shake or swap it. CLASS_NAME is the
// value of "act" in JSON.
#pragma once

#include "story/model/units/acts.h"
#include "story/model/units/point.h"

namespace ScriptEngine {

// Places a picture on a layer of the stage.
class ActFix : public UnitOf<Kind::ActFix, Act, Kind::ActRotationSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "fix";
    FarType Far = FarType::BASE_C;
    AnchorType Origin = AnchorType::CENTER;
    // The picture's size as a share of the stage's. If one of them is 0, the picture keeps its aspect ratio.
    // If both are 0, the picture keeps its own size.
    float WidthScale = 0;
    float HeightScale = 0;

    ActFix() = default;

    std::shared_ptr<ActFix> CloneShallow() const;  // copies only the placement
    // Copies the picture's layer, position and size from `fix`.
    void AssignFix(const ActFix& fix);

protected:
    using UnitOf::UnitOf;
};

// Moves the picture from the position `Origin` to `Destination`.
class ActMove : public UnitOf<Kind::ActMove, ActFix> {
public:
    static constexpr std::string_view CLASS_NAME = "move";
    AnchorType Destination = AnchorType::CENTER;
};

class ActShake : public UnitOf<Kind::ActShake, ActFix> {
public:
    static constexpr std::string_view CLASS_NAME = "shake";
    DirectionType Direction = DirectionType::DEFAULT;

    ActShake() = default;
    // Shakes the picture horizontally, at the position in `fix`.
    explicit ActShake(const ActFix& fix);
};

// Shows the picture and a second one by turns, each for its number of frames.
class ActSwap : public UnitOf<Kind::ActSwap, ActFix> {
public:
    static constexpr std::string_view CLASS_NAME = "swap";
    OptionalText SubName;
    int MainFrame = 0;
    int SubFrame = 0;

    ActSwap() = default;
    ActSwap(const ActFix& fix, OptionalText subName, int mainFrame, int subFrame);

    // True if both acts alternate with the same second picture at the same speed.
    bool EqualsShallowly(const Unit* unit) const override;
};

// An animation that runs through its key frames, `Passes`, in `Span` seconds. ActMoveBezier uses both in
// another way.
class ActSequence : public ActFix {
public:
    static constexpr KindRange KINDS{Kind::ActMoveBezier, Kind::ActRotationSequence};
    float Span = 0;
    std::vector<Point> Passes;

    void Add(const Point& point) { Passes.push_back(point); }
    // The average over all key frames, counting only the largest of x, y and z in each.
    float Average() const;

protected:
    using ActFix::ActFix;
};

// Moves the picture along Bézier curves. Each curve has four of the points in `Passes`, and takes `Span`
// seconds.
class ActMoveBezier : public UnitOf<Kind::ActMoveBezier, ActSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "move_bezier";
};

// Moves the picture. The key frames are distances from its position, in stage widths and heights.
class ActMoveSequence : public UnitOf<Kind::ActMoveSequence, ActSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "move_sequence";
};

// Colours the picture. The key frames are colours with alpha.
class ActColorSequence : public UnitOf<Kind::ActColorSequence, ActSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "color_sequence";
};

// Scales the picture. The key frames are factors for its width and height.
class ActScaleSequence : public UnitOf<Kind::ActScaleSequence, ActSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "scale_sequence";
};

// Turns the picture. The key frames are angles in degrees.
class ActRotationSequence : public UnitOf<Kind::ActRotationSequence, ActSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "rotation_sequence";
};

}  // namespace ScriptEngine
