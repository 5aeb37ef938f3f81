/*
 * Shows a bundle's label on its card and repeats this when MasterDao holds another catalogue
 * object than the one stored in known_.
 */
#include "home/blocks/bundle_note.h"

#include "platform/scene/object.h"
#include "shell/widgets/badge.h"
#include "state/master/master_dao.h"

namespace {
constexpr float kWidest = 206;  // units
}

void BundleNote::Show(int bundleId) {
    bundleId_ = bundleId;
    known_ = MasterDao::MBundleDao();
    const auto bundle = known_ ? known_->GetDto(bundleId) : nullptr;
    ShowBadge(Host(), "DisplayLabel", bundle ? bundle->label : "", kWidest);
}

void BundleNote::OnUpdate() {
    if (MasterDao::MBundleDao() != known_) Show(bundleId_);
}
