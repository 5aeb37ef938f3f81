// The badge on a bundle's card, such as how much it saves. It changes with the reader's purchases.
#pragma once

#include "platform/scene/component.h"
#include "state/master/bundles.h"

class BundleBadge : public Component {
public:
    void Show(int bundleId);

protected:
    void OnUpdate() override;

private:
    int bundleId_ = 0;
    Json::Shared<MBundleDao> bundles_;  // the catalogue's bundles when the badge was updated last
};
