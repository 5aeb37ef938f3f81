// Starts stories from the reader's room, always at their beginning.
#pragma once

namespace RoomStories {

// `route` tells the event log from where the story was opened.
void OnStartStory(int gstoryId, const char* route);

// What the reader does with a character's message, which is a short story. The server counts these.
enum MessageAction {
    COMPEL_MESSAGE_ACTION_TYPE_POPUP_PLAY,
    COMPEL_MESSAGE_ACTION_TYPE_CANCEL,
    COMPEL_MESSAGE_ACTION_TYPE_MEMORY_PLAY
};
void PlayMessage(int gstoryId, MessageAction action);

}  // namespace RoomStories
