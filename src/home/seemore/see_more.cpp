/*
 * Opens SeeMorePopup and fills it with a list, from the caller or from the home's data. The
 * functions that return a Task go through LoadToShow: it tries to show the list from the data at
 * hand, requests it if that fails, and tries once more. For this, each of them passes a function
 * that opens the popup and returns true, or returns false without opening anything.
 */
#include "home/seemore/see_more.h"

#include "home/seemore/see_more_popup.h"
#include "shared/home/home_dao.h"
#include "shell/popups/common_popup_manager.h"

namespace {

constexpr int kBlockWithStories = 2;  // "layout_type" of a block with stories, in the request

SeeMorePopup& Open(std::function<void()> closed = {}) {
    return *CommonPopupManager::ShowPopup<SeeMorePopup>("Prefabs/Popup/SeeMorePopup", std::move(closed));
}

// Shows the stories of a tile, with the tile's text as header. Returns false if the home's data contain
// neither these stories nor the block with the tile.
bool ShowKnownTile(int groupId, int layoutId, int popupId) {
    const auto& items = HomeData().mFeatureListDao;
    const auto& tiles = HomeData().mFeatureGroupDao;
    const auto behind = items ? items->GetGroupIdDtoList(groupId) : MFeatureListDao::Items();
    const auto lines = tiles ? tiles->GetHomeLayoutDtoList(layoutId) : MFeatureGroupDao::Lines();
    // One of the two is enough. With stories but no lines, the popup opens without a label.
    if (behind.empty() && lines.empty()) return false;
    std::string label;
    // Looks through all rows; if several tiles have the same group, the last one's text is used.
    for (const auto& [line, row] : lines) {
        for (const auto& tile : row)
            if (tile->groupId == groupId) label = tile->displayLabel;
    }
    SeeMore::ShowSeeMoreFeaturePopup(behind, label, popupId);
    return true;
}

// Shows the whole list of a block. Returns false if the home's data don't have the block.
bool ShowKnownLayout(int layoutId, int headerLayout) {
    // For layoutId 7 and headerLayout 3, the popup has the entries and the popupId of block 7
    // under the text of block 3. With headerLayout 0, the text is also from block 7.
    const auto& layouts = HomeData().mHomeLayoutDao;
    const auto layout = layouts ? layouts->GetDtoListLayout(layoutId) : nullptr;
    if (layout)
        SeeMore::ShowSeeMorePopup(layout->homeLayoutType, headerLayout != 0 ? headerLayout : layoutId,
                                  SeeMore::EntriesOf(layoutId), layout->popupId);
    return layout != nullptr;
}

// Takes both parameters by value, as they are needed after the caller has returned. The second
// result is ignored: if the list is still missing after the request, no popup opens.
Task<> LoadToShow(std::function<bool()> show, Json::Object fields) {
    if (show()) co_return;
    co_await SeemoreInfoDao::Using(std::move(fields));
    show();
}

}  // namespace

void SeeMore::ShowSeeMorePopup(E_HomeLayoutType layoutType, int layoutId,
                               const MHomeLayoutBannerDao::List& entries, int popupId,
                               const std::string& label, std::function<void()> closed) {
    Open(std::move(closed)).ShowSeeMorePopup(layoutType, layoutId, entries, popupId, label);
}

void SeeMore::ShowSeeMoreBundlPopup(int layoutId, int popupId) {
    // The empty last argument means that no bundles are given, so the popup lists all bundles of
    // the master data.
    Open().ShowSeeMoreBundlPopup(layoutId, popupId, {});
}

void SeeMore::ShowSeeMoreFeaturePopup(const MFeatureListDao::Items& items, const std::string& label,
                                      int popupId) {
    Open().ShowSeeMoreFeaturePopup(items, label, popupId);
}

void SeeMore::ShowSeeMoreRecommendPopup(int layoutId, const std::vector<int>& stories, int popupId,
                                        const std::string& label) {
    Open().ShowSeeMoreRecommendPopup(layoutId, stories, popupId, label);
}

// Missing data and a block without entries give the same result, an empty list.
MHomeLayoutBannerDao::List SeeMore::EntriesOf(int layoutId) {
    const auto& entries = HomeData().mHomeLayoutBannerDao;
    return entries ? entries->GetDtoListLayout(layoutId) : MHomeLayoutBannerDao::List();
}

// The request sends 0 as "popup_id"; the popup takes its id from the block's own record.
Task<> SeeMore::ShowLayout(int layoutId, int headerLayout) {
    return LoadToShow([=] { return ShowKnownLayout(layoutId, headerLayout); },
                      {{"layout_id", layoutId}, {"layout_type", kBlockWithStories}, {"popup_id", 0}});
}

// Needs only the block's entries, not its record, because the caller gives the type and the
// popupId. ShowLayout needs the record instead, and opens even if the entries are empty.
Task<> SeeMore::ShowBlock(E_HomeLayoutType type, int layoutId, int popupId) {
    // Captures copies, since `show` may run again after loading, when this function has long
    // returned.
    const auto show = [=] {
        const auto entries = EntriesOf(layoutId);
        if (!entries.empty()) ShowSeeMorePopup(type, layoutId, entries, popupId);
        return !entries.empty();
    };
    return LoadToShow(
        show, {{"layout_id", layoutId}, {"layout_type", static_cast<int>(type)}, {"popup_id", popupId}});
}

Task<> SeeMore::ShowTile(int groupId, int layoutId, int popupId) {
    return LoadToShow([=] { return ShowKnownTile(groupId, layoutId, popupId); },
                      {{"layout_id", layoutId}, {"group_id", groupId}, {"popup_id", popupId}});
}
