// Changes to another screen:
//
//     CommonSceneManager::Go(SceneName::HomeScene);
//
// The controller of each scene calls AwakeScene when its objects exist, and StartScene when it has something
// to show:
//
//     void HomeSceneController::OnCreate() {
//         CommonSceneManager::AwakeScene(Message::HomeSceneName, SelectedFooterButtonType::HOME);
//     }
//     …
//     co_await CommonSceneManager::StartScene();   // until then the scene is covered
//
// Main thread only.
#pragma once

#include "platform/scene/component.h"
#include "shell/names/scene_name.h"

namespace CommonSceneManager {

// Fades the scene out and loads another one. If called several times, the last call counts.
void Go(SceneName scene);
// Does the same as Go, and ends in the last frame of the old scene.
Task<> LoadScene(SceneName sceneName);
// Changes at once, without fading. For use after errors.
void LoadSceneSync(SceneName sceneName);
// Tells the reader that the screen's data is missing, and returns to the title screen.
Task<> ErrorScene();
// Opens the scene in which the current story is read. SessionData has its play mode.
void GotoPlayScene(Component& controller);

// Runs a task until the scene ends, even if the popup or list that started it has closed.
TaskHandle StartOnScene(Task<> task);

// Covers the scene until StartScene, and fills the header and footer. `isAnalyticsLogEvent`: report the scene
// to the usage statistics.
void AwakeScene(const std::string& headerTitle = {},
                SelectedFooterButtonType selectedFooterButtonType = SelectedFooterButtonType::NONE,
                bool isAnalyticsLogEvent = true);
// Shows the scene, and ends when it is visible. If the shop then opens (see Shop::OpenForNewTicket), ends
// when it is closed.
Task<> StartScene();

// The functions below are only for scene changes. SceneConnectScene is shown between some scenes, and rotates
// the screen.
void Connect();                         // leaves SceneConnectScene, and opens the next scene
void SetCurrentScene(SceneName scene);  // stores the scene's name, and deletes data of the last story
// Returns the scene that really opens for `name`: MainScene instead of HomeScene if the app uses the new home
// screen.
SceneName GetSceneName(SceneName name);
// True if the empty SceneConnectScene is always shown between these two scenes. It is also shown when the
// reader leaves a landscape screen.
bool IsConnectScene(SceneName sceneName, SceneName nextSceneName);

}  // namespace CommonSceneManager
