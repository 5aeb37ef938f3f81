// The Free tab: blocks of stories that cost nothing.
#pragma once

#include "platform/ui/lists/arrangement.h"

class FreeTabContainer : public Component {
public:
    void SetHomeFreeLayout();     // makes the blocks from the home's data
    void RemakeHomeFreeLayout();  // ... again

    Ref<Table> contentsTable;  // in the order of names

protected:
    void OnStart() override;
};
