// Tells the units of a story apart without asking the compiler's type information, which the stage does per
// frame.
#pragma once

namespace ScriptEngine {

// Ordered so that a class and all that derive from it stand side by side.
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

struct KindRange {
    Kind first;
    Kind last;

    constexpr bool Contains(Kind kind) const { return first <= kind && kind <= last; }
};

// Gives the class below `Base` its kind; `LAST` is the last kind that derives from it in turn.
template <Kind KIND, class Base, Kind LAST = KIND>
class UnitOf : public Base {
public:
    static constexpr KindRange KINDS{KIND, LAST};

protected:
    UnitOf() : Base(KIND) {}
    explicit UnitOf(Kind kind) : Base(kind) {}
};

}  // namespace ScriptEngine
