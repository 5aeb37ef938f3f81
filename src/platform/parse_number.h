// Reads a number that came as text.
#pragma once

#include <charconv>

// Nothing unless all of the text is that number, and it fits. For whole numbers a base may follow.
template <class Number>
std::optional<Number> ParseNumber(std::string_view text, auto... base) {
    Number number{};
    const char* end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, number, base...);
    return error == std::errc() && rest == end ? std::optional(number) : std::nullopt;
}
