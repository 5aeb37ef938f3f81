// The choice of the language in which the server tells the stories.
#pragma once

#include "platform/ui/controls/pull_down.h"

class LanguagePopup : public Component {
public:
    // Ends when the popup is closed, and the captions of the titles are there in the language that was
    // chosen.
    static Task<> Choose();

    void OnChangePullDown();

    Ref<PullDown> languages;  // set by the layout

protected:
    void OnCreate() override;
};
