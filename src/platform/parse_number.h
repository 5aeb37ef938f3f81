// Converts text to a number.
#pragma once

#include <charconv>

// Returns the number, or nothing if the text contains anything else or the number doesn't fit the type. For
// integers, a base may follow.
template <class Number>
std::optional<Number> ParseNumber(std::string_view text, auto... base) {
    Number number{};
    const char* end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, number, base...);
    return error == std::errc() && rest == end ? std::optional(number) : std::nullopt;
}
