// Tutorials for the first visits: touches, the story that they unlock, the events, and the star for
// favourites.
#pragma once

#include "platform/ui/ui.h"

class RoomTutorials : public Component {
public:
    // True until the reader has seen the introduction. Until then the room plays no music, and doesn't
    // announce new stories or messages.
    static bool IsMyRoomTutorial();

    // Each function shows its tutorial if it is due now, and ends when the reader has closed it.
    Task<> ShowTouchTutorial();
    Task<> ShowStoryTutorial();
    Task<> ShowTutorialIntroPanel();  // introduces the room, then the events
    Task<> ShowFavoriteTutorial();

    // Ask the scene to answer a touch, to open the memories, or to start the music.
    Event<> touchRequested, memoriesRequested, musicRequested;

private:
    // Shows one step of a tutorial. `target`: name of the object to point at. `note`: small text below.
    Task<> Explain(std::string text, const char* target, std::string note = {});
};
