// The enumerations of story scripts. Their names are part of the file format.
#pragma once

#include "platform/enum_names.h"

namespace ScriptEngine {

// Returns the enum value with exactly this name. If there is none, returns the enum value 0.
template <class Enum>
Enum EnumParse(std::string_view name) {
    return EnumValue<Enum>(name).value_or(Enum{});
}

// Returns the enum value with this name, in upper or lower case. If there is none, returns the enum value 0.
template <class Enum>
Enum String2Enum(std::string name) {
    for (char& letter : name) {
        if (letter >= 'a' && letter <= 'z') letter -= 'a' - 'A';
    }
    return EnumParse<Enum>(name);
}

// The layers of the stage, from back to front. TEMPORARY has the picture that is shown while a story loads.
// BASE_R, BASE_L and BASE_C have the characters. These layers only say who is in front: the side is in
// ActFix::Origin.
BOOST_DEFINE_ENUM_CLASS(FarType, TEMPORARY, BACKGROUND, BACK_FAR, BACK, BASE_R, BASE_L, BASE_C, FRONT,
                        FRONT_NEAR, PARTICLES)
// Whether an effect is behind the characters or in front of them.
BOOST_DEFINE_ENUM_CLASS(TinyFarType, BACK, FRONT)
// Positions on the stage. MORE_LEFT is its left edge; LEFT is halfway between the centre and that edge.
BOOST_DEFINE_ENUM_CLASS(AnchorType, MORE_RIGHT, RIGHT, LEFT, MORE_LEFT, CENTER, MORE_TOP, TOP, BOTTOM,
                        MORE_BOTTOM)
// The direction in which a picture shakes. DEFAULT: it doesn't move.
BOOST_DEFINE_ENUM_CLASS(DirectionType, DEFAULT, HORIZONTAL, VERTICAL)
// Where an ActJump leads. DEFAULT: to its ToSheet and ToLabel. END: to the sheet after the current one.
BOOST_DEFINE_ENUM_CLASS(SwitchType, DEFAULT, END)
// Effects on the whole stage. Transitions with IN show the stage, transitions with OUT cover it. WINK:
// eyelids open or close.
BOOST_DEFINE_ENUM_CLASS(CameraEffectType, NONE, FLASH, SHUTTER_IN, SHUTTER_OUT, FADE_IN, FADE_OUT, WHITE_IN,
                        WHITE_OUT, WINK_IN, WINK_IN_SLOWLY, WINK_OUT, TWIRL, NOISE, SEPIA, GRAY)
BOOST_DEFINE_ENUM_CLASS(DeviceEffectType, NONE, VIBRATION)
// The channels for sounds: music, sound effects, voices.
BOOST_DEFINE_ENUM_CLASS(SoundSourceType, BGM, SE, VOICE)
// FADE_CROSS: the sound fades in while the other sounds of its channel fade out.
BOOST_DEFINE_ENUM_CLASS(SoundEffectType, NONE, FADE_IN, FADE_OUT, FADE_CROSS)
BOOST_DEFINE_ENUM_CLASS(ParticleType, NONE, DROP, SMOKE, RAIN, FIRE, SPARK, FOG)
BOOST_DEFINE_ENUM_CLASS(TextEffectType, NONE, BIG, VIBRATION)
// SELF: the reader speaks.
BOOST_DEFINE_ENUM_CLASS(BalloonOrientationType, NONE, LEFT, CENTER, RIGHT, SELF)
// NEXT: the story continues without a tap.
BOOST_DEFINE_ENUM_CLASS(PlayerOrderType, NONE, NEXT)
// How a question is shown. DEFAULT: as text buttons; WITH_CONFIRM: also asks whether the reader is sure;
// IMAGE: as pictures; ANIMATION: as an animated layout.
BOOST_DEFINE_ENUM_CLASS(SelectorStyleType, DEFAULT, WITH_CONFIRM, IMAGE, ANIMATION)

}  // namespace ScriptEngine
