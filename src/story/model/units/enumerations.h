// The enumerations of story scripts. Files name their values, so a value's name is part of the format.
#pragma once

namespace ScriptEngine {

// The names of an enumeration whose values count up from 0.
class EnumNames {
public:
    // Takes the list as it stands in the source: "BACK, FRONT".
    explicit constexpr EnumNames(std::string_view list) {
        while (!list.empty()) {
            const std::size_t end = std::min(list.find(','), list.size());
            names_[count_++] = list.substr(0, end);
            list.remove_prefix(std::min(list.find_first_not_of(", ", end), list.size()));
        }
    }

    constexpr std::string_view operator[](std::size_t value) const {
        return value < count_ ? names_[value] : std::string_view();
    }

    // 0 when no value has that name.
    constexpr std::size_t Find(std::string_view name) const {
        for (std::size_t value = 0; value < count_; ++value) {
            if (names_[value] == name) return value;
        }
        return 0;
    }

private:
    std::array<std::string_view, 16> names_{};
    std::size_t count_ = 0;
};

template <class Enum>
inline constexpr EnumNames ENUM_NAMES{""};

#define SCRIPT_ENUMERATION(NAME, ...)             \
    enum class NAME { __VA_ARGS__ };              \
    template <>                                   \
    inline constexpr EnumNames ENUM_NAMES<NAME> { \
#__VA_ARGS__                              \
    }

template <class Enum>
constexpr std::string_view EnumName(Enum value) {
    return ENUM_NAMES<Enum>[static_cast<std::size_t>(value)];
}

// The value of exactly that name, else the value 0.
template <class Enum>
constexpr Enum EnumParse(std::string_view name) {
    return static_cast<Enum>(ENUM_NAMES<Enum>.Find(name));
}

// The same in any letter case.
template <class Enum>
Enum String2Enum(std::string name) {
    for (char& letter : name) {
        if (letter >= 'a' && letter <= 'z') letter -= 'a' - 'A';
    }
    return EnumParse<Enum>(name);
}

// The stage layers, back to front.
SCRIPT_ENUMERATION(FarType, TEMPORARY, BACKGROUND, BACK_FAR, BACK, BASE_R, BASE_L, BASE_C, FRONT, FRONT_NEAR,
                   PARTICLES);
SCRIPT_ENUMERATION(TinyFarType, BACK, FRONT);
SCRIPT_ENUMERATION(AnchorType, MORE_RIGHT, RIGHT, LEFT, MORE_LEFT, CENTER, MORE_TOP, TOP, BOTTOM,
                   MORE_BOTTOM);
SCRIPT_ENUMERATION(DirectionType, DEFAULT, HORIZONTAL, VERTICAL);
SCRIPT_ENUMERATION(SwitchType, DEFAULT, END);
SCRIPT_ENUMERATION(CameraEffectType, NONE, FLASH, SHUTTER_IN, SHUTTER_OUT, FADE_IN, FADE_OUT, WHITE_IN,
                   WHITE_OUT, WINK_IN, WINK_IN_SLOWLY, WINK_OUT, TWIRL, NOISE, SEPIA, GRAY);
SCRIPT_ENUMERATION(DeviceEffectType, NONE, VIBRATION);
SCRIPT_ENUMERATION(SoundSourceType, BGM, SE, VOICE);
SCRIPT_ENUMERATION(SoundEffectType, NONE, FADE_IN, FADE_OUT, FADE_CROSS);
SCRIPT_ENUMERATION(ParticleType, NONE, DROP, SMOKE, RAIN, FIRE, SPARK, FOG);
SCRIPT_ENUMERATION(TextEffectType, NONE, BIG, VIBRATION);
SCRIPT_ENUMERATION(BalloonOrientationType, NONE, LEFT, CENTER, RIGHT, SELF);
SCRIPT_ENUMERATION(PlayerOrderType, NONE, NEXT);
// Which view shows a selector.
SCRIPT_ENUMERATION(SelectorStyleType, DEFAULT, WITH_CONFIRM, IMAGE, ANIMATION);

}  // namespace ScriptEngine
