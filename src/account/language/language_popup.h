// Popup to choose the language of the stories.
#pragma once

#include "platform/ui/controls/pull_down.h"

class LanguagePopup : public Component {
public:
    // Opens the popup. Ends when it has closed and the titles' captions are loaded in the chosen language.
    static Task<> Choose();

    void OnChangePullDown();

    Ref<PullDown> languages;

protected:
    void OnCreate() override;
};
