// A message below the header: a chapter for which the reader waited is now open. A tap opens its title.
#pragma once

#include "platform/ui/ui.h"

class ChapterTimeReleaseNotificationPanel : public Component {
public:
    void SetData(int titleId);

    void OnClickSelect();
    void OnClickClose();

    Ref<Object> titleLogo;
    Ref<Widget> container;  // the part that moves and fades

private:
    void Slide(bool isComing, std::function<void()> finished);

    int titleId_ = 0;
    bool isMoving_ = false;
};
