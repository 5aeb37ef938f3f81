// Tells when the reader has pulled a list to its end, and keeps it there.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class MainScrollObserver : public Component {
public:
    Event<> OnScrollDown;  // once for each drag
    int frames = 10;       // at the end of the list
    void Reset();          // the list shows something else: a drag before that doesn't count

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    bool isPulled_ = false;
    int dragvalueCount_ = 0;  // frames at the end
};
