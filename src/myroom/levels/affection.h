// How fond the character is of the reader: the level, and the way to the next one.
#pragma once

#include "myroom/breaks/break_indicator.h"

class Affection : public Component {
public:
    void ShowScore();           // as the server has it
    Task<> SetAppealTask();     // tells the server of a touch, and shows what it has brought
    static bool HasNewLevel();  // that the reader hasn't been told of
    Task<> TellOfLevel();

    Event<> levelTold;

    Ref<BreakIndicator> indicator;

private:
    Task<> MeterUp(float start, float end);
    void ShowLevel();
};
