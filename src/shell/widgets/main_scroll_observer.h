// Fires an event when the reader pulls a list to its end and holds it there.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class MainScrollObserver : public Component {
public:
    Event<> OnScrollDown;  // fired once for each drag
    int frames = 10;       // number of frames for which the reader must hold the list at its end
    void Reset();          // ignores earlier drags; call it when the list shows something else

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    bool isPulled_ = false;
    int dragvalueCount_ = 0;  // number of frames for which the list was at its end
};
