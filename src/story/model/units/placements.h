// The acts that place a picture on the stage, and move, scale, turn, colour, shake or swap it.
#pragma once

#include "story/model/units/acts.h"
#include "story/model/units/point.h"

namespace ScriptEngine {

class ActFix : public UnitOf<Kind::ActFix, Act, Kind::ActRotationSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "fix";
    FarType Far = FarType::BASE_C;
    AnchorType Origin = AnchorType::CENTER;
    // Parts of the stage's width and height; with one of them 0 the picture keeps its shape, with both its
    // size.
    float WidthScale = 0;
    float HeightScale = 0;

    ActFix() = default;

    std::shared_ptr<ActFix> CloneShallow() const;
    // Takes over where the other act places its picture.
    void AssignFix(const ActFix& fix);

protected:
    using UnitOf::UnitOf;
};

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
    // Shakes sideways where `fix` places the picture.
    explicit ActShake(const ActFix& fix);
};

// Shows the picture and a second one in turns, each for its number of frames.
class ActSwap : public UnitOf<Kind::ActSwap, ActFix> {
public:
    static constexpr std::string_view CLASS_NAME = "swap";
    OptionalText SubName;
    int MainFrame = 0;
    int SubFrame = 0;

    ActSwap() = default;
    ActSwap(const ActFix& fix, OptionalText subName, int mainFrame, int subFrame);

    bool EqualsShallowly(const Unit* unit) const override;
};

// Runs through its passes in `Span` seconds.
class ActSequence : public ActFix {
public:
    static constexpr KindRange KINDS{Kind::ActMoveBezier, Kind::ActRotationSequence};
    float Span = 0;
    std::vector<Point> Passes;

    void Add(const Point& point) { Passes.push_back(point); }
    // The mean of each pass's largest value of x, y and z.
    float Average() const;

protected:
    using ActFix::ActFix;
};

class ActMoveBezier : public UnitOf<Kind::ActMoveBezier, ActSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "move_bezier";
};

class ActMoveSequence : public UnitOf<Kind::ActMoveSequence, ActSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "move_sequence";
};

class ActColorSequence : public UnitOf<Kind::ActColorSequence, ActSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "color_sequence";
};

class ActScaleSequence : public UnitOf<Kind::ActScaleSequence, ActSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "scale_sequence";
};

class ActRotationSequence : public UnitOf<Kind::ActRotationSequence, ActSequence> {
public:
    static constexpr std::string_view CLASS_NAME = "rotation_sequence";
};

}  // namespace ScriptEngine
