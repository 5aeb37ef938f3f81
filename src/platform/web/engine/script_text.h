// The text that a script gives.
#pragma once

#include <wpe/webkit.h>

// Nothing where it is something else.
inline std::optional<std::string> TextOf(WebKitJavascriptResult* result) {
    JSCValue* value = webkit_javascript_result_get_js_value(result);
    if (!jsc_value_is_string(value)) return std::nullopt;
    const std::unique_ptr<char, decltype(&g_free)> text(jsc_value_to_string(value), g_free);
    return text.get();
}
