// The story has ended, or the reader has had enough of it.

#include "core/storage/session_data.h"
#include "doors/story_end.h"
#include "reader/common/reader_controller.h"

Task<> ReaderController::OnGotoAnotherSceneTask(ConfigRef config) {
    if (_FinishDestination == ScriptEngine::FinishDestination::DEFAULT) {
        // The offers are about the story just read, which may have followed another one in this scene.
        if (config->GstoryId != 0) SessionData::Set(SessionDataKey::GSTORY_ID, config->GstoryId);
        co_await GoingToOtherScene(config);
    } else {  // no offers
        co_await ReturnToLastScene();
    }
}
