// JSON objects whose keys are numbers: {"12": …}.
#pragma once

#include "core/json/record.h"
#include "platform/parse_number.h"

// Calls `action` with each number and its value. Stops at the first invalid key or value.
template <class Action>
void ForEachNumericKey(const Json::Object& from, Json::Reader& reader, Action action) {
    for (const auto& [key, value] : from) {
        const auto number = ParseNumber<int>(key);
        if (!number) return reader.SetError(key, "isn't a number");
        action(*number, value);
        if (!reader.Ok()) return;
    }
}
