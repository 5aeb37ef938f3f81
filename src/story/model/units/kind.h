// The class of a unit as a number. It is faster than dynamic_cast, and the stage needs it in every frame.
#pragma once

namespace ScriptEngine {

// The classes of units. Each is next to the classes derived from it.
enum class Kind : std::uint8_t {
    Sheet,
    ArticleCamera,
    ArticleChoice,
    ArticleSelector,
    ArticleText,
    ArticleImage,
    ArticleSound,
    ArticleMovie,
    ArticlePrefab,
    ArticleAnimation,
    ArticleLive2D,
    ArticleBlock,
    ArticlePiece,
    ArticleAlarm,   // a message to the app
    ArticlePlayer,  // continues without a tap
    ActJump,
    ActEffect,
    ActFar,  // in front of the characters, or behind them
    ActSound,
    ActParticles,
    ActTextColor,
    ActTextMotion,
    ActTextBalloon,
    ActSleep,
    ActPlayerOrder,
    ActFix,  // places a picture
    ActMove,
    ActShake,
    ActSwap,
    ActMoveBezier,
    ActMoveSequence,
    ActColorSequence,
    ActScaleSequence,
    ActRotationSequence,
};

// The kinds of a class and of all classes derived from it.
struct KindRange {
    Kind first;
    Kind last;

    constexpr bool Contains(Kind kind) const { return first <= kind && kind <= last; }
};

// The base of each unit class that has its own value of Kind. `KIND` is this value. `LAST` is the last value
// of the classes derived from it, or `KIND` if there are none.
template <Kind KIND, class Base, Kind LAST = KIND>
class UnitOf : public Base {
public:
    static constexpr KindRange KINDS{KIND, LAST};

protected:
    UnitOf() : Base(KIND) {}
    explicit UnitOf(Kind kind) : Base(kind) {}
};

}  // namespace ScriptEngine
