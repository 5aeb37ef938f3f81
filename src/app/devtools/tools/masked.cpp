#include "app/devtools/tools/masked.h"

#include <boost/algorithm/string.hpp>

namespace {

// Field names with these words hold credentials.
constexpr std::string_view kSecrets[] = {"token", "key", "code", "password"};

bool IsSecret(std::string_view name) {
    return std::ranges::any_of(
        kSecrets, [&](std::string_view word) { return boost::algorithm::icontains(name, word); });
}

// `name`: the field that contains this value, directly or in a list.
Json::Value MaskedAs(std::string_view name, const Json::Value& value) {
    if (value.is_string() && IsSecret(name)) return "********";
    if (const auto* list = value.if_array()) {
        Json::Array masked;
        for (const Json::Value& entry : *list) masked.push_back(MaskedAs(name, entry));
        return masked;
    }
    if (!value.is_object()) return value;
    Json::Object masked;
    for (const auto& member : value.get_object())
        masked[member.key()] = MaskedAs(member.key(), member.value());
    return masked;
}

}  // namespace

Json::Value Masked(const Json::Value& reply) { return MaskedAs("", reply); }
