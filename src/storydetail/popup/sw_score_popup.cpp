/*
 * Closes the popup on either answer, and on agreement then starts the chapter that
 * ShowSwStoryNotice() stored in chapter_. That call must therefore come before the reader can tap,
 * or StartStory() would pass on a default-constructed chapter.
 */
#include "storydetail/popup/sw_score_popup.h"

#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "storydetail/popup/start.h"
#include "storydetail/story_detail_dao.h"

void SwScorePopup::StartStory() {
    CommonPopupManager::Close(Host());
    StoryDetail::StartStory(*this, StoryDetailDao::Data(), chapter_,
                            EventLogConfig::ROUTE_STORY_DETAIL_SIMPLE_POPUP);
}

void SwScorePopup::OnCloseSwScorePopupp() { CommonPopupManager::Close(Host()); }

static const auto type = ComponentType<SwScorePopup>("SwScorePopup")
                             .Method("StartStory", &SwScorePopup::StartStory)
                             .Method("OnCloseSwScorePopupp", &SwScorePopup::OnCloseSwScorePopupp);
