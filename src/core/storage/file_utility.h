// Finds the folders of downloaded files, and deletes old files there. Main thread only.
//
// Never deletes anything outside the app's data folder, whatever path it gets.
#pragma once

#include <boost/describe.hpp>

namespace FileUtility {

// The cache folders. Persistent, Weekly, Daily and Size say when old files are deleted there, the other names
// what the folder contains (dlc: resource packages).
enum class CACHE_TYPE { Persistent = 1, Weekly, Daily, Size, MyRoom, Title, Story, dlc, movie, Audio };
BOOST_DESCRIBE_ENUM(CACHE_TYPE, Persistent, Weekly, Daily, Size, MyRoom, Title, Story, dlc, movie, Audio)

// Returns the folder's path. Empty if the type is invalid, or if the subfolder would be outside the folder.
std::filesystem::path GetCacheDirPath(CACHE_TYPE type, std::string_view subFolder = {});

// These functions delete old files at the start of the app.
void CheckWeeklyDirectory(int keepDays);      // deletes old files in the folder "Weekly", and old music
void CheckDailyDirectory();                   // deletes the files of earlier days in the folder "Daily"
void CheckSizeDirectory(std::int64_t limit);  // deletes the folder "Size" if it has `limit` bytes or more
// Deletes old pictures and music of "my room" when the room opens. Keeps the pictures of its current
// character, who belongs to the title with this domain name.
void CheckMyroomDirectory(int keepDays, std::string_view domainName, int charaId);
void AllDeleteDirectory();  // deletes all cache folders
void DeleteStories();       // deletes the files of all stories, and the list of completely downloaded stories

// Deletes the old files in a folder and its subfolders. The subfolders themselves stay.
void DeleteDirectoryKeepDays(const std::filesystem::path& folder, int keepDays);
bool IsDeleteCheck(int day, int keepDays);       // whether a file of `day` (20240501) is old enough to delete
int LastUse(const std::filesystem::path& path);  // the day (20240501) of the last change or MarkUse()
void MarkUse(const std::filesystem::path& path);

void DeleteDirectory(const std::filesystem::path& folder);
void DeleteFile(const std::filesystem::path& file);
bool IsFile(const std::filesystem::path& path);
std::vector<std::filesystem::path> AllFiles(const std::filesystem::path& folder);  // also those in subfolders
std::int64_t GetDirectorySize(const std::filesystem::path& folder);                // bytes, with subfolders

}  // namespace FileUtility
