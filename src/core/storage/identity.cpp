#include "core/storage/identity.h"

#include "core/net/crypt.h"
#include "platform/enum_names.h"

namespace {

std::string TextOf(const Json::Object& members, std::string_view name) {
    const Json::Value* value = members.if_contains(name);
    return value && !value->is_null() ? Json::TextOf(*value) : "";
}

std::string TextOf(const Json::Object& members, Identity::KEY part) {
    return TextOf(members, EnumName(part));
}

bool CanEncrypt(const std::string& key) { return Crypt::EnCrypt("text", Crypt::IV(), key).has_value(); }

}  // namespace

std::string Identity::SumOf(const Json::Object& members) {
    std::string all;
    for (const KEY part : kParts) all += TextOf(members, part) + '\n';
    return Crypt::CalcSHA1(all);
}

bool Identity::IsWhole(const Json::Object& members) {
    if (TextOf(members, KEY::UID).empty() || TextOf(members, KEY::INSTALL_TOKEN).empty()) return false;
    if (!CanEncrypt(TextOf(members, KEY::AES_KEY))) return false;
    const std::string sum = TextOf(members, kSum);
    return sum.empty() || sum == SumOf(members);
}
