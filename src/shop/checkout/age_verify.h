// Finds out how much the reader may spend in a month: by their birthday or, without one, by asking. The young
// ones are asked whether their parents agree. Once in a run of the app.
#pragma once

#include "platform/ui/ui.h"

class AgeVerify : public Component {
public:
    // False when the reader may not buy. The panel shows itself while it asks.
    Task<bool> Settle();

    void OnAgeType1Button() { Choose(1); }
    void OnAgeType2Button() { Choose(2); }
    void OnAgeType3Button() { Choose(3); }

private:
    Task<int> Ask();
    void Choose(int type) { type_ = type; }

    int type_ = 0;  // 1 below 16, 2 below 18, 3 grown up; 0 before the answer
};
