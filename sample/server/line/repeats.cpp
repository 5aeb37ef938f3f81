/*
 * Keeps the fields and answer of the latest noted call for each user and path. A call with a retry
 * count of 0 discards them in Arrive; one with a higher count gets the answer back if its fields
 * are the same.
 */
#include "sample/server/line/repeats.h"

#include "core/net/tc_config.h"

using Tacet::Core::TcConfig::POST_KEY_RETRY_COUNT;

namespace {

// The count differs between a call and its repeat, so it must not take part in the comparison.
Json::Object WithoutCount(Json::Object fields) {
    fields.erase(POST_KEY_RETRY_COUNT);
    return fields;
}

}  // namespace

namespace Sample {

bool Repeats::IsAgain(const Json::Object& fields) { return fields.at(POST_KEY_RETRY_COUNT).as_int64() > 0; }

void Repeats::Arrive(const std::string& userId, const std::string& path, const Json::Object& fields) {
    if (!IsAgain(fields)) answered_.erase({userId, path});
}

void Repeats::Note(const std::string& userId, const std::string& path, const Json::Object& fields,
                   const Json::Object& answer) {
    answered_[{userId, path}] = {WithoutCount(fields), answer};
}

const Json::Object* Repeats::FirstAnswer(const std::string& userId, const std::string& path,
                                         const Json::Object& fields) const {
    const auto found = answered_.find({userId, path});
    const bool isSame =
        IsAgain(fields) && found != answered_.end() && found->second.fields == WithoutCount(fields);
    // Points into answered_: valid until Arrive or Note changes this entry.
    return isSame ? &found->second.answer : nullptr;
}

}  // namespace Sample
