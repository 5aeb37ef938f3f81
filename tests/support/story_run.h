// A reader before the sample stories: known to the server, with the catalogue at hand, and a name of their
// own.
//
//     class LoadingTest : public StoryRun {};
//     TEST_F(LoadingTest, ...) {
//         StoryHelper::SetContinueSession(kStory, 0);
//         Go(SceneName::StoryScene);
//         ASSERT_TRUE(Arrives(SceneName::PlayScene));
//     }
#pragma once

#include "core/storage/session_data.h"
#include "platform/scene/scenes.h"
#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "tests/support/screen.h"
#include "tests/support/server_run.h"

class StoryRun : public ServerRun, public Screen {
protected:
    // The first chapter of the first story.
    static constexpr int kTitle = 1, kStory = 101, kChapter = 1011, kScenario = 201011;
    static constexpr std::int64_t kScript = 301011;

    StoryRun() : ServerRun(Stories::Sample) {
        BecomeUser();
        Do(CommonWebRequest::Api(CairnConfig::API_GET_COMMON_USER));
        Do(MasterDao::Using(CommonWebRequest::Api(CairnConfig::API_GET_MASTER_CHECK)));
        EditUser().firstName = "澪";
        EditUser().lastName = "水野";
        SessionData::Set(SessionDataKey::SCENE_NAME, SceneName::TopScene);
    }

    // Runs a task to its end.
    template <class T>
    static void Do(Task<T> task) {
        bool isDone = false;
        const auto run = [&](Task<T> inner) -> Task<> {
            co_await std::move(inner);
            isDone = true;
        };
        Owner().Start(run(std::move(task)));
        EXPECT_TRUE(WaitUntil([&] { return isDone; }));
    }

    static void Go(SceneName scene) { Owner().Start(CommonSceneManager::LoadScene(scene)); }
    static bool Arrives(SceneName scene) {
        return WaitUntil([scene] { return Scenes::Active() == EnumName(scene); });
    }

    static std::string Shown(std::string_view label) {
        const Object* object = Object::Find(label);
        return object && object->IsActive() ? object->Get<Label>()->Text() : "";
    }

private:
    static Component& Owner() {
        Root();
        return *Object::FindFirst<UIRoot>();
    }
};
