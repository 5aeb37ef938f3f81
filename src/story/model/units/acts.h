// Acts: instructions in a story's script. Most are children of an article, such as a picture or a text, and
// change how it is shown. CLASS_NAME is an act's name in JSON. Acts that place a picture are in placements.h.
#pragma once

#include "story/model/units/enumerations.h"
#include "story/model/units/unit.h"

namespace ScriptEngine {

class Act : public Unit {
public:
    static constexpr KindRange KINDS{Kind::ActJump, Kind::ActRotationSequence};

protected:
    using Unit::Unit;
};

// Continues the story at another step.
class ActJump : public UnitOf<Kind::ActJump, Act> {
public:
    static constexpr std::string_view CLASS_NAME = "jump";
    SwitchType Switch = SwitchType::DEFAULT;
    int ToSheet = 0;       // number of a sheet; 0: the current one
    OptionalText ToLabel;  // label of a step; none: the sheet's first one

    // Copies the targets that are set in the other jump.
    void Merge(const ActJump& jump);
};

// A screen transition, a flash, a vibration of the device, or a filter, which the stage ignores.
class ActEffect : public UnitOf<Kind::ActEffect, Act> {
public:
    static constexpr std::string_view CLASS_NAME = "effect";
    CameraEffectType Camera = CameraEffectType::NONE;
    DeviceEffectType Device = DeviceEffectType::NONE;
};

// Puts an article behind the characters or in front of them. It is only read and written: the stage ignores
// it.
class ActFar : public UnitOf<Kind::ActFar, Act> {
public:
    static constexpr std::string_view CLASS_NAME = "far";
    TinyFarType Far = TinyFarType::BACK;
};

// The channel that plays a sound, and how the sound fades.
class ActSound : public UnitOf<Kind::ActSound, Act> {
public:
    static constexpr std::string_view CLASS_NAME = "sound";
    SoundSourceType Source = SoundSourceType::BGM;
    SoundEffectType Effect = SoundEffectType::NONE;
};

// Lets many small copies of a picture fall or rise over the stage.
class ActParticles : public UnitOf<Kind::ActParticles, Act> {
public:
    static constexpr std::string_view CLASS_NAME = "particles";
    ParticleType Type = ParticleType::NONE;
    float Volume = 0;  // new particles per second
    float Speed = 0;   // how fast they fall, as a factor for gravity; negative: they rise
    float Size = 0;    // factor for the size of their type
    TinyFarType Far = TinyFarType::BACK;
};

// Colours some characters of a text. Positions are counted in UTF-16 units.
class ActTextColor : public UnitOf<Kind::ActTextColor, Act> {
public:
    static constexpr std::string_view CLASS_NAME = "text_color";
    OptionalText ColorCode;  // "#ff8000"
    int From = 0;
    int To = 0;  // index of the character after the last one

    // Red, green, blue and alpha from 0 to 1. Opaque black if the code is invalid.
    glm::vec4 GetColor() const;
};

// Shows a text in large letters, or shakes the text box.
class ActTextMotion : public UnitOf<Kind::ActTextMotion, Act> {
public:
    static constexpr std::string_view CLASS_NAME = "text_motion";
    TextEffectType Effect = TextEffectType::NONE;
};

// The direction of a text's speech balloon.
class ActTextBalloon : public UnitOf<Kind::ActTextBalloon, Act> {
public:
    static constexpr std::string_view CLASS_NAME = "balloon";
    BalloonOrientationType Orientation = BalloonOrientationType::NONE;
};

// Delays the acts that follow it.
class ActSleep : public UnitOf<Kind::ActSleep, Act> {
public:
    static constexpr std::string_view CLASS_NAME = "sleep";
    float Span = 0;  // seconds
};

// An order to the code that plays the story.
class ActPlayerOrder : public UnitOf<Kind::ActPlayerOrder, Act> {
public:
    static constexpr std::string_view CLASS_NAME = "player_order";
    PlayerOrderType Order = PlayerOrderType::NONE;
};

}  // namespace ScriptEngine
