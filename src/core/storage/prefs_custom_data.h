// Lists of ids, each kept under one key of TcPermanentData, the newest last.
#pragma once

namespace PrefsCustomData {

inline constexpr std::size_t ReccomendDisplayCount = 25;  // what the lists of recommended stories hold

std::vector<int> Get(std::string_view key);
bool IsCheckData(std::string_view key, int id);  // whether the list has it

// Puts the id at the end, also when the list has it already. A full list loses its first; 0: never full.
void Set(std::string_view key, int id, std::size_t saveMaxcount = 0);
void Remove(std::string_view key, int id);

}  // namespace PrefsCustomData
