// Captions: the short texts below stories' names in the home. Some are loaded after the cards are shown.
#pragma once

#include "platform/ui/label.h"

// Marks a label that shows a story's caption, and stores the story's id.
class GstoryKeepClass : public Component {
public:
    int GstoryId = 0;
};

void ShowCaption(Object& label, int gstoryId);  // shows a story's caption; empty until it is loaded
// Loads the missing captions of all cards in a block or popup. Call it when the cards exist.
void LoadCaptions(Component& list);
