#include "home/blocks/bundle_note.h"

#include "platform/scene/object.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

void BundleNote::Show(int bundleId) {
    bundleId_ = bundleId;
    known_ = MasterDao::MBundleDao();
    const auto bundle = known_ ? known_->GetDto(bundleId) : nullptr;
    ShowNote(Host(), "DisplayLabel", bundle ? bundle->label : "");
}

void BundleNote::OnUpdate() {
    if (MasterDao::MBundleDao() != known_) Show(bundleId_);
}
