// Makes a list of pages stop at the next page in the direction of the drag. Add it to the list's scroll view.
#pragma once

#include "platform/scene/component.h"

class PageStops : public Component {
public:
    float pageDistance = 0;  // distance between two pages, in units

protected:
    void OnCreate() override;

private:
    void Snap();

    float dragStartOffset_ = 0;
};
