// The story has ended, or the reader has had enough of it.

#include "core/storage/session_data.h"
#include "reader/common/reader_controller.h"
#include "storyflow/last_scene.h"

Task<> ReaderController::OnGotoAnotherSceneTask(ConfigRef config) {
    if (_FinishDestination == ScriptEngine::FinishDestination::DEFAULT) {
        co_await GoingToOtherScene(config);
    } else {  // no offers
        SessionData::Set(SessionDataKey::TUTORIAL_START_FLAG, false);
        co_await ReturnToLastScene();
    }
}
