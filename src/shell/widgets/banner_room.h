// The room for banners: a strip of them, or one that stands alone. It is as high as the first one's picture
// asks: most pictures are wide, those of the regular format (750 x 420) nearly twice as high. The others have
// to suit it, so that a strip that turns stays as it is.
#pragma once

#include "platform/scene/component.h"
#include "platform/scene/event.h"

class BannerRoom : public Component {
public:
    Event<> changed;  // after the tables around it have made room

    void Add(Object& banner);                       // while its picture is still on its way
    void Suit(const Object& banner, Vec2 picture);  // which has come

private:
    void SetHeight(float height);

    std::vector<Ref<Object>> banners_;
};
