// Starts stories from the reader's room. The server decides with which chapter a story begins.
#pragma once

namespace RoomStories {

void OnStartStory(int gstoryId, const char* route);

// The server's numbers for what the reader does with a character's message, which is a short story.
enum MessageAction {
    COMPEL_MESSAGE_ACTION_TYPE_POPUP_PLAY,  // reads it from the popup
    COMPEL_MESSAGE_ACTION_TYPE_CANCEL,      // keeps it for later
    COMPEL_MESSAGE_ACTION_TYPE_MEMORY_PLAY  // reads it from the memories
};
// Starts the story of a message, and reports the action to the server.
void PlayMessage(int gstoryId, MessageAction action);

}  // namespace RoomStories
