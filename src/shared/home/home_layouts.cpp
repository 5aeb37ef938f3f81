/*
 * Builds the URLs of the pictures in home records and searches the list of blocks. The three block
 * pictures share one helper, while announcement banners leave their URL to MasterDao::SetPathUrl.
 * The searches go through GetDtoList() in arrival order and change nothing.
 */
#include "shared/home/home_layouts.h"

#include "state/master/config.h"

using MasterDao::KEY;
using MasterDao::SUB_KEY;

namespace {

// An empty path gives an empty address instead of the bare domain, so callers can tell that there
// is no picture. `folder` goes between the domain and the path.
std::string PictureOf(const std::string& path, KEY key, SUB_KEY subKey, const std::string& folder = {}) {
    if (path.empty()) return {};
    return MasterDao::SRC_DOMAIN() + folder + MasterDao::SetCacheType(key, subKey, path);
}

// The member pointer lets one search serve both ids and types. If several blocks match, the
// earliest wins.
template <class T>
MHomeLayoutDao::Dto First(const MHomeLayoutDao::List& layouts, T MHomeLayoutDto::*field, T value) {
    const auto found =
        std::ranges::find_if(layouts, [&](const auto& layout) { return (*layout).*field == value; });
    return found == layouts.end() ? nullptr : *found;
}

}  // namespace

std::string MHomeLayoutDto::ImagePath() const {
    return PictureOf(imagePath, KEY::m_home_layout, SUB_KEY::background_image_file_name);
}

std::string MHomeLayoutDto::IconImagePath() const {
    return PictureOf(iconImagePath, KEY::m_home_layout, SUB_KEY::icon_image_file_name);
}

std::string MHomeLayoutDto::BannerImagePath() const {
    constexpr auto key = KEY::m_home_announce_banner;
    constexpr auto subKey = SUB_KEY::image_file_name;
    return PictureOf(bannerImagePath, key, subKey, MasterDao::GetSrcFilePath(key, subKey, 0, 0));
}

std::string MAnnounceBannerDto::ImgUrl() const {
    return MasterDao::SetPathUrl(imgUrl, KEY::m_home_announce_banner, SUB_KEY::image_file_name);
}

// "banners/spring.png" gives "spring". Only the last extension goes, so "a.b.png" gives "a.b".
std::string MAnnounceBannerDto::ImgFileNameForCount() const {
    return std::filesystem::path(imgUrl).stem().string();
}

MHomeLayoutDao::Dto MHomeLayoutDao::GetDtoListLayout(int layoutId) const {
    return First(GetDtoList(), &MHomeLayoutDto::homeLayoutId, layoutId);
}

MHomeLayoutDao::Dto MHomeLayoutDao::GetDtoListLayoutType(E_HomeLayoutType layoutType) const {
    return First(GetDtoList(), &MHomeLayoutDto::homeLayoutType, layoutType);
}

MHomeLayoutDao::List MHomeLayoutDao::GetDtoListCommonCategoryList() const {
    List common;
    std::ranges::copy_if(GetDtoList(), std::back_inserter(common),
                         [](const auto& layout) { return layout->category == HOME_LAYOUT_COMMON_TYPE; });
    return common;
}
