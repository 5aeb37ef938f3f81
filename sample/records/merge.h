// Objects that several files, or several features, tell together.
#pragma once

#include "core/json/json.h"

namespace Sample {

// Objects are merged, lists joined; any other value takes the place of the one before.
void Merge(const Json::Object& from, Json::Object& into);

}  // namespace Sample
