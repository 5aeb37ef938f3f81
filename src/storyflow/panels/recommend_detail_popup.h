// A recommended story, and the way into it.
#pragma once

#include "platform/scene/component.h"

struct ListedStory;

class RecommendDetailPopup : public Component {
public:
    static void Open(const ListedStory& story, const std::string& caption);

    void OnStoryButton();

private:
    void SetStory(const ListedStory& story, const std::string& caption);

    int gstoryId_ = 0;
    bool isOpen_ = true;  // it begins for nothing, or is the reader's own
};
