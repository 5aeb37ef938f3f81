/*
 * Keeps an encoded JSON copy of the identity and of listed preferences beside TcPermanentData.
 * Save() updates it when a listed key is written, and Check() compares both sides at the start and
 * repairs the one that has lost its identity. Save() and SaveFirst() load the whole object, change
 * it and write it back. A file that can't be read at the moment is left alone, because its content
 * may still be good.
 */
#include "core/storage/prefs_save_json_data.h"

#include "core/json/json.h"
#include "core/net/encrypt_utility.h"
#include "core/storage/identity.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data_core.h"
#include "platform/files/data_folder.h"
#include "platform/files/files.h"
#include "platform/files/save_errors.h"

namespace PrefsSaveJsonData {

namespace {

namespace Core = Tacet::Core::TcPermanentDataCore;
using boost::json::object;
using Json::TextOf;

// A new backup file gets them from the preferences.
constexpr std::array kInitialKeys = std::to_array<std::string_view>({
    PrefsDataKey::POLICY_VERSION,
    PrefsDataKey::FIRST_PURCHASED_FLAG,
    PrefsDataKey::FIRST_PURCHASED_SUBSCRIBE_FLAG,
    PrefsDataKey::FIRST_PURCHASED_NEW_SUBSCRIBE_FLAG,
    PrefsDataKey::FIRST_PURCHASED_HIGH_CUSTOM_SUBSCRIBE_FLAG,
    PrefsDataKey::SUBSCRIPTIONS_MONTH_CHECK,
    PrefsDataKey::BULK_DOWNLOAD_DATA,
});

std::filesystem::path FilePath() { return DataFolder::Path() / "Data" / "rsp"; }

// True if the key is one of the names, in which "{0}" stands for any text.
bool IsAmong(std::span<const std::string_view> names, std::string_view key) {
    // Only the text before "{0}" is compared, so "SUBSCRIPTIONS_MONTH_CHECK_{0}" accepts
    // "SUBSCRIPTIONS_MONTH_CHECK_12". Names without "{0}" must be equal to the key.
    return std::ranges::any_of(names, [&](std::string_view name) {
        const std::size_t place = name.find("{0}");
        return place == name.npos ? key == name : key.starts_with(name.substr(0, place));
    });
}

bool IsBackedUp(std::string_view key) { return IsAmong(PrefsDataKey::SavePrefsKeyList, key); }

bool IsOfIdentity(std::string_view key) { return Core::GetIdentity().contains(key); }

// Replaces the identity in the backup, but only by a complete one.
void AddIdentity(object& backup) {
    const object identity = Core::GetIdentity();
    // If the preferences have lost the identity, the backup keeps its own, from which Check() can
    // restore it.
    if (!Identity::IsValid(identity)) return;
    for (const auto& [key, value] : identity) backup[key] = value;
}

void Write(const object& backup) {
    // Without a folder, FilePath() would be relative to the working directory.
    if (DataFolder::Path().empty()) return;
    const std::string code = EncryptUtility::Encode(boost::json::serialize(backup));
    // Doesn't wait for the disk, because Check() replaces a damaged backup.
    const std::error_code error =
        Files::Write(FilePath(), code, Files::ReadAccess::Owner, Files::Durability::Crash);
    if (error)
        SaveErrors::Report(
            fmt::format("The backup of the preferences can't be written: {}", error.message()));
}

// If it returns nothing and sets no error, the file is missing or damaged. With an error, the file
// may still be whole.
std::optional<object> Load(std::error_code& error) {
    const auto code = Files::Read(FilePath(), error);
    const auto text = code ? EncryptUtility::Decode(*code) : std::nullopt;
    boost::system::error_code damage;
    auto backup = boost::json::parse(text.value_or(""), damage);
    if (damage || !backup.is_object()) return std::nullopt;
    return std::move(backup.get_object());
}

// Loads the backup to change it; empty if there is none. Nothing if it can't be read now.
std::optional<object> LoadToChange() {
    std::error_code error;
    std::optional<object> backup = Load(error);
    // A damaged backup also counts as empty here, so the caller's next write replaces it.
    if (!error) return backup ? std::move(backup) : object();
    SaveErrors::Report(fmt::format("The backup of the preferences can't be read: {}", error.message()));
    return std::nullopt;
}

}  // namespace

std::optional<object> Load() {
    std::error_code ignored;
    return Load(ignored);
}

bool IsReadable() {
    std::error_code error;
    // The text isn't decoded, so a damaged file still counts as readable.
    std::ignore = Files::Read(FilePath(), error);
    return !error;
}

void Save(std::string_view key, std::string_view value) {
    if (!IsBackedUp(key)) return;
    const std::optional<object> old = LoadToChange();
    if (!old) return;
    object backup = *old;
    backup[key] = value;
    AddIdentity(backup);
    // This runs at each write of a listed preference, so the file is only written if something has
    // changed.
    if (backup != *old) Write(backup);
}

bool Check() {
    constexpr auto kChecked = PrefsDataKey::PREFS_SAVE_JSON_FILE_REMAKE_FLAG;
    const bool isKnown = Identity::IsValid(Core::GetIdentity());
    if (isKnown) Core::SetIdentity({});  // only adds the checksum, which earlier versions didn't store
    std::error_code error;
    const auto backup = Load(error);
    if (error) return false;
    const bool isWhole = backup && Identity::IsValid(*backup);
    const bool isLost = !isKnown && isWhole;
    // Comes before the test of kChecked, because that flag is backed up too and may return with
    // the other preferences.
    if (isLost) DeleteUidSave(*backup);
    // Stops here if the flag is set and the backup has a valid identity, or the preferences have
    // none to give it. If only the preferences have one, RemakeJsonFIle() adds it to the backup,
    // even when the flag is set.
    if (backup && (isWhole || !isKnown) && Tacet::TcPermanentData::HasKeyAndNullOrEmptyCheck(kChecked))
        return isLost;
    if (backup)
        RemakeJsonFIle(*backup);
    else if (isKnown)
        SaveFirst();
    Tacet::TcPermanentData::SetData(kChecked, "1");
    return isLost;
}

void SaveFirst() {
    std::optional<object> backup = LoadToChange();
    if (!backup) return;
    for (std::string_view key : Core::ContentKeys()) {
        // ContentKeys() returns the keys with this prefix, but kInitialKeys has them without it.
        key.remove_prefix(Tacet::TcPermanentData::CONTENT_DATA_PREFIX.size());
        const std::string value = Tacet::TcPermanentData::GetData(key);
        if (!value.empty() && IsAmong(kInitialKeys, key)) (*backup)[key] = value;
    }
    AddIdentity(*backup);
    Write(*backup);
}

void DeleteUidSave(const object& backup) {
    // Must come first: IsOfIdentity() looks into the stored identity, and the loop uses it to keep
    // the identity's members out of the ordinary preferences.
    Core::SetIdentity(backup);
    for (const auto& [key, value] : backup) {
        if (!IsOfIdentity(key)) Tacet::TcPermanentData::SetData(key, TextOf(value));
    }
}

void RemakeJsonFIle(const object& backup) {
    object listed;
    for (const auto& [key, value] : backup) {
        if (IsBackedUp(key) || IsOfIdentity(key)) listed[key] = TextOf(value);
    }
    // Comes last, so that a valid current identity overrides the values from the old backup.
    AddIdentity(listed);
    Write(listed);
}

}  // namespace PrefsSaveJsonData
