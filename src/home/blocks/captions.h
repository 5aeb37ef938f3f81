// Captions: the short texts below stories' names in the home. Some are loaded after the cards are shown.
#pragma once

#include "platform/ui/label.h"

// On each label that shows a caption: keeps the id of the caption's story.
class GstoryKeepClass : public Component {
public:
    int GstoryId = 0;
};

void ShowCaption(Object& label, int gstoryId);  // shows the story's caption on the label
// Loads the missing captions of all cards in a block or popup. Call it when the cards exist.
void LoadCaptions(Component& list);
