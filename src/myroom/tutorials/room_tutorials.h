// Tutorials for the first visits: touches, the story that they unlock, the events, and the star for
// favourites.
#pragma once

#include "platform/ui/ui.h"

class RoomTutorials : public Component {
public:
    // True until the reader has seen the introduction. Until then the room has no music and shows no other
    // news.
    static bool IsMyRoomTutorial();

    // Each does nothing if it isn't needed now. Otherwise it ends when the reader has closed it.
    Task<> ShowTouchTutorial();
    Task<> ShowStoryTutorial();
    Task<> ShowTutorialIntroPanel();
    Task<> ShowFavoriteTutorial();

    // Ask the scene to touch the character, open the memories, or start the music.
    Event<> touchRequested, memoriesRequested, musicRequested;

private:
    Task<> Explain(std::string text, const char* target, std::string note = {}, bool isKnown = false);
};
