#include "home/seemore/see_more.h"

#include "home/seemore/see_more_popup.h"
#include "platform/at_start.h"
#include "shared/home/home_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/web/page_screens.h"

namespace {

SeeMorePopup& Open(std::function<void()> closed = {}) {
    return *CommonPopupManager::ShowPopup<SeeMorePopup>("Prefabs/Popup/SeeMorePopup", std::move(closed));
}

MHomeLayoutBannerDao::List EntriesOf(int layoutId) {
    const auto& entries = HomeData().mHomeLayoutBannerDao;
    return entries ? entries->GetDtoListLayout(layoutId) : MHomeLayoutBannerDao::List();
}

// The stories behind a tile, under the text that it has. False where neither is there.
bool ShowTile(int groupId, int layoutId, int popupId) {
    const auto& items = HomeData().mFeatureListDao;
    const auto& tiles = HomeData().mFeatureGroupDao;
    const auto behind = items ? items->GetGroupIdDtoList(groupId) : MFeatureListDao::Items();
    const auto lines = tiles ? tiles->GetHomeLayoutDtoList(layoutId) : MFeatureGroupDao::Lines();
    if (behind.empty() && lines.empty()) return false;
    std::string label;
    for (const auto& [line, row] : lines) {
        for (const auto& tile : row)
            if (tile->groupId == groupId) label = tile->displayLabel;
    }
    SeeMore::ShowSeeMoreFeaturePopup(behind, label, popupId);
    return true;
}

const AtStart bindings([] {
    pageScreens->SeeMore = [](E_HomeLayoutType layoutType, int layoutId, int popupId) {
        const auto entries = EntriesOf(layoutId);
        if (!entries.empty()) SeeMore::ShowSeeMorePopup(layoutType, layoutId, entries, popupId);
        return !entries.empty();
    };
    pageScreens->SeeMoreFeature = ShowTile;
    pageScreens->SeeMoreBundle = [](int layoutId, int popupId) {
        SeeMore::ShowSeeMoreBundlPopup(layoutId, popupId);
    };
    pageScreens->LoadSeeMore = SeemoreInfoDao::Using;
});

}  // namespace

void SeeMore::ShowSeeMorePopup(E_HomeLayoutType layoutType, int layoutId,
                               const MHomeLayoutBannerDao::List& entries, int popupId,
                               const std::string& label, std::function<void()> closed) {
    Open(std::move(closed)).ShowSeeMorePopup(layoutType, layoutId, entries, popupId, label);
}

void SeeMore::ShowSeeMoreBundlPopup(int layoutId, int popupId,
                                    const std::optional<MBundleGetItemDao::List>& sameBundles) {
    Open().ShowSeeMoreBundlPopup(layoutId, popupId, sameBundles);
}

void SeeMore::ShowSeeMoreFeaturePopup(const MFeatureListDao::Items& items, const std::string& label,
                                      int popupId) {
    Open().ShowSeeMoreFeaturePopup(items, label, popupId);
}

void SeeMore::ShowSeeMoreRecommendPopup(int layoutId, const std::vector<int>& stories, int popupId,
                                        const std::string& label) {
    Open().ShowSeeMoreRecommendPopup(layoutId, stories, popupId, label);
}

bool SeeMore::ShowLayout(int layoutId, int headerLayout) {
    const auto& layouts = HomeData().mHomeLayoutDao;
    const auto layout = layouts ? layouts->GetDtoListLayout(layoutId) : nullptr;
    if (layout)
        ShowSeeMorePopup(layout->homeLayoutType, headerLayout != 0 ? headerLayout : layoutId,
                         EntriesOf(layoutId), layout->popupId);
    return layout != nullptr;
}
