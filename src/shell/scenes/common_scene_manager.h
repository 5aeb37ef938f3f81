// The one way from screen to screen:
//
//     CommonSceneManager::Go(SceneName::HomeScene);
//
// and the controller of each scene says when its objects are there, and when it has something to show:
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
// The same for tasks that wait: the scene ends with the frame in which this one does.
Task<> LoadScene(SceneName sceneName);
// At once, without a fade: the way out after errors.
void LoadSceneSync(SceneName sceneName);
// Says that the data of a screen is missing, and goes back to the title.
Task<> ErrorScene();
// To the reading scene of the story's play mode, as the session has it.
void GotoPlayScene(Component& controller);

// For tasks that must outlive the popup or list that starts them. They end with the scene.
TaskHandle StartOnScene(Task<> task);

void AwakeScene(const std::string& headerTitle = {},
                SelectedFooterButtonType selectedFooterButtonType = SelectedFooterButtonType::NONE,
                bool isAnalyticsLogEvent = true);
// Ends when the scene is visible, and the shop closed if Shop::ReplaceTicket has opened it.
Task<> StartScene();

// What the scene in between needs, which turns the screen.
void Connect();
void ArriveAt(SceneName scene);          // notes the scene, and clears what belonged to the last story
SceneName GetSceneName(SceneName name);  // the renewed home has a scene of its own
bool IsConnectScene(SceneName sceneName, SceneName nextSceneName);

}  // namespace CommonSceneManager
