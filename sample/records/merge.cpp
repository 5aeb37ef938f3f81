/*
 * Walks `from` key by key and recurses where both sides hold objects, so nested fields of both
 * survive; joined lists keep duplicates, and a list that meets an object replaces it.
 */
#include "sample/records/merge.h"

namespace Sample {

void Merge(const Json::Object& from, Json::Object& into) {
    for (const auto& [key, value] : from) {
        Json::Value& there = into[key];
        if (value.is_object() && there.is_object())
            Merge(value.get_object(), there.get_object());
        else if (value.is_array() && there.is_array())
            there.get_array().insert(there.get_array().end(), value.get_array().begin(),
                                     value.get_array().end());
        else
            there = value;
    }
}

}  // namespace Sample
