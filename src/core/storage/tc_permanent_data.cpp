/*
 * Puts a prefix before text keys and passes the work on to TcPermanentDataCore. The parts of the
 * identity are stored without the prefix, so a text with the key "UID" becomes "TCPDUID" and can't
 * overwrite the user id.
 */
#include "core/storage/tc_permanent_data.h"

#include "core/storage/prefs_save_json_data.h"
#include "core/storage/string_utility.h"
#include "core/storage/tc_permanent_data_core.h"
#include "platform/enum_names.h"

namespace Tacet::TcPermanentData {

namespace {
namespace Store = Core::TcPermanentDataCore;

std::string FullKey(std::string_view key) { return fmt::format("{}{}", CONTENT_DATA_PREFIX, key); }
}  // namespace

std::string GetData(std::string_view key) { return Store::GetData(FullKey(key)); }
std::string GetData(KEY key) { return Store::GetData(key); }

// PrefsSaveJsonData gets the key without the prefix. Delete and DeleteAll below only change the
// encrypted store.
void SetData(std::string_view key, std::string_view value) {
    PrefsSaveJsonData::Save(key, value);
    Store::SetData(FullKey(key), value);
}

std::vector<std::string> GetDataArray(std::string_view key) {
    const std::string values = GetData(key);
    // Splitting an empty text would give one empty piece, so it is handled first. A list with a
    // single empty text thus comes back as an empty list.
    return values.empty() ? std::vector<std::string>() : StringUtility::StringToList(values, ",");
}

void SetDataArray(std::string_view key, const std::vector<std::string>& values) {
    SetData(key, fmt::format("{}", fmt::join(values, ",")));
}

bool HasKey(std::string_view key) { return Store::HasKey(FullKey(key)); }
bool HasKey(KEY key) { return Store::HasKey(EnumName(key)); }
bool HasKeyAndNullOrEmptyCheck(std::string_view key) { return !GetData(key).empty(); }
bool HasKeyAndNullOrEmptyCheck(KEY key) { return !GetData(key).empty(); }

void Delete(std::string_view key) { Store::Delete(FullKey(key)); }
void DeleteAll() { Store::DeleteAll(); }

}  // namespace Tacet::TcPermanentData
