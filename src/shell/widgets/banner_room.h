// Adapts the height of a banner, or of several in a carousel, to the first one's picture. All get the same
// height, so that a carousel doesn't change its size when it moves.
#pragma once

#include "platform/scene/component.h"
#include "platform/scene/event.h"

class BannerRoom : public Component {
public:
    // Fired when the height has changed, and the lists around the banner have made room.
    Event<> heightChanged;

    void Add(Object& banner);  // adds a banner, before its picture has loaded
    void FitToPicture(const Object& banner, Vec2 picture);

private:
    void SetHeight(float height);

    std::vector<Ref<Object>> banners_;
};
