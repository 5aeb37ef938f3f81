#include "home/screen/tabs/home_tab_container.h"

#include "home/banners/advertisements.h"
#include "home/data/feature_tab_dao.h"
#include "home/data/home_free_layout_dao.h"
#include "home/data/new_tab_dao.h"
#include "home/screen/home_screen.h"
#include "home/screen/layout/layout_factory.h"
#include "home/screen/tabs/home_strips.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/growing_list.h"
#include "shared/home/home_dao.h"

namespace {

constexpr std::size_t kBlocksInStep = 12;  // blocks that are created in a frame; more than fit on a screen
constexpr std::size_t kFirstBlocks = 3;    // number of blocks above the feature tab's banners

// Adds the advertisement below all blocks. The server has no layout for it, so this function makes one for
// the log of taps.
void AddAdvertisement(Object& table) {
    if (!HomeAdvertisements().horizontal) return;
    const auto block = std::make_shared<MHomeLayoutDto>();
    block->homeLayoutType = E_HomeLayoutType::featureStoryLayoutType;
    Object* place = Layout::Load("Prefabs/Scene/Home/Layout/Lead")->Instantiate(&table);
    place->SetName("9999");  // a name that is sorted after all blocks
    ShowAdvertisement(*place->Child("Banner"), HomeAdvertisements().horizontal, block);
}

// Returns a name that is sorted after the first kFirstBlocks blocks.
std::string BehindFirstBlocks(const std::shared_ptr<MHomeLayoutDao>& layouts) {
    std::vector<int> places;
    if (layouts)
        for (const auto& layout : layouts->GetDtoList()) places.push_back(layout->sortNumber);
    std::ranges::sort(places);
    const std::size_t first = std::min(kFirstBlocks, places.size());
    return first == 0 ? "00" : fmt::format("{:04}_", places[first - 1]);
}

}  // namespace

const HomeTabLists& HomeTabContainer::Lists() const {
    switch (tab) {
        case HomeBlockTab::New:
            return NewTabData();
        case HomeBlockTab::Feature:
            return FeatureTabData();
        default:
            return HomeFreeData();
    }
}

void HomeTabContainer::SetHomeLayout() {
    if (!HomeScreen::Singleton()) return;
    needsRebuild_ = !contentsTable->Host().IsShown();  // true while the page shows a filtered list
    if (needsRebuild_) return;
    const auto own = Lists().mHomeLayoutDao;
    const bool isEmpty = !own || own->GetDtoList().empty();
    if (isEmpty && tab != HomeBlockTab::Feature) return;
    if (tab == HomeBlockTab::Feature && HomeScreen::IsRenewed()) {
        Object* banners = HomeStrips::MakeCarousel(E_HomeLayoutType::bannerLayoutType,
                                                   BannerPlace::FeatureTab, contentsTable->Host());
        if (banners) banners->SetName(BehindFirstBlocks(own));
    }
    std::vector<std::pair<Json::Shared<MHomeLayoutDto>, bool>> blocks;  // true: all tabs have the block
    if (HomeData().mHomeLayoutDao) {
        for (const auto& layout : HomeData().mHomeLayoutDao->GetDtoListCommonCategoryList())
            if (!own || !own->GetDtoListLayout(layout->homeLayoutId)) blocks.emplace_back(layout, true);
    }
    if (own) {
        for (const auto& layout : own->GetDtoList()) blocks.emplace_back(layout, false);
    }
    if (tab != HomeBlockTab::Free) AddAdvertisement(contentsTable->Host());
    contentsTable->GetOrAdd<GrowingList>()->Fill(
        blocks.size(),
        [=, this](std::size_t i) {
            const auto& [layout, isCommon] = blocks[i];
            contentsTable->RepositionLater();
            CreateLayout(layout, isCommon);
        },
        [this] { contentsTable->RepositionLater(); }, kBlocksInStep);
}

// First stops a build that is still running, so that no block appears twice.
void HomeTabContainer::RemakeHomeLayout() {
    for (const TaskHandle& task : fillTasks_) task.Stop();
    fillTasks_.clear();
    contentsTable->Host().DestroyChildren();
    SetHomeLayout();
}

void HomeTabContainer::CreateLayout(const Json::Shared<MHomeLayoutDto>& layout, bool isCommon) {
    const HomeLists& lists = isCommon ? static_cast<const HomeLists&>(HomeData()) : Lists();
    const auto choices = isCommon ? nullptr : Lists().mHomeScenarioChoiceBannerDao;
    fillTasks_.push_back(
        HomeScreen::Singleton()->Start(CreateTabLayout(layout, contentsTable, lists, choices)));
}

// The page is built again later if it is hidden while its blocks are being filled, as hidden blocks stop
// loading.
void HomeTabContainer::MarkIfInterrupted() {
    needsRebuild_ = needsRebuild_ || std::ranges::any_of(fillTasks_, &TaskHandle::IsRunning);
}

// Free stories change during the day, so their page is always built again.
void HomeTabContainer::OnShownAgain() {
    if (tab == HomeBlockTab::Free || needsRebuild_) RemakeHomeLayout();
}

void HomeTabContainer::ShowBlocks(bool shown) {
    if (!shown) MarkIfInterrupted();
    contentsTable->Host().SetShown(shown);
    if (shown && needsRebuild_) RemakeHomeLayout();
}

static const auto type = ComponentType<HomeTabContainer>("HomeTabContainer")
                             .Field("tab", &HomeTabContainer::tab)
                             .Field("table", &HomeTabContainer::contentsTable);
