#include "reader/novel/script_engine_novel_controller.h"

#include "core/storage/session_data.h"
#include "platform/scene/types.h"
#include "reader/common/after_story.h"

void ScriptEngineNovelController::SetOffers(const PersonalConfig& config) const {
    if (config.NextPopup == 1) AfterStory::SetNextStory(config);
    if (config.GstoryPopup == 1) {
        AfterStory::SetChapters(config);
        SessionData::Set(SessionDataKey::GSTORY_POPUP_FLAG, 1);
    }
    AfterStory::CountStory(config);
}

static const auto type = ComponentType<ScriptEngineNovelController>("ScriptEngineNovelController");
