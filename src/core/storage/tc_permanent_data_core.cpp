/*
 * Keeps encrypted texts in the preferences and their decrypted copies in a cache. Reading looks in
 * the cache first and decrypts the stored text only if it isn't there; writing encrypts first, and
 * then changes the preferences and the cache. Texts outside the identity are also listed in an
 * index, from which DeleteAll and ReplaceAll learn what to remove. The identity has fixed keys and
 * a checksum, which SetIdentity computes again from the stored parts.
 */
#include "core/storage/tc_permanent_data_core.h"

#include <ranges>

#include "core/net/crypt.h"
#include "core/net/tc_app_config.h"
#include "core/storage/identity.h"
#include "platform/enum_names.h"
#include "platform/files/preferences.h"
#include "platform/log.h"
#include "platform/run_state.h"

namespace Tacet::Core::TcPermanentDataCore {

namespace {

constexpr char CONTENT_MANAGED_KEY[] = "TCPDCMK";
// UID must stay first: SetIdentity goes through this list backwards to write it last.
constexpr std::array kKeys{KEY::UID, KEY::INSTALL_TOKEN, KEY::PRIVATE_CODE, KEY::AES_KEY,
                           KEY::POLICY_VERSION};

RunState<std::map<std::string, std::string, std::less<>>> cacheDic;  // decrypted values by key

std::optional<std::string> Encrypted(std::string_view fullKey, std::string_view value) {
    auto secret = Crypt::EncryptAESBase64(value, TcAppConfig::PERMANENT_DATA_DEFAULT_IV.Get());
    if (!secret) Log::Error("{} can't be stored: the key or IV in the settings is wrong", fullKey);
    return secret;
}

// If the encryption fails, neither the preferences nor the cache change, so the cache never holds
// a value that wasn't passed on to the preferences.
void Write(std::string_view fullKey, std::string_view value) {
    const auto secret = Encrypted(fullKey, value);
    if (!secret) return;
    Preferences::Set(fullKey, *secret);
    cacheDic->insert_or_assign(std::string(fullKey), value);
}

void SetIndex(const std::vector<std::string>& keys) {
    Preferences::Set(CONTENT_MANAGED_KEY, boost::json::serialize(boost::json::value_from(keys)));
}

void AddToIndex(std::string_view fullKey) {
    std::vector<std::string> keys = ContentKeys();
    // After a crash, the list may contain a key that has no value.
    if (std::ranges::find(keys, fullKey) != keys.end()) return;
    keys.emplace_back(fullKey);
    SetIndex(keys);
}

// Everything that belongs to this store: the indexed texts, the parts of the identity, its
// checksum and the index itself.
std::vector<std::string> StoredKeys() {
    std::vector<std::string> keys = ContentKeys();
    for (const KEY key : kKeys) keys.emplace_back(EnumName(key));
    keys.insert(keys.end(), {Identity::kChecksumKey, CONTENT_MANAGED_KEY});
    return keys;
}

void Forget(std::string_view fullKey) {
    Preferences::Delete(fullKey);
    if (const auto cached = cacheDic->find(fullKey); cached != cacheDic->end()) cacheDic->erase(cached);
}

}  // namespace

bool Read() {
    cacheDic->clear();
    return Preferences::Read();
}

std::string GetData(std::string_view fullKey) {
    if (const auto cached = cacheDic->find(fullKey); cached != cacheDic->end()) return cached->second;
    if (!Preferences::Has(fullKey)) return {};
    const auto value =
        Crypt::DecryptBase64AES(Preferences::GetText(fullKey), TcAppConfig::PERMANENT_DATA_DEFAULT_IV.Get());
    // A text that can't be decrypted looks empty to the caller, but HasKey still returns true for
    // it. The failure isn't cached, so the next call tries again.
    if (!value) {
        Log::Warning("The stored {} can't be read", fullKey);
        return {};
    }
    return cacheDic->emplace(fullKey, *value).first->second;
}

std::string GetData(KEY key) { return GetData(EnumName(key)); }

void SetData(std::string_view fullKey, std::string_view value) {
    // A missing value also reads as empty, so setting an empty text under a new key stores
    // nothing, and HasKey stays false.
    if (GetData(fullKey) == value) return;
    // The index comes before the value. In the opposite order, a crash between the two could leave
    // a value that DeleteAll doesn't find.
    if (!HasKey(fullKey)) AddToIndex(fullKey);
    Write(fullKey, value);
}

void SetData(KEY key, std::string_view value) { SetIdentity({{EnumName(key), value}}); }

Json::Object GetIdentity() {
    Json::Object identity;
    for (const KEY part : Identity::kRequiredKeys) identity[EnumName(part)] = GetData(EnumName(part));
    identity[Identity::kChecksumKey] = GetData(Identity::kChecksumKey);
    return identity;
}

// Parts that aren't named keep their values, and equal values aren't written again. The checksum
// follows the parts, because it is computed from what is stored by then. If nothing has changed,
// there is no wait for the disk.
void SetIdentity(const Json::Object& parts) {
    bool isNew = false;
    const auto set = [&isNew](std::string_view name, const std::string& value) {
        if (GetData(name) == value) return;
        Write(name, value);
        isNew = true;
    };
    // Sets the user id last. If a crash interrupts the first registration, the identity then has no user id,
    // and doesn't look valid.
    for (const KEY part : kKeys | std::views::reverse) {
        if (const Json::Value* value = parts.if_contains(EnumName(part)))
            set(EnumName(part), Json::TextOf(*value));
    }
    set(Identity::kChecksumKey, Identity::ChecksumOf(GetIdentity()));
    if (isNew) Preferences::WaitForDisk();  // the identity must survive a power failure
}

bool HasKey(std::string_view fullKey) { return cacheDic->contains(fullKey) || Preferences::Has(fullKey); }

std::vector<std::string> ContentKeys() {
    boost::system::error_code error;
    const auto keys = boost::json::parse(Preferences::GetText(CONTENT_MANAGED_KEY, "[]"), error);
    auto read = boost::json::try_value_to<std::vector<std::string>>(keys);
    // A missing or damaged index counts as empty.
    return !error && read ? std::move(*read) : std::vector<std::string>();
}

void Delete(std::string_view fullKey) {
    // Removes the value before its index entry, so that a crash in between leaves an entry without
    // a value, which AddToIndex tolerates.
    Forget(fullKey);
    std::vector<std::string> keys = ContentKeys();
    if (std::erase(keys, fullKey) > 0) SetIndex(keys);
}

void DeleteAll() {
    // The list of keys is complete before the first deletion, so it doesn't matter that the index
    // is deleted too.
    for (const std::string& key : StoredKeys()) Preferences::Delete(key);
    cacheDic->clear();
}

bool ReplaceAll(const Json::Object& identity, Preferences::Texts preferences) {
    // Encrypts everything before the write, so a failure here leaves the stored values as they
    // were. The old index is among the deleted keys.
    Json::Object parts = identity;
    if (!parts.empty()) parts[Identity::kChecksumKey] = Identity::ChecksumOf(identity);
    for (const auto& [name, value] : parts) {
        const auto secret = Encrypted(name, Json::TextOf(value));
        if (!secret) return false;
        preferences[name] = *secret;
    }
    if (!Preferences::WriteBatch(StoredKeys(), preferences)) return false;
    // Only after the write has succeeded: until then, the cached values still match the stored
    // ones.
    cacheDic->clear();
    return true;
}

}  // namespace Tacet::Core::TcPermanentDataCore
