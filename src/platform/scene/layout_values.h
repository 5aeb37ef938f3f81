// Converts the attribute values of layout files, such as "12.5", "480 854", "0e1438", "Buttons/Left" and
// "OnTapClose".
#pragma once

#include "platform/enum_names.h"
#include "platform/parse_number.h"
#include "platform/scene/event.h"
#include "platform/scene/object.h"

namespace LayoutValues {

std::string_view Trim(std::string_view text);
// Returns the trimmed parts; an empty text has none.
std::vector<std::string_view> Split(std::string_view text, char separator);

// Finds the object at a path in a layout. "." is `from` itself. Other paths are searched among the children
// of `from`, then among those of its parent, and so on up.
Object* FindObject(Object& from, std::string_view path);

// Binds the method that a layout names: "OnTapClose", "MessagePopup.OnTapClose" or, with an argument,
// "OnTapChoice 2". Searches `from` and its parents, then the whole tree. Empty if there is no such method.
std::function<void()> FindMethod(Object& from, std::string_view text);
// Takes a name from assets/colors.xml, optionally with an opacity ("navy 60%"), or hexadecimal digits.
std::optional<Color> FindColor(std::string_view text);

template <class T>
struct Reader;

template <class T>
bool Read(std::string_view text, Object& host, T& value) {
    return Reader<T>::Read(Trim(text), host, value);
}

template <class T>
requires std::is_arithmetic_v<T>
struct Reader<T> {
    static bool Read(std::string_view text, Object&, T& value) {
        if (text.starts_with('+')) text.remove_prefix(1);
        const auto number = ParseNumber<T>(text);
        value = number.value_or(value);
        return number.has_value();
    }
};

template <>
struct Reader<bool> {
    static bool Read(std::string_view text, Object&, bool& value) {
        value = text == "true";
        return value || text == "false";
    }
};

template <>
struct Reader<std::string> {
    static bool Read(std::string_view text, Object&, std::string& value) {
        value = text;
        return true;
    }
};

template <>
struct Reader<Color> {
    static bool Read(std::string_view text, Object&, Color& value) {
        const std::optional<Color> color = FindColor(text);
        if (color) value = *color;
        return color.has_value();
    }
};

// Numbers with spaces between them: "480 854".
template <int Length>
struct Reader<glm::vec<Length, float>> {
    static bool Read(std::string_view text, Object& host, glm::vec<Length, float>& value) {
        const auto parts = Split(text, ' ');
        if (parts.size() > Length || parts.empty()) return false;
        for (std::size_t i = 0; i < parts.size(); ++i) {
            if (!Reader<float>::Read(parts[i], host, value[static_cast<int>(i)])) return false;
        }
        return parts.size() == Length || Length == 3;  // of three numbers, only the first is required
    }
};

template <>
struct Reader<Rect> {
    static bool Read(std::string_view text, Object& host, Rect& value) {
        glm::vec4 numbers;
        if (!Reader<glm::vec4>::Read(text, host, numbers)) return false;
        value = {numbers.x, numbers.y, numbers.z, numbers.w};
        return true;
    }
};

template <class T>
requires std::is_enum_v<T>
struct Reader<T> {
    static bool Read(std::string_view text, Object&, T& value) {
        const auto found = EnumValue<T>(text);
        if (found) value = *found;
        return found.has_value();
    }
};

template <class T>
struct Reader<std::vector<T>> {
    static bool Read(std::string_view text, Object& host, std::vector<T>& value) {
        value.clear();
        for (std::string_view part : Split(text, ',')) {
            if (!LayoutValues::Read(part, host, value.emplace_back())) return false;
        }
        return true;
    }
};

template <>
struct Reader<Ref<Object>> {
    static bool Read(std::string_view text, Object& host, Ref<Object>& value) {
        value = FindObject(host, text);
        return static_cast<bool>(value);
    }
};

template <class T>
struct Reader<Ref<T>> {
    static bool Read(std::string_view text, Object& host, Ref<T>& value) {
        const Object* object = FindObject(host, text);
        value = object ? object->Get<T>() : nullptr;
        return static_cast<bool>(value);
    }
};

template <class... Args>
struct Reader<Event<Args...>> {
    static bool Read(std::string_view text, Object& host, Event<Args...>& value) {
        auto method = FindMethod(host, text);
        if (!method) return false;
        value.Add([method = std::move(method)](Args...) { method(); });
        return true;
    }
};

template <class T>
struct Reader<std::optional<T>> {
    static bool Read(std::string_view text, Object& host, std::optional<T>& value) {
        return LayoutValues::Read(text, host, value.emplace());
    }
};

}  // namespace LayoutValues
