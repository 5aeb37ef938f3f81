/*
 * Keeps lists of numbers as arrays of texts in TcPermanentData. Get() converts the texts to
 * numbers, while Set() and Remove() compare them as texts and write the whole list back.
 */
#include "core/storage/prefs_custom_data.h"

#include "core/storage/tc_permanent_data.h"
#include "platform/parse_number.h"

namespace PrefsCustomData {

using Tacet::TcPermanentData::Delete;
using Tacet::TcPermanentData::GetDataArray;
using Tacet::TcPermanentData::SetDataArray;

std::vector<int> Get(std::string_view key) {
    std::vector<int> ids;
    for (const std::string& piece : GetDataArray(key)) {
        const auto id = ParseNumber<int>(piece);
        if (!id) {
            Delete(key);
            break;
        }
        ids.push_back(*id);
    }
    return ids;
}

bool IsCheckData(std::string_view key, int id) {
    const std::vector<int> ids = Get(key);
    return std::ranges::find(ids, id) != ids.end();
}

void Set(std::string_view key, int id, std::size_t saveMaxcount) {
    std::vector<std::string> ids = GetDataArray(key);
    // Done before the limit is tested, so a known id pushes out no other. With a limit of 3,
    // adding 2 to 1, 2, 3 gives 1, 3, 2, but adding 4 gives 2, 3, 4.
    std::erase(ids, std::to_string(id));
    if (saveMaxcount != 0 && ids.size() >= saveMaxcount) ids.erase(ids.begin());
    ids.push_back(std::to_string(id));
    SetDataArray(key, ids);
}

void Remove(std::string_view key, int id) {
    std::vector<std::string> ids = GetDataArray(key);
    // A list without the id isn't written again.
    if (std::erase(ids, std::to_string(id)) > 0) SetDataArray(key, ids);
}

}  // namespace PrefsCustomData
