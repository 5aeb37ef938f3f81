// The element names and words of XML scripts, in tables for both reading and writing.
#pragma once

#include "story/model/settings.h"

namespace ScriptEngine {

// The XML elements that describe one layer of the stage. The background has other elements for its motions.
struct LayerWords {
    FarType layer;
    AnchorType origin;
    const char* picture;
    const char* motion;
    const char* scale;
    const char* visibility;  // element that says how the picture appears
    const char* delay;
    const char* duration;
    std::string_view changeClass;  // the layer's name in the element TEXT_CHANGE_CLASS
};
#define LAYER_WORDS(LAYER, ORIGIN, PICTURE, CHANGE)                                       \
    {                                                                                     \
        FarType::LAYER, AnchorType::ORIGIN, PICTURE, PICTURE "_MOTION", PICTURE "_SCALE", \
            PICTURE "_VISIBILITY", PICTURE "_WARMUP", PICTURE "_TIME", CHANGE             \
    }
// BACK and FRONT are the objects behind the characters and in front of them.
inline constexpr LayerWords BACKGROUND_WORDS LAYER_WORDS(BACKGROUND, CENTER, "TEXT_BACKIMG", "BG_IMG");
inline constexpr LayerWords BACK_WORDS LAYER_WORDS(BACK, CENTER, "TEXT_ACCESSORY_1", "ACCESSORY1");
inline constexpr LayerWords FRONT_WORDS LAYER_WORDS(FRONT, CENTER, "TEXT_ACCESSORY_2", "ACCESSORY2");
inline constexpr LayerWords FRONT_NEAR_WORDS LAYER_WORDS(FRONT_NEAR, CENTER, "TEXT_ACCESSORY_3", "");
inline constexpr LayerWords LEFT_WORDS LAYER_WORDS(BASE_L, LEFT, "TEXT_CHARIMGL", "CHARA_LEFT");
inline constexpr LayerWords RIGHT_WORDS LAYER_WORDS(BASE_R, RIGHT, "TEXT_CHARIMGR", "CHARA_RIGHT");
#undef LAYER_WORDS

// A word for the direction of a scrolling background. An unknown word means no scrolling, like "C-C".
struct ScrollWord {
    std::string_view word;
    AnchorType origin;
    AnchorType destination;
    float widthScale;  // the picture's size as a share of the stage's; see ActFix
    float heightScale;
};
inline constexpr std::array SCROLL_WORDS{
    ScrollWord{"L-R", AnchorType::MORE_RIGHT, AnchorType::MORE_LEFT, 2, 0},
    ScrollWord{"R-L", AnchorType::MORE_LEFT, AnchorType::MORE_RIGHT, 2, 0},
    ScrollWord{"T-B", AnchorType::MORE_BOTTOM, AnchorType::MORE_TOP, 0, 2},
    ScrollWord{"B-T", AnchorType::MORE_TOP, AnchorType::MORE_BOTTOM, 0, 2},
    ScrollWord{"C-C", AnchorType::CENTER, AnchorType::CENTER, 0, 0},
};

// A word for the speed at which a layer alternates between two pictures, for example to blink.
struct PictureChangeSpeed {
    std::string_view word;
    // Frames for which the first and the second picture are shown.
    int mainFrame;
    int subFrame;
};
inline constexpr std::array PICTURE_CHANGE_SPEEDS{
    PictureChangeSpeed{"FAST", 5, 5},           PictureChangeSpeed{"MIDDLE", 15, 15},
    PictureChangeSpeed{"SLOW", 60, 60},         PictureChangeSpeed{"BLINK_FAST", 5, 5},
    PictureChangeSpeed{"BLINK_MIDDLE", 15, 15}, PictureChangeSpeed{"BLINK_SLOW", 60, 60},
    PictureChangeSpeed{"FLASH_FAST", 45, 5},    PictureChangeSpeed{"FLASH_MIDDLE", 75, 22},
    PictureChangeSpeed{"FLASH_SLOW", 150, 60},
};

// The elements for one type of particles.
struct ParticleWords {
    ParticleType type;
    const char* picture;
    const char* layer;  // element that says whether they are behind the characters
    const char* volume;
    const char* speed;
};
inline constexpr std::array PARTICLE_WORDS{
    ParticleWords{ParticleType::DROP, "TEXT_DOWN_IMG", "TEXT_DOWN_LAYER", "TEXT_DOWN_VOLUME",
                  "TEXT_DOWN_SPEED"},
    ParticleWords{ParticleType::SMOKE, "TEXT_UP_IMG", "TEXT_UP_LAYER", "TEXT_UP_VOLUME", "TEXT_UP_SPEED"},
    ParticleWords{ParticleType::RAIN, "TEXT_EFFECT_01", "TEXT_EFFECT_02", "TEXT_EFFECT_03", "TEXT_EFFECT_04"},
    ParticleWords{ParticleType::FIRE, "TEXT_EFFECT_05", "TEXT_EFFECT_06", "TEXT_EFFECT_07", "TEXT_EFFECT_08"},
    ParticleWords{ParticleType::SPARK, "TEXT_EFFECT_09", "TEXT_EFFECT_10", "TEXT_EFFECT_11",
                  "TEXT_EFFECT_12"},
};

// The elements for an animated model on one side of the stage.
struct ModelWords {
    AnchorType origin;  // the side of the stage
    const char* model;
    const char* bodyMotion;
    const char* faceMotion;
    const char* layer;
};
inline constexpr std::array MODEL_WORDS{
    ModelWords{AnchorType::LEFT, "TEXT_EFFECT_17", "TEXT_EFFECT_18", "TEXT_EFFECT_19", "TEXT_EFFECT_20"},
    ModelWords{AnchorType::RIGHT, "TEXT_EFFECT_21", "TEXT_EFFECT_22", "TEXT_EFFECT_23", "TEXT_EFFECT_24"},
};

// A word for a screen transition before or after the text. `span` is the setting for its duration.
struct TransitionWord {
    std::string_view word;
    CameraEffectType effect;
    bool isBeforeText;
    float StorySettings::*span;
};
inline constexpr std::array TRANSITION_WORDS{
    TransitionWord{"IN", CameraEffectType::SHUTTER_IN, true, &StorySettings::shutterSpan},
    TransitionWord{"FADE_IN", CameraEffectType::FADE_IN, true, &StorySettings::fadeSpan},
    TransitionWord{"WHITE_IN", CameraEffectType::WHITE_IN, true, &StorySettings::fadeSpan},
    TransitionWord{"WINK_IN", CameraEffectType::WINK_IN, true, &StorySettings::winkSpan},
    TransitionWord{"WINK_IN_SLOWLY", CameraEffectType::WINK_IN_SLOWLY, true, &StorySettings::winkSlowlySpan},
    TransitionWord{"OUT", CameraEffectType::SHUTTER_OUT, false, &StorySettings::shutterSpan},
    TransitionWord{"FADE_OUT", CameraEffectType::FADE_OUT, false, &StorySettings::fadeSpan},
    TransitionWord{"WHITE_OUT", CameraEffectType::WHITE_OUT, false, &StorySettings::fadeSpan},
    TransitionWord{"WINK_OUT", CameraEffectType::WINK_OUT, false, &StorySettings::winkSpan},
};

// A word for a filter over the whole stage.
struct FilterWord {
    std::string_view word;
    CameraEffectType effect;
};
inline constexpr std::array FILTER_WORDS{
    FilterWord{"SEPIA", CameraEffectType::SEPIA},
    FilterWord{"MONO", CameraEffectType::GRAY},
    FilterWord{"NOISE", CameraEffectType::NOISE},
    FilterWord{"WRAP", CameraEffectType::TWIRL},
};

// The element for the sound of one channel. TEXT_VOICE contains the music, in spite of its name.
struct SoundWord {
    const char* element;
    SoundSourceType source;
};
inline constexpr std::array SOUND_WORDS{
    SoundWord{"TEXT_VOICE", SoundSourceType::BGM},
    SoundWord{"TEXT_SE", SoundSourceType::SE},
    SoundWord{"TEXT_EFFECT_13", SoundSourceType::VOICE},
};

// The elements for one choice of a question.
struct ChoiceWords {
    const char* text;
    const char* image;
    const char* particle;
    const char* point;
    const char* sheet;
    const char* nextSheet;  // element for the sheet to read after `sheet`
    const char* number;     // element for the text to continue at
};
#define CHOICE_WORDS(TEXT)                                                                              \
    ChoiceWords {                                                                                       \
        TEXT, TEXT "_IMG", TEXT "_PARTICLE_IMG", TEXT "_POINT", TEXT "_ID", TEXT "_NEXT_ID", TEXT "_NO" \
    }
inline constexpr std::array CHOICES{
    CHOICE_WORDS("SELECT_A"), CHOICE_WORDS("SELECT_B"), CHOICE_WORDS("SELECT_C"), CHOICE_WORDS("SELECT_D"),
    CHOICE_WORDS("SELECT_E"), CHOICE_WORDS("SELECT_F"), CHOICE_WORDS("SELECT_G"), CHOICE_WORDS("SELECT_H")};
#undef CHOICE_WORDS

// Separates the steps in a TEXT_TEXT.
inline constexpr std::string_view NEXT_MARK = "[NEXT]";
// The placeholder for a speaker without a name. A step that contains only this placeholder has no text.
inline constexpr std::string_view NO_NAME_PLACEHOLDER = "[31]";

// The first entry of the table whose `member` equals `value`, or null.
template <class Table, class Entry, class Value>
constexpr const Entry* FindWord(const Table& table, Value Entry::*member,
                                const std::type_identity_t<Value>& value) {
    for (const Entry& entry : table) {
        if (entry.*member == value) return &entry;
    }
    return nullptr;
}

}  // namespace ScriptEngine
