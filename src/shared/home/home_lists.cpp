#include "shared/home/home_lists.h"

namespace {

template <class Dao>
void MergeInto(std::shared_ptr<Dao>& to, const std::shared_ptr<Dao>& from) {
    if (!from) return;
    if (!to)
        to = std::make_shared<Dao>(*from);
    else if constexpr (requires { to->SetDtoDic(from->GetDtoList()); })
        to->SetDtoDic(from->GetDtoList());
    else
        to->SetDtoList(from->GetDtoList());
}

}  // namespace

void HomeLists::Merge(const HomeLists& other) {
    MergeInto(mHomeLayoutDao, other.mHomeLayoutDao);
    MergeInto(mHomeLayoutBannerDao, other.mHomeLayoutBannerDao);
    MergeInto(mAnnounceBannerDao, other.mAnnounceBannerDao);
    MergeInto(mMorePopupHeaderDao, other.mMorePopupHeaderDao);
    MergeInto(mFeatureGroupDao, other.mFeatureGroupDao);
    MergeInto(mFeatureListDao, other.mFeatureListDao);
}
