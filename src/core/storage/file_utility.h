// What the app has downloaded: where it is, and how long it stays. Main thread only.
//
// Nothing outside the app's data folder is ever deleted, whatever path a caller has put together.
#pragma once

#include <boost/describe.hpp>

namespace FileUtility {

// The cache folders. Each expires by its own rule.
enum class CACHE_TYPE { Persistent = 1, Weekly, Daily, Size, MyRoom, Title, Story, dlc, movie, Audio };
BOOST_DESCRIBE_ENUM(CACHE_TYPE, Persistent, Weekly, Daily, Size, MyRoom, Title, Story, dlc, movie, Audio)

// Empty for a type that there isn't, or a sub-folder that would lie elsewhere.
std::filesystem::path GetCacheDirPath(CACHE_TYPE type, std::string_view subFolder = {});

// The start prunes these three.
void CheckWeeklyDirectory(int keepDays);
void CheckDailyDirectory();
void CheckSizeDirectory(std::int64_t limit);  // bytes
// My room prunes its pictures and music when it opens. Those of the character that is there now always stay.
void CheckMyroomDirectory(int keepDays, std::string_view domainName, int charaId);
void AllDeleteDirectory();
void DeleteStories();  // and the list of those that had been downloaded whole

void DeleteDirectoryKeepDays(const std::filesystem::path& folder,
                             int keepDays);      // its old files; folders stay
bool IsDeleteCheck(int day, int keepDays);       // whether `day` (20240501) is `keepDays` ago or more
int LastUse(const std::filesystem::path& path);  // the day on which it was last written, or marked
void MarkUse(const std::filesystem::path& path);

void DeleteDirectory(const std::filesystem::path& folder);
void DeleteFile(const std::filesystem::path& file);
bool IsFile(const std::filesystem::path& path);
std::vector<std::filesystem::path> AllFiles(const std::filesystem::path& folder);  // below it too
std::int64_t GetDirectorySize(const std::filesystem::path& folder);  // bytes of all files, below it too

}  // namespace FileUtility
