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

// Fades the scene out and goes on to another one. Of several wishes the last one counts.
void Go(SceneName scene);
// The same for tasks that wait: the scene ends with the frame in which this one does.
Task<> LoadScene(SceneName sceneName);
// At once, without a fade: the way out after errors.
void LoadSceneSync(SceneName sceneName);
// Says that the data of a screen is missing, and goes back to the title.
Task<> ErrorScene();
// To the reading scene of the story's play mode, as the session has it.
void GotoPlayScene(Component& controller);

// For what goes on although the popup or list that began it is closed or hidden. It ends with the scene.
TaskHandle StartOnScene(Task<> task);

void AwakeScene(const std::string& headerTitle = {},
                SelectedFooterButtonType selectedFooterButtonType = SelectedFooterButtonType::NONE,
                bool isAnalyticsLogEvent = true);
// Ends when the scene is there, and the reader back from the shop: see Shop::ReplaceTicket.
Task<> StartScene();

// What the scene in between needs, which turns the screen.
void Connect();
void ArriveAt(SceneName scene);          // a page: what belonged to the last story is over
SceneName GetSceneName(SceneName name);  // the renewed home has a scene of its own
bool IsConnectScene(SceneName sceneName, SceneName nextSceneName);

}  // namespace CommonSceneManager
