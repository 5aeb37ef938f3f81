// Below the header: a chapter has opened that the reader had to wait for. It leads to its title.
#pragma once

#include "platform/ui/ui.h"

class ChapterTimeReleaseNotificationPanel : public Component {
public:
    void SetData(int titleId);

    void OnClickSelect();
    void OnClickClose();

    Ref<Object> titleLogo;
    Ref<Widget> container;  // what moves and fades

private:
    void Slide(bool isComing, std::function<void()> finished);

    int titleId_ = 0;
    bool isMoving_ = false;
};
