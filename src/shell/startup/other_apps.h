// Some titles have had an app of their own.
#pragma once

// Those whose app isn't on this device, by title id. Nothing when the device doesn't say.
std::optional<std::set<int>> FindMissingApps(const std::map<int, std::string>& schemes);
