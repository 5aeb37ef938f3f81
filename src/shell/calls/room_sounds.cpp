/*
 * Keeps room sounds in the audio cache under their path without the query, and downloads only
 * those that aren't there yet. PlayMusic fetches the file first, then gives the player the same
 * name that FileOf used, without the "BGM/" in front.
 */
#include "shell/calls/room_sounds.h"

#include "core/sound/tc_sound_utility.h"
#include "core/storage/file_utility.h"
#include "shell/calls/downloads.h"
#include "state/master/config.h"

namespace {

constexpr float kPause = 0.5f;  // seconds after a download

std::string WithoutQuery(const std::string& path) { return path.substr(0, path.find('?')); }

// Among the sounds that were downloaded.
std::string NameOf(const std::string& path) { return "MyRoom/" + WithoutQuery(path); }

// "a/b.mp3?v=2" becomes "BGM/MyRoom/a/b.mp3" in the cache. A path with nothing before the "?"
// gives an empty result, which Fetch takes as no file.
std::filesystem::path FileOf(const std::string& path) {
    using enum FileUtility::CACHE_TYPE;
    return WithoutQuery(path).empty() ? "" : FileUtility::GetCacheDirPath(Audio, "BGM/" + NameOf(path));
}

}  // namespace

Task<std::filesystem::path> RoomSounds::Fetch(std::string path, bool popup) {
    const std::filesystem::path file = FileOf(path);
    const std::string url = MasterDao::SetPathUrl(path);
    if (file.empty() || url.empty()) co_return std::filesystem::path();
    if (!FileUtility::IsFile(file)) co_await CommonWebRequest::Download(url, file, popup);
    // Looks on the disk again, so the file itself decides whether the download worked.
    co_return FileUtility::IsFile(file) ? file : std::filesystem::path();
}

Task<> RoomSounds::PlayMusic(std::string path, Tacet::TcSoundUtility::BGMOption option) {
    // Must be read before Fetch, which creates the file; afterwards each sound would look old and
    // the pause would be skipped.
    const bool isNew = !FileUtility::IsFile(FileOf(path));
    const std::filesystem::path file = co_await Fetch(WithoutQuery(path), true);
    if (file.empty()) co_return;
    if (isNew) co_await Seconds{kPause};
    Tacet::TcSoundUtility::Play(NameOf(path), Tacet::TcSoundUtility::SoundType::BGM, option);
}
