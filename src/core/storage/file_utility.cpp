/*
 * Maps cache types to folders below the data folder and deletes what is too old or too large
 * there. The Check functions choose candidates by folder name, size or last write time, which
 * MarkUse() renews. Deletions of files and folders all end in Delete(), which refuses paths
 * outside the data folder. A path that can't be resolved is empty and matches no file or folder,
 * so nothing is deleted for it.
 */
#include "core/storage/file_utility.h"

#include <boost/mp11.hpp>

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/date_time.h"
#include "platform/enum_names.h"
#include "platform/files/data_folder.h"
#include "platform/files/files.h"
#include "platform/log.h"

namespace FileUtility {

namespace {

using std::filesystem::path;

// Collects all paths before returning, so callers can delete entries without disturbing a running
// iterator. A missing folder gives an empty list, and an error midway ends the list early.
template <class Iterator>
std::vector<path> List(const path& folder) {
    std::error_code error;
    std::vector<path> entries;
    for (Iterator entry(folder, error), end; !error && entry != end; entry.increment(error))
        entries.push_back(entry->path());
    return entries;
}

std::vector<path> Entries(const path& folder) { return List<std::filesystem::directory_iterator>(folder); }

bool IsFolder(const path& place) {
    std::error_code ignored;
    return std::filesystem::is_directory(place, ignored);
}

// Checks the path relative to the data folder: a neighbouring folder becomes "../x", which leads
// outside.
bool IsOurs(const path& place) {
    return Files::ResolveInside(DataFolder::Path(), place.lexically_relative(DataFolder::Path()).string())
        .has_value();
}

void Delete(const path& place) {
    std::error_code error;
    if (!std::filesystem::exists(place, error)) return;
    if (!IsOurs(place))
        return Log::Error("{} isn't deleted, because it is outside the app's folder", place.string());
    std::filesystem::remove_all(place, error);
    if (error)
        Log::Warning("File Delete FAILED -> {}: {}", place.string(), error.message());
    else
        Log::Info("File Delete ! -> {}", place.string());
}

}  // namespace

std::vector<path> AllFiles(const path& folder) {
    std::vector<path> files = List<std::filesystem::recursive_directory_iterator>(folder);
    std::erase_if(files, [](const path& entry) { return !IsFile(entry); });
    return files;
}

path GetCacheDirPath(CACHE_TYPE type, std::string_view subFolder) {
    const auto folder = Files::ResolveInside(DataFolder::Path(), EnumName(type));
    if (!folder || subFolder.empty()) return folder.value_or(path());
    return Files::ResolveInside(*folder, subFolder).value_or(path());
}

void CheckWeeklyDirectory(int keepDays) {
    DeleteDirectoryKeepDays(GetCacheDirPath(CACHE_TYPE::Weekly), keepDays);
    // The search includes subfolders, so this also covers the "BGM/MyRoom" files that
    // CheckMyroomDirectory() cleans with its own keepDays.
    DeleteDirectoryKeepDays(GetCacheDirPath(CACHE_TYPE::Audio, "BGM"), keepDays);
}

void CheckDailyDirectory() {
    const std::string today = std::to_string(Dates::DateNumber(Dates::Now()));
    for (const path& folder : Entries(GetCacheDirPath(CACHE_TYPE::Daily))) {
        // Expects one folder per day, named by its date number, such as "20240501".
        if (folder.filename() != today) DeleteDirectory(folder);
    }
}

void CheckSizeDirectory(std::int64_t limit) {
    const path folder = GetCacheDirPath(CACHE_TYPE::Size);
    if (GetDirectorySize(folder) >= limit) DeleteDirectory(folder);
}

void CheckMyroomDirectory(int keepDays, std::string_view domainName, int charaId) {
    const path pictures = GetCacheDirPath(CACHE_TYPE::MyRoom, "common/myroom");
    const path titles = pictures / "top";
    const auto current = Files::ResolveInside(titles, fmt::format("{}/chara/{}", domainName, charaId));
    // Renews the date before the loop, so that the current character also counts as recently used
    // on later visits, when another one may be current.
    if (current) MarkUse(*current);

    for (const path& title : Entries(titles)) {
        if (!IsFolder(title / "chara")) continue;
        const std::vector<path> characters = Entries(title / "chara");
        for (const path& character : characters) {
            // The date alone wouldn't protect the current character: with keepDays 0, even today's
            // folders are old enough.
            if (IsDeleteCheck(LastUse(character), keepDays) && character != current)
                DeleteDirectory(character);
        }
        // The list dates from before the deletions above, so a title that has just lost its last
        // character goes at the next call.
        if (characters.empty()) DeleteDirectory(title);
    }
    const path thumbnails = pictures / "thumbnail";
    if (IsDeleteCheck(LastUse(thumbnails), keepDays)) DeleteDirectory(thumbnails);
    DeleteDirectoryKeepDays(GetCacheDirPath(CACHE_TYPE::Audio, "BGM/MyRoom"), keepDays);
}

void AllDeleteDirectory() {
    DeleteStories();
    // Goes through the described enumerators, so a new cache type must also be in
    // BOOST_DESCRIBE_ENUM to be deleted here.
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<CACHE_TYPE>>(
        [](auto type) { DeleteDirectory(GetCacheDirPath(type.value)); });
}

void DeleteStories() {
    DeleteDirectory(GetCacheDirPath(CACHE_TYPE::Story));
    // The list goes together with the files, or it would still name stories that are no longer
    // there.
    Tacet::TcPermanentData::Delete(PrefsDataKey::BULK_DOWNLOAD_DATA);
}

void DeleteDirectoryKeepDays(const path& folder, int keepDays) {
    for (const path& file : AllFiles(folder)) {
        if (IsDeleteCheck(LastUse(file), keepDays)) DeleteFile(file);
    }
}

bool IsDeleteCheck(int day, int keepDays) {
    // Subtracts the days before converting to a number, so month ends come out right. On 20240502
    // with keepDays 3 the limit is 20240429: files of that day or earlier are deleted, those of
    // 20240430 stay.
    return Dates::DateNumber(Dates::Now() - std::chrono::days(keepDays)) >= day;
}

int LastUse(const path& place) {
    std::error_code error;
    const auto time = std::filesystem::last_write_time(place, error);
    // Day 0 is before every limit, so a place whose time can't be read counts as old.
    if (error) return 0;
    // The epoch of file_clock depends on the platform, so the time is converted to system time
    // before its seconds are counted.
    const auto system = std::chrono::floor<std::chrono::seconds>(std::chrono::file_clock::to_sys(time));
    return Dates::DateNumber(Dates::FromClock(system.time_since_epoch().count()));
}

void MarkUse(const path& place) {
    std::error_code ignored;  // set if the path doesn't exist
    std::filesystem::last_write_time(place, std::filesystem::file_time_type::clock::now(), ignored);
}

void DeleteDirectory(const path& folder) {
    if (IsFolder(folder)) Delete(folder);
}

void DeleteFile(const path& file) {
    if (IsFile(file)) Delete(file);
}

bool IsFile(const path& place) {
    std::error_code ignored;
    return std::filesystem::is_regular_file(place, ignored);
}

std::int64_t GetDirectorySize(const path& folder) {
    std::int64_t bytes = 0;
    std::error_code ignored;
    for (const path& file : AllFiles(folder))
        bytes += static_cast<std::int64_t>(std::filesystem::file_size(file, ignored));
    return bytes;
}

}  // namespace FileUtility
