// Makes room for banners: adapts the height of a banner, or of several in a carousel, to the first one's
// picture. Banners are normally three times as wide as they are high, but some pictures (750 x 420 pixels)
// need more height. All banners get the same height, so that a carousel doesn't change its size when it
// moves.
#pragma once

#include "platform/scene/component.h"
#include "platform/scene/event.h"

// Fits the height of banners to their pictures.
class BannerRoom : public Component {
public:
    // Fired when the height has changed, and the lists around the banner have made room.
    Event<> heightChanged;

    void Add(Object& banner);                               // adds a banner, before its picture has loaded
    void FitToPicture(const Object& banner, Vec2 picture);  // adapts the height to a loaded picture

private:
    void SetHeight(float height);  // sets the height of all banners

    std::vector<Ref<Object>> banners_;
};
