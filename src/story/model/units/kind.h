// The class of a unit as a number. It is faster than dynamic_cast, and the stage needs it in every frame.
#pragma once

namespace ScriptEngine {

// Ordered so that each class is next to the classes derived from it.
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
    ArticleAlarm,
    ArticlePlayer,
    ActJump,
    ActEffect,
    ActFar,
    ActSound,
    ActParticles,
    ActTextColor,
    ActTextMotion,
    ActTextBalloon,
    ActSleep,
    ActPlayerOrder,
    ActFix,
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

// The base of unit classes that have a kind of their own. `KIND` is that kind, `LAST` the last kind among the
// classes that are derived from the class.
template <Kind KIND, class Base, Kind LAST = KIND>
class UnitOf : public Base {
public:
    static constexpr KindRange KINDS{KIND, LAST};  // this class and all derived from it

protected:
    UnitOf() : Base(KIND) {}
    explicit UnitOf(Kind kind) : Base(kind) {}
};

}  // namespace ScriptEngine
