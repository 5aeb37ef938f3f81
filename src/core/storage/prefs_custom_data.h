// Lists of ids, each stored under a key of TcPermanentData. The newest id is the last.
#pragma once

namespace PrefsCustomData {

// Maximum length of two lists of stories, RECCOMEND_DATA and RECCOMEND_NOT_BUY_DATA.
inline constexpr std::size_t ReccomendDisplayCount = 25;

std::vector<int> Get(std::string_view key);      // returns the list, or an empty one
bool IsCheckData(std::string_view key, int id);  // true if the list contains it

// Adds the id at the end, or moves it there. If the list has `saveMaxcount` ids already, the first one is
// removed. 0: no limit.
void Set(std::string_view key, int id, std::size_t saveMaxcount = 0);
void Remove(std::string_view key, int id);

}  // namespace PrefsCustomData
