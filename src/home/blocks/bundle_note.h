// What a bundle promises on its card, such as how much it saves: that changes with what the reader buys.
#pragma once

#include "platform/scene/component.h"
#include "state/master/bundles.h"

class BundleNote : public Component {
public:
    void Show(int bundleId);

protected:
    void OnUpdate() override;

private:
    int bundleId_ = 0;
    Json::Shared<MBundleDao> known_;
};
