// A popup with a recommended story and a button to read it.
#pragma once

#include "platform/scene/component.h"

struct ListedStory;

class RecommendDetailPopup : public Component {
public:
    static void Open(const ListedStory& story, const std::string& caption);

    void OnStoryButton();  // starts the story, or shows its details

private:
    void SetStory(const ListedStory& story, const std::string& caption);

    int gstoryId_ = 0;
    bool isReadable_ = true;  // the story is free to start, or the reader owns it
};
