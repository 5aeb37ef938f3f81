// For a list on a page of the home: it ends above what the home offers there, the buttons over it make room
// while it is scrolled, and the link back to the top leads to its start.
#pragma once

#include "home/screen/controls/home_scrolling.h"

class ListInHome : public Component {
protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    Ref<HomeScrolling> home_;
    float offset_ = 0;
};
