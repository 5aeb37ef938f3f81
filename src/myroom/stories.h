// The ways from the room into its stories. They are read from the beginning.
#pragma once

namespace RoomStories {

// `route`: from where, for the event log.
void OnStartStory(int gstoryId, const char* route);

// What becomes of a story in which the character has something to say, as the server counts it.
enum MessageAction {
    COMPEL_MESSAGE_ACTION_TYPE_POPUP_PLAY,
    COMPEL_MESSAGE_ACTION_TYPE_CANCEL,
    COMPEL_MESSAGE_ACTION_TYPE_MEMORY_PLAY
};
void PlayMessage(int gstoryId, MessageAction action);

}  // namespace RoomStories
