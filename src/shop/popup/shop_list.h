// What a tab of the shop shows.
#pragma once

#include "platform/scene/object.h"
#include "shop/popup/shop_screen.h"

class ShopList : public Component {
public:
    // From what the server and the store last said.
    void Show() {
        if (!std::exchange(isBuilt_, true)) Build();
    }
    void SetOutdated() { isBuilt_ = false; }

protected:
    virtual void Build() = 0;
    ShopScreen& Screen() const { return *Host().Nearest<ShopScreen>(); }

private:
    bool isBuilt_ = false;
};
