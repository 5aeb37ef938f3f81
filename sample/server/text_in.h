// A text of the state or of a call's fields; empty where there is none.
#pragma once

#include "core/json/json.h"

namespace Sample {

inline std::string TextIn(const Json::Object& members, std::string_view name) {
    const Json::Value* text = members.if_contains(name);
    return text ? Json::TextOf(*text) : "";
}

}  // namespace Sample
