// Objects that several files, or several features, tell together.
#pragma once

#include "core/json/json.h"

namespace Sample {

// Objects are merged, lists joined; any other value takes the place of the one before.
void Merge(const Json::Object& from, Json::Object& into);

using Keys = std::vector<std::string_view>;  // the keys that lead to a value
// Told of a value that would wipe what is there.
using Clash = std::function<void(const Keys& keys, const Json::Value& there)>;
// The same for files that people write: what clashes is left out.
void Join(const Json::Object& from, Json::Object& into, const Clash& clash);

std::string_view KindOf(const Json::Value& value);  // "a list, between [ and ]"

}  // namespace Sample
