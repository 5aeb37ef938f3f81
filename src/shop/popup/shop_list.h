// What a tab of the shop shows.
#pragma once

#include "platform/scene/object.h"
#include "shop/popup/shop_screen.h"

class ShopList : public Component {
public:
    // The server has said something new. A hidden list follows when it is shown.
    void Renew() {
        isBuilt_ = false;
        if (IsEnabledAndShown()) OnEnable();
    }

protected:
    void OnEnable() override {
        if (!std::exchange(isBuilt_, true)) Build();
    }
    virtual void Build() = 0;
    ShopScreen& Screen() const { return *Host().Nearest<ShopScreen>(); }

private:
    bool isBuilt_ = false;
};
