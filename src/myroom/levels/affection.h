// Shows the character's affection for the reader: the level, and the progress to the next one.
#pragma once

#include "myroom/breaks/break_indicator.h"

class Affection : public Component {
public:
    void ShowScore();           // shows the values that the server sent last
    Task<> SetAppealTask();     // reports a touch to the server and shows its effect
    static bool HasNewLevel();  // whether there is a level that the reader hasn't been told about
    Task<> AnnounceLevel();     // tells the reader about a new level; ends when they close the popup

    Event<> levelAnnounced;  // fired when the popup about a new level has closed

    Ref<BreakIndicator> indicator;

private:
    Task<> MeterUp(float start, float end);  // `start`, `end`: from 0 to 1
    void ShowLevel();
};
