// Interface to the header and footer. AwakeScene fills them.
#pragma once

#include "platform/scene/component.h"
#include "shell/names/scene_name.h"

class ScreenBars : public Component {
public:
    virtual void SetSceneName(const std::string& sceneName) = 0;  // shows this title in the header
    // Marks the current section. `isHomeActive`: on the new home screen, whether its main tab is open.
    virtual void SetSelectedFooterButton(SelectedFooterButtonType buttonType, bool isHomeActive) = 0;
};
