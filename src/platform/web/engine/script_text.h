// Converts the result of a script to text.
#pragma once

#include <jsc/jsc.h>

inline std::optional<std::string> TextOf(JSCValue* value) {
    if (!jsc_value_is_string(value)) return std::nullopt;
    const std::unique_ptr<char, decltype(&g_free)> text(jsc_value_to_string(value), g_free);
    return text.get();
}
