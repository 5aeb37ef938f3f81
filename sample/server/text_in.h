// Returns a text from the user's state or a call's fields; empty if it is missing.
#pragma once

#include "core/json/json.h"

namespace Sample {

inline std::string TextIn(const Json::Object& members, std::string_view name) {
    const Json::Value* text = members.if_contains(name);
    return text ? Json::TextOf(*text) : "";
}

}  // namespace Sample
