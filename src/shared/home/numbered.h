// Objects whose keys are numbers: {"12": …}.
#pragma once

#include <charconv>

#include "core/json/record.h"

// Calls `action` with each number and its value, until something doesn't fit.
template <class Action>
void ForEachNumbered(const Json::Object& from, Json::Reader& reader, Action action) {
    for (const auto& [key, value] : from) {
        int number = 0;
        const auto [end, error] = std::from_chars(key.begin(), key.end(), number);
        if (error != std::errc() || end != key.end()) return reader.Fail(key, "isn't a number");
        action(number, value);
        if (!reader.Ok()) return;
    }
}
