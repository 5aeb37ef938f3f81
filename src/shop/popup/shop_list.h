// Base class of the lists in the shop's tabs.
#pragma once

#include "platform/scene/object.h"
#include "shop/popup/shop_screen.h"

class ShopList : public Component {
public:
    // Fills the list again, now or when it is next shown. Call it when the shop's data has changed.
    void Rebuild() {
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
