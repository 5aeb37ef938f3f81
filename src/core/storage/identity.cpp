/*
 * Builds the reader's identity from a server's reply and decides whether an identity is usable.
 * Read() copies the values from the server's names to the names of KEY, then lets IsValid() and
 * IsUserId() judge them. ChecksumOf() and IsValid() read members through the same TextOf(), so
 * both treat a missing value alike.
 */
#include "core/storage/identity.h"

#include "core/net/crypt.h"
#include "core/net/tc_config.h"
#include "platform/enum_names.h"
#include "platform/files/preferences.h"

namespace {

using namespace Tacet::Core;

constexpr std::pair<const char*, Identity::KEY> kSent[] = {
    {TcConfig::POST_KEY_UID, Identity::KEY::UID},
    {TcConfig::POST_KEY_INSTALL_TOKEN, Identity::KEY::INSTALL_TOKEN},
    {TcConfig::POST_KEY_AES_KEY, Identity::KEY::AES_KEY},
};

std::string TextOf(const Json::Object& members, std::string_view name) {
    const Json::Value* value = members.if_contains(name);
    return value && !value->is_null() ? Json::TextOf(*value) : "";
}

std::string TextOf(const Json::Object& members, Identity::KEY part) {
    return TextOf(members, EnumName(part));
}

// The user id becomes part of URLs, so only plain characters are valid.
bool IsUserId(const Json::Value& value) {
    constexpr std::size_t kLongest = 64;
    // JSON types other than strings and integers are rejected. The id also needs a character
    // besides "0" and "-": "0" and "00-0" fail, "a-10" passes.
    const std::string text = value.is_string() || value.is_int64() ? Json::TextOf(value) : "";
    const auto isPlain = [](unsigned char letter) {
        return std::isalnum(letter) != 0 || letter == '-' || letter == '_';
    };
    return text.size() <= kLongest && text.find_first_not_of("0-") != text.npos &&
           std::ranges::all_of(text, isPlain);
}

bool CanEncrypt(const std::string& key) { return Crypt::EnCrypt("text", Crypt::IV(), key).has_value(); }

}  // namespace

std::string Identity::ChecksumOf(const Json::Object& members) {
    std::string all;
    // The line break keeps "ab", "c" apart from "a", "bc". The order of kRequiredKeys is part of
    // the sum: after a change, IsValid() would reject identities with a stored checksum.
    for (const KEY part : kRequiredKeys) all += TextOf(members, part) + '\n';
    return Crypt::CalcSHA1(all);
}

bool Identity::IsValid(const Json::Object& members) {
    if (TextOf(members, KEY::UID).empty() || TextOf(members, KEY::INSTALL_TOKEN).empty()) return false;
    if (!CanEncrypt(TextOf(members, KEY::AES_KEY))) return false;
    const std::string sum = TextOf(members, kChecksumKey);
    return sum.empty() || sum == ChecksumOf(members);
}

std::optional<Json::Object> Identity::Read(const Json::Tree& data) {
    const Json::Object* members = data ? data->if_object() : nullptr;
    if (!members) return std::nullopt;
    Json::Object identity;
    for (const auto& [name, key] : kSent) identity[EnumName(key)] = TextOf(*members, name);
    // IsValid() must run first: it rejects a missing user id, for which at() would throw.
    const bool isSound = IsValid(identity) && IsUserId(members->at(TcConfig::POST_KEY_UID));
    return isSound ? std::optional(std::move(identity)) : std::nullopt;
}

bool Identity::CanBeStored() {
    constexpr char kTrial[] = "TRIAL";
    constexpr std::size_t kNeededBytes = 64 * 1024;  // for an identity and the backup file
    // The trial value is removed only if it could be written. Both batches must succeed.
    return Preferences::WriteBatch({}, {{kTrial, std::string(kNeededBytes, ' ')}}) &&
           Preferences::WriteBatch({kTrial}, {});
}
