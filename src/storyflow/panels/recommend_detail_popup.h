// A recommended story, and the way into it.
#pragma once

#include "platform/scene/component.h"

class RecommendDetailPopup : public Component {
public:
    static void Open(int gstoryId, const std::string& caption);

    void OnStoryButton();
    void OnCloseButton();

private:
    int gstoryId_ = 0;
};
