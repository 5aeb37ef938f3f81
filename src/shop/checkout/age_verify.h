// Limits how much the reader may spend in a month, by their birthday or by the age that they choose here.
// Asks minors whether their parents agree. Once the reader may buy, asks nothing more until the app restarts.
#pragma once

#include "platform/ui/ui.h"

class AgeVerify : public Component {
public:
    // Sets the reader's monthly limit by their age. Asks for the age if their birthday isn't known. Returns
    // false if they may not buy.
    Task<bool> Check();

    void OnAgeType1Button() { Choose(1); }  // under 16
    void OnAgeType2Button() { Choose(2); }  // under 18
    void OnAgeType3Button() { Choose(3); }  // adult

private:
    Task<int> AskForAge();  // returns an ageType_, not years
    void Choose(int type) { ageType_ = type; }

    int ageType_ = 0;  // as in Choose(); 0: not answered yet
};
