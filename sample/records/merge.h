// Merges JSON objects to which several files or features contribute.
#pragma once

#include "core/json/json.h"

namespace Sample {

// Merges objects and joins lists. Other values in `from` replace those in `into`.
void Merge(const Json::Object& from, Json::Object& into);

}  // namespace Sample
