/*
 * Turns a server path and a kind of sound into a cache file, downloads it if it is missing, and
 * then either loads it as a clip or hands its name to the music player. FileOf and NameOf must
 * agree, because the player gets only the name and not the file's full path. Load fetches without
 * a popup, PlayMusic with one.
 */
#include "shell/calls/server_sounds.h"

#include "core/sound/tc_sound_utility.h"
#include "core/storage/file_utility.h"
#include "shell/calls/downloads.h"
#include "state/master/config.h"

using ServerSounds::SoundKind;

namespace {

constexpr float kPause = 0.5f;  // seconds between a download and the start of the music
constexpr std::string_view kMusic = "BGM/", kRoom = "MyRoom/", kTouchVoice = "TouchVoice/";

std::string WithoutQuery(const std::string& path) { return path.substr(0, path.find('?')); }

// The name by which the music player finds a downloaded file.
std::string NameOf(const std::string& path, SoundKind place) {
    return fmt::format("{}{}", place == SoundKind::Room ? kRoom : "", path);
}

// Returns the file in the cache for a sound; empty if `path` doesn't name a file.
std::filesystem::path FileOf(const std::string& path, SoundKind place) {
    // A path that ends in "/" would name a folder. Otherwise "a.mp3" becomes "BGM/a.mp3" for
    // Music, "BGM/MyRoom/a.mp3" for Room and "TouchVoice/a.mp3" for TouchVoice.
    if (path.empty() || path.ends_with('/')) return {};
    const std::string_view folder = place == SoundKind::TouchVoice ? kTouchVoice : kMusic;
    return FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::Audio,
                                        fmt::format("{}{}", folder, NameOf(path, place)));
}

Task<bool> Fetch(std::string path, std::filesystem::path file, bool popup) {
    const bool isThere = co_await CommonWebRequest::HasFile(file);
    const std::string url = MasterDao::SetPathUrl(path);
    // A cached file counts as success even if no URL can be made for it; without a file and a URL
    // to load it from, the result is false.
    if (isThere || file.empty() || url.empty()) co_return isThere;
    co_return co_await CommonWebRequest::FetchFile(url, file, popup);
}

}  // namespace

Task<std::shared_ptr<AudioClip>> ServerSounds::Load(std::string path, SoundKind kind) {
    // Only the file's name loses the query here; Fetch gets the whole path, so the query still
    // takes part in making the URL.
    const std::filesystem::path file = FileOf(WithoutQuery(path), kind);
    if (!co_await Fetch(path, file, false)) co_return nullptr;
    const auto clip = AudioClip::Load(file);
    while (clip->State() == AudioClip::LoadState::Loading) co_await NextFrame{};
    // The loop ends on any state but Loading, so a clip that failed is turned into null here.
    co_return clip->State() == AudioClip::LoadState::Loaded ? clip : nullptr;
}

Task<bool> ServerSounds::PlayMusic(std::string path, SoundKind kind,
                                   Tacet::TcSoundUtility::BGMOption option) {
    path = WithoutQuery(path);
    const std::filesystem::path file = FileOf(path, kind);
    // Checked before Fetch, since afterwards a new file can't be told from an old one. Music that
    // was already there starts without the pause.
    const bool isNew = !FileUtility::IsFile(file);
    if (!co_await Fetch(path, file, true)) co_return false;
    if (isNew) co_await Seconds{kPause};
    Tacet::TcSoundUtility::Play(NameOf(path, kind), Tacet::TcSoundUtility::SoundType::BGM, option);
    co_return true;
}

Task<> ServerSounds::PlayRoomMusic(std::string path, Tacet::TcSoundUtility::BGMOption option) {
    co_await PlayMusic(std::move(path), SoundKind::Room, option);
}
