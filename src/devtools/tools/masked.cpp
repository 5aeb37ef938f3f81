/*
 * Copies a JSON value and replaces the text of fields with secret names by asterisks, going down
 * through lists and objects.
 */
#include "devtools/tools/masked.h"

namespace {

constexpr std::string_view kSecrets[] = {"token", "key", "code", "password"};  // in names of fields

// Finds the word anywhere in the name, so "access_token" matches, and so does "keyboard".
bool IsSecret(std::string_view name) {
    return std::ranges::any_of(
        kSecrets, [&](std::string_view word) { return name.find(word) != std::string_view::npos; });
}

}  // namespace

Json::Value Masked(const Json::Value& value) {
    if (const auto* list = value.if_array()) {
        Json::Array masked;
        for (const Json::Value& entry : *list) masked.push_back(Masked(entry));
        return masked;
    }
    if (!value.is_object()) return value;
    Json::Object masked;
    for (const auto& [name, member] : value.get_object())
        masked[name] = member.is_string() && IsSecret(name) ? Json::Value("********") : Masked(member);
    return masked;
}
