// Fires an event when the reader pulls a list to its end and holds it there.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class MainScrollObserver : public Component {
public:
    Event<> OnScrollDown;  // fired once for each drag
    int frames = 10;       // how long it must be held there
    void Reset();          // call it when the list shows something else: earlier drags don't count then

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    bool isPulled_ = false;
    int dragvalueCount_ = 0;  // frames at the end
};
