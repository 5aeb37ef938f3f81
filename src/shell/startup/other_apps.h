// Finds out which apps of ours are on the device. Some titles have an app of their own.
#pragma once

// Returns the ids of the titles whose app isn't installed, or nullopt if the device doesn't tell. `schemes`:
// title id -> the URL scheme of its app.
std::optional<std::set<int>> FindMissingApps(const std::map<int, std::string>& schemes);
