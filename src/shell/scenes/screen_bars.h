// Interface to the header and footer. AwakeScene fills them.
#pragma once

#include "platform/scene/component.h"
#include "shell/names/scene_name.h"

class ScreenBars : public Component {
public:
    virtual void SetSceneName(const std::string& sceneName) = 0;  // shows this title in the header
    // `isHomeActive`: false if the home shows another tab than its main one.
    virtual void SetSelectedFooterButton(SelectedFooterButtonType buttonType, bool isHomeActive) = 0;
};
