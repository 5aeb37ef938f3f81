#include "myroom/stories.h"

#include "interfaces/storyflow.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log_config.h"
#include "shell/resident/resident_object.h"

namespace {

Task<> ReportMessage(int gstoryId, RoomStories::MessageAction action) {
    co_await CommonWebRequest::Api(
        CairnConfig::API_POST_COMPEL_MESSAGE,
        {{"m_gstory_id", gstoryId}, {"play_message_type", static_cast<int>(action)}});
}

}  // namespace

void RoomStories::OnStartStory(int gstoryId, const char* route) {
    StoryFlow::Begin({.gstoryId = gstoryId, .route = route});
}

// Starts the story of a message, and reports the message as read, because it would appear again otherwise.
// `Resident()` runs the report, because it must continue when the reader leaves the room.
void RoomStories::PlayMessage(int gstoryId, MessageAction action) {
    OnStartStory(gstoryId, EventLogConfig::ROUTE_MY_ROOM_COMPEL_MESSAGE);
    Resident().Start(ReportMessage(gstoryId, action));
}
