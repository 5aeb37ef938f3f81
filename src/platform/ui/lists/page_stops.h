// A strip of pages comes to rest at one of them: the next one in the direction of the finger. It stands on
// the strip's scroll view.
#pragma once

#include "platform/scene/component.h"

class PageStops : public Component {
public:
    float page = 0;  // units, from one to the next

protected:
    void OnCreate() override;

private:
    void Snap();

    float startOffset_ = 0;  // of the drag
};
