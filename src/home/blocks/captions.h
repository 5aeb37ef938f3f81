// The line below a story's name: what the home has to say of it. Some come later than their cards.
#pragma once

#include "platform/ui/label.h"

// On a label that shows such a line.
class GstoryKeepClass : public Component {
public:
    int GstoryId = 0;
};

void ShowCaption(Object& label, int gstoryId);
// Once all cards below a block or a popup are there: fetches what some of them lack.
void LoadCaptions(Component& list);
