// Guides the first visits: to the touches, the story that they open, the events and the favourite's star.
#pragma once

#include "platform/ui/ui.h"

class RoomTutorials : public Component {
public:
    // Until the reader has seen the introduction, the room has no music, and nobody is told of anything else.
    static bool IsMyRoomTutorial();

    // Each does nothing unless it is time for it, and ends when the reader has tapped it away.
    Task<> ShowTouchTutorial();
    Task<> ShowStoryTutorial();
    Task<> ShowTutorialIntroPanel();
    Task<> ShowFavoriteTutorial();

    Event<> touch, memories, music;  // the reader is led to them

private:
    Task<> Explain(std::string text, const char* target, std::string note = {}, bool isKnown = false);
};
