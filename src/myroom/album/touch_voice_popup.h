// A still that speaks where it is touched. Others open it with Album::ShowTouchVoices.
#pragma once

#include "platform/scene/component.h"

class TouchVoicePopup : public Component {
public:
    void OnCloseButton();
};
