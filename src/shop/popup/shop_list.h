// Base class of the lists in the shop's tabs.
#pragma once

#include "platform/scene/object.h"
#include "shop/popup/shop_screen.h"

class ShopList : public Component {
public:
    // Call it when the shop's data has changed. A hidden list is rebuilt when it is shown.
    void Rebuild() {
        isBuilt_ = false;
        if (IsEnabledAndShown()) OnEnable();
    }

protected:
    void OnEnable() override {
        if (!std::exchange(isBuilt_, true)) Build();
    }
    virtual void Build() = 0;                                             // fills the list
    ShopScreen& Screen() const { return *Host().Nearest<ShopScreen>(); }  // the popup that contains this list

private:
    bool isBuilt_ = false;  // false: Build must run before the list is shown
};
