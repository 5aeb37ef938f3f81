// The text that a script gives.
#pragma once

#include <jsc/jsc.h>

// Nothing where it is something else.
inline std::optional<std::string> TextOf(JSCValue* value) {
    if (!jsc_value_is_string(value)) return std::nullopt;
    const std::unique_ptr<char, decltype(&g_free)> text(jsc_value_to_string(value), g_free);
    return text.get();
}
