#include "gacha/music/gacha_music.h"

#include "core/sound/tc_sound_utility.h"
#include "core/storage/file_utility.h"
#include "shell/calls/downloads.h"
#include "state/master/config.h"
#include "state/user/my_room_dao.h"

namespace {

constexpr float kPause = 0.5f;  // seconds after a download
constexpr Tacet::TcSoundUtility::BGMOption kOption{.isCrossFade = true, .isLoop = true, .fadeTime = 0.5f};

}  // namespace

Task<> GachaMusic::Play(std::string path) {
    using namespace Tacet::TcSoundUtility;
    const std::string name = "MyRoom/" + path.substr(0, path.find('?'));
    if (name.ends_with('/') || MyRoom().bgm.empty()) co_return;
    const auto file = FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::Audio, "BGM/" + name);
    if (file.empty()) co_return;
    if (!FileUtility::IsFile(file)) {
        const std::string url = MasterDao::SetPathUrl(path.substr(0, path.find('?')));
        if (url.empty()) co_return;
        const bool isThere = co_await CommonWebRequest::Download(url, file, true);
        if (!isThere) co_return;
        co_await Seconds{kPause};
    }
    Tacet::TcSoundUtility::Play(name, SoundType::BGM, kOption);
}
