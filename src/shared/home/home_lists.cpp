/*
 * Fills the lists of a HomeLists from a reply and merges one HomeLists into another. Reading
 * replaces a list as a whole, while merging keeps an existing list and passes it the other side's
 * records.
 */
#include "shared/home/home_lists.h"

namespace {

template <class Dao>
void MergeInto(std::shared_ptr<Dao>& to, const std::shared_ptr<Dao>& from) {
    if (!from) return;
    // Copy the first list instead of sharing its pointer. Otherwise the next merge would also add
    // its records to the list that `from` holds.
    if (!to)
        to = std::make_shared<Dao>(*from);
    else if constexpr (requires { to->SetDtoDic(from->GetDtoList()); })
        to->SetDtoDic(from->GetDtoList());
    else
        to->SetDtoList(from->GetDtoList());
}

template <class Dao>
void ReadFeatures(Json::Reader& reader, std::string_view key, std::shared_ptr<Dao>& features) {
    const auto field = reader.Nullable(key, Json::Rule::OrBlank);
    if (!field) return;
    Json::Object members;
    field.Into(members);
    // Build the new object apart and swap it in only if reading succeeded, so that an invalid
    // value leaves the previous features in place.
    auto read = std::make_shared<Dao>(members, reader);
    if (reader.Ok()) features = std::move(read);
}

}  // namespace

void HomeLists::Read(HomeDataReader& part, std::string_view announcements, std::string_view banners) {
    ReadRecords(part, "m_home_layout_list", mHomeLayoutDao);
    ReadRecords(part, banners, mHomeLayoutBannerDao);
    ReadRecords(part, announcements, mAnnounceBannerDao);
    ReadRecords(part, "m_more_popup_header_list", mMorePopupHeaderDao);
    ReadFeatures(part, "m_feature_group", mFeatureGroupDao);
    ReadFeatures(part, "m_feature_list", mFeatureListDao);
}

void HomeLists::Merge(const HomeLists& other) {
    MergeInto(mHomeLayoutDao, other.mHomeLayoutDao);
    MergeInto(mHomeLayoutBannerDao, other.mHomeLayoutBannerDao);
    MergeInto(mAnnounceBannerDao, other.mAnnounceBannerDao);
    MergeInto(mMorePopupHeaderDao, other.mMorePopupHeaderDao);
    MergeInto(mFeatureGroupDao, other.mFeatureGroupDao);
    MergeInto(mFeatureListDao, other.mFeatureListDao);
}
