// Starts stories from the reader's room. The server decides with which chapter a story begins.
#pragma once

namespace RoomStories {

// `route` tells the event log from where the story was opened.
void OnStartStory(int gstoryId, const char* route);

// The server's numbers for what the reader does with a character's message, which is a short story.
enum MessageAction {
    COMPEL_MESSAGE_ACTION_TYPE_POPUP_PLAY,
    COMPEL_MESSAGE_ACTION_TYPE_CANCEL,
    COMPEL_MESSAGE_ACTION_TYPE_MEMORY_PLAY
};
void PlayMessage(int gstoryId, MessageAction action);

}  // namespace RoomStories
