// A message below the header: a chapter for which the reader waited is now open. A tap opens its title.
#pragma once

#include "platform/ui/ui.h"

class ChapterTimeReleaseNotificationPanel : public Component {
public:
    void SetData(int titleId);  // shows the panel for this title

    void OnClickSelect();  // opens the title's page
    void OnClickClose();   // hides and deletes the panel

    Ref<Object> titleLogo;
    Ref<Widget> container;  // the part that moves and fades

private:
    void Slide(bool isComing, std::function<void()> finished);  // shows or hides the panel

    int titleId_ = 0;
    bool isMoving_ = false;  // the panel is appearing or disappearing
};
