#include "myroom/stories.h"

#include "core/storage/session_data.h"
#include "platform/ui/ui_root.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/scenes/common_scene_manager.h"

namespace {

constexpr int COMPEL_MESSAGE_ACTION_TYPE_MEMORY_PLAY = 2;

Task<> ReportMessage(int gstoryId) {
    co_await CommonWebRequest::AsynchronousAPI(
        CairnConfig::API_POST_COMPEL_MESSAGE,
        {{"m_gstory_id", gstoryId}, {"play_message_type", COMPEL_MESSAGE_ACTION_TYPE_MEMORY_PLAY}});
}

}  // namespace

void RoomStories::OnStartStory(int gstoryId, const char* route) {
    EventLogDao::SetStoryStartRoute(route);
    SessionData::Set(SessionDataKey::STORY_GSTORY_ID, gstoryId);
    Object::FindFirst<UIRoot>()->Start(CommonSceneManager::LoadScene(SceneName::StoryScene));
}

void RoomStories::PlayMessage(int gstoryId) {
    OnStartStory(gstoryId, EventLogConfig::ROUTE_MY_ROOM_COMPEL_MESSAGE);
    Object::FindFirst<UIRoot>()->Start(ReportMessage(gstoryId));
}
