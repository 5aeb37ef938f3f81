// Fires an event shortly after the reader has scrolled a list to its end.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class MainScrollObserver : public Component {
public:
    Event<> OnScrollDown;  // fired at the list's end, once for each drag
    int frames = 10;       // number of frames that the list must be at its end before the event
    void Reset();          // ignores earlier drags; call it when the list shows something else

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    bool wasDragged_ = false;
    int dragvalueCount_ = 0;  // number of frames for which the list was at its end
};
