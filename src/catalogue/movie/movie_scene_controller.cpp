// Plays the film at MOVIE_URL on the whole screen, then returns to the previous screen.

#include "core/storage/file_utility.h"
#include "core/storage/session_data.h"
#include "platform/movie/film_screen.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "story/engine/site/play_setting.h"

using namespace SessionDataKey;
using ScriptEngine::PlaySetting;

namespace {

class MovieSceneController : public Component {
protected:
    void OnCreate() override {
        CommonSceneManager::AwakeScene();
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "MovieScene"));
    }

    void OnStart() override { Start(Play()); }

private:
    static Task<> Play() {
        const std::filesystem::path file = SessionData::Get<std::string>(MOVIE_URL);
        const Film::End end = co_await FilmScreen::Show(file, PlaySetting::Load()->BgmVolume);
        if (!Film::WasIntact(end)) FileUtility::DeleteFile(file);  // a damaged film is downloaded again
        if (end == Film::End::Unplayable) {
            co_await CommonSceneManager::StartScene();
            co_await CommonPopupManager::Tell(Message::MovieFailedMessage);
        }
        const auto next = SessionData::Get(MOVIE_RETURN_SCENE, SceneName::HomeScene);
        SessionData::Set(SCENE_NAME, next);  // LoadScene then turns the screen back to the format of `next`
        co_await CommonSceneManager::LoadScene(next);
    }
};

const auto type = ComponentType<MovieSceneController>("MovieSceneController");

}  // namespace
