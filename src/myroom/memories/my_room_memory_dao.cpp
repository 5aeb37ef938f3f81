/*
 * Fetches the memories of the room's character and writes them, field by field, into the one
 * shared roomMemories. Callers wait for Using() and then read roomMemories, whether or not the
 * call has succeeded.
 */
#include "myroom/memories/my_room_memory_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"
#include "state/user/my_room_dao.h"

Task<> MyRoomMemoryDao::Using() {
    MyRoomMemoryDao& memories = roomMemories;
    // The reset must come before the call: the early return after a failed call would otherwise
    // leave the lists of the previous character in place. It also sets the ID by which the popup
    // finds the name and picture in the catalogue.
    if (memories.charaId != MyRoom().charaId) memories = {.charaId = MyRoom().charaId};
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_MYROOM_MEMORY);
    if (!data) co_return;
    Json::LenientReader reply(*data, "memories");
    reply.Nullable("chara_name").Into(memories.charaName);
    reply.Nullable("reward_story_release_count").Into(memories.rewardStoryCount.released);
    reply.Nullable("reward_story_all_count").Into(memories.rewardStoryCount.all);
    reply.Nullable("event_story_release_count").Into(memories.eventStoryCount.released);
    reply.Nullable("event_story_all_count").Into(memories.eventStoryCount.all);
    reply.Nullable("album_release_count").Into(memories.albumCount.released);
    reply.Nullable("album_all_count").Into(memories.albumCount.all);
    reply.Nullable("unplayed_message_flag").Into(memories.unplayedMessageFlag);
    reply.Read("reward_story_list", memories.rewardStoryList);
    reply.Read("event_story_list", memories.eventStoryList);
    reply.Read("album_list", memories.albumList);
    reply.Read("compel_message_list", memories.messageList);
}
