/*
 * Put does the work of both Merge and Join, going down into objects that both sides have; they
 * differ only in the callback, without which a new value simply replaces one of another kind.
 */
#include "sample/content/merge.h"

namespace Sample {
namespace {

void Put(const Json::Object& from, Json::Object& into, Keys& keys, const Clash& clash) {
    for (const auto& [key, value] : from) {
        keys.push_back(key);
        // A new key gets a null here, and a null never clashes, so it is simply filled.
        Json::Value& there = into[key];
        // Lists and objects clash only with another kind, plain values with anything that isn't
        // equal.
        const bool isOther = value.is_structured() ? KindOf(there) != KindOf(value) : there != value;
        if (clash && !there.is_null() && isOther)
            clash(keys, there);
        else if (value.is_object() && there.is_object())
            Put(value.get_object(), there.get_object(), keys, clash);
        else if (value.is_array() && there.is_array())
            there.get_array().insert(there.get_array().end(), value.get_array().begin(),
                                     value.get_array().end());
        else
            there = value;
        keys.pop_back();
    }
}

}  // namespace

void Merge(const Json::Object& from, Json::Object& into) {
    Keys keys;
    Put(from, into, keys, {});
}

void Join(const Json::Object& from, Json::Object& into, const Clash& clash) {
    Keys keys;
    Put(from, into, keys, clash);
}

std::string_view KindOf(const Json::Value& value) {
    return value.is_array()    ? "a list, between [ and ]"
           : value.is_object() ? "an object, between { and }"
                               : "one value";
}

}  // namespace Sample
