// The scene between two others. It rotates the screen to the format that the next one needs.

#include "core/storage/session_data.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/names/scene_name.h"
#include "shell/names/story_scenes.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/scenes/set_resolution.h"
#include "shell/scenes/transition_color.h"
#include "shell/scenes/transition_picture.h"
#include "shell/scenes/window_margin.h"

namespace {

using enum SceneName;
using Resolution = SetResolution::Resolution;

constexpr float kWait = 0.5f;  // seconds

// Runs beside StartScene and waits a fixed half second, not for its end. Connect does nothing if
// another change has been started by then.
Task<> GoOn() {
    co_await Seconds{kWait};
    CommonSceneManager::Connect();
}

// OnCreate prepares the screen by the stored next scene: stories are handled there and leave
// SCENE_NAME as it is, while other scenes go through ArriveAt, which replaces it. OnStart then
// fades this scene in and starts the way onwards.
class SceneConnectController : public Component {
public:
    Ref<Object> FooderHeaderPanel;  // replaces the header and footer of the old scene

protected:
    void OnCreate() override {
        ShowBars(false);
        for (const char* name : {"CampaignPanel", "UnlimitedTicketTutorialPanel"})
            FooderHeaderPanel->Child(name)->SetShown(false);
        if (Object* popups = Object::Find("PopupPanel")) popups->SetShown(false);
        // Has to be read before SetResolution::Set, which changes the answer. ArriveAt needs to
        // know how the screen was held before.
        portraitFlag_ = SetResolution::IsScreenPortrait();
        const auto next = SessionData::Get<SceneName>(SessionDataKey::NEXT_SCENE_NAME);
        if (StoryScenes::Contain(next)) {
            ShowBackground(*StoryScenes::CoverColor(next));
            if (StoryScenes::IsPortraitStory(next)) WindowMargin::Create()->Darken();
            SetResolution::Set(StoryScenes::IsLandscapeStory(next) ? Resolution::LandScape_Left
                                                                   : Resolution::Portrait);
            SessionData::Delete(SessionDataKey::NEXT_SCENE_NAME);
            // StoryScene gets its picture from its own cover, which fades it in (see
            // ScreenPanel::CreateCover).
            if (next != StoryScene) TransitionPicture::Show(next, Host());
        } else {
            ArriveAt(next);
        }
    }

    void OnStart() override {
        Start(CommonSceneManager::StartScene());
        Start(GoOn());
    }

private:
    void ShowBackground(const Color& color) {
        Host().Child("BackgroundPanel")->SetShown(false);
        Host().Child("MainCamera")->Get<Camera>()->SetBackground(color);
    }

    void ShowBars(bool shown) {
        for (const char* name : {"Header", "Footer"}) FooderHeaderPanel->Child(name)->SetShown(shown);
    }

    void ArriveAt(SceneName next) {
        const std::optional<Color> tone = *TransitionColor::current;
        if (tone) ShowBackground(*tone);
        // After a landscape story, portraitFlag_ is false, so the bars stay hidden and AwakeScene
        // isn't called below.
        ShowBars(!tone && portraitFlag_ && !StoryScenes::HasNoBars(next));
        SetResolution::Set(Resolution::Portrait);
        if (portraitFlag_) CommonSceneManager::AwakeScene();
        // Otherwise, the margins would be brighter than the rest of the screen.
        if (tone) WindowMargin::Create()->Host().SetShown(false);
        // Has to follow AwakeScene: a cover created there compares SCENE_NAME with NEXT_SCENE_NAME
        // in FitPage, and this call replaces the first and deletes the second.
        CommonSceneManager::SetCurrentScene(next);
    }

    bool portraitFlag_ = true;  // whether the previous scene had portrait format
};

const auto type = ComponentType<SceneConnectController>("SceneConnectController")
                      .Field("bars", &SceneConnectController::FooderHeaderPanel);

}  // namespace
