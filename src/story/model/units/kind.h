// The class of a unit as a number. It is faster than dynamic_cast, and the stage needs it in every frame.
#pragma once

namespace ScriptEngine {

// The classes of units. Each is next to the classes derived from it.
enum class Kind : std::uint8_t {
    Sheet,            // a part of the story
    ArticleCamera,    // effects on the whole stage
    ArticleChoice,    // an answer of a question
    ArticleSelector,  // a question
    ArticleText,
    ArticleImage,
    ArticleSound,
    ArticleMovie,
    ArticlePrefab,  // one of the app's layouts
    ArticleAnimation,
    ArticleLive2D,  // an animated model
    ArticleBlock,   // a group of steps
    ArticlePiece,   // a step of the story
    ArticleAlarm,   // a message to the app
    ArticlePlayer,  // continues the story without a tap
    ActJump,        // goes to another step
    ActEffect,      // transition, flash, filter or vibration
    ActFar,         // puts an article behind the characters or in front of them
    ActSound,       // channel and fade of a sound
    ActParticles,
    ActTextColor,
    ActTextMotion,   // large letters, or a text box that shakes
    ActTextBalloon,  // direction of a speech balloon
    ActSleep,        // a pause
    ActPlayerOrder,  // continues the story without a tap
    ActFix,          // places a picture
    ActMove,
    ActShake,
    ActSwap,  // alternates between two pictures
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
    static constexpr KindRange KINDS{KIND, LAST};  // this class and all derived from it

protected:
    UnitOf() : Base(KIND) {}
    explicit UnitOf(Kind kind) : Base(kind) {}
};

}  // namespace ScriptEngine
