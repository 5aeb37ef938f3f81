// A balance that lies over the header's own and counts up by today's gain.
#pragma once

#include "platform/ui/ui.h"

class HeaderCounter : public Component {
public:
    std::string over;  // the header's object
    Ref<Object> icon;
    Ref<Object> number;

    void Show(int balance);
    void Add(int gain);
};
