// The ways from the room into its stories. They are read from the beginning.
#pragma once

namespace RoomStories {

// `route`: from where, for the event log.
void OnStartStory(int gstoryId, const char* route);
// One in which the character had something to say: the server hears that it is read once more.
void PlayMessage(int gstoryId);

}  // namespace RoomStories
