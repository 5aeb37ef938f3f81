/*
 * Shows a bundle's label as a badge and repeats this in OnUpdate when the catalogue changes.
 */
#include "home/blocks/bundle_badge.h"

#include "platform/scene/object.h"
#include "shell/widgets/badge.h"
#include "state/master/master_dao.h"

namespace {
constexpr float kWidest = 206;  // units; maximum width of the badge
}

void BundleBadge::Show(int bundleId) {
    bundleId_ = bundleId;
    bundles_ = MasterDao::MBundleDao();
    const auto bundle = bundles_ ? bundles_->GetDto(bundleId) : nullptr;
    ShowBadge(Host(), "DisplayLabel", bundle ? bundle->label : "", kWidest);
}

void BundleBadge::OnUpdate() {
    // Compares the pointers, not the contents: a newly loaded catalogue is another object. Show
    // stores it, so this runs once per change.
    if (MasterDao::MBundleDao() != bundles_) Show(bundleId_);
}
