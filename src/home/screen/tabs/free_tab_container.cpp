/*
 * Fills the Free tab's table by starting one CreateTabLayout task for each layout. Layouts common
 * to all tabs take their content from the home's lists, the tab's own layouts from the free lists.
 * The tasks run on the home screen, and without it or without free layouts nothing is created.
 */
#include "home/screen/tabs/free_tab_container.h"

#include "home/screen/data/home_dao.h"
#include "home/screen/data/home_free_layout_dao.h"
#include "home/screen/home_screen.h"
#include "platform/scene/types.h"

void FreeTabContainer::OnStart() { SetHomeFreeLayout(); }

void FreeTabContainer::SetHomeFreeLayout() {
    const HomeFreeLayoutDao& free = HomeFreeData();
    HomeScreen* home = HomeScreen::Singleton();
    if (!home || !free.mHomeLayoutDao || free.mHomeLayoutDao->GetDtoList().empty()) return;
    const auto create = [&](const auto& layout, const HomeLists& lists, const auto& choices) {
        home->Start(CreateTabLayout(home->BlockKinds(), layout, contentsTable, lists, choices));
    };
    for (const auto& layout : HomeData().mHomeLayoutDao->GetDtoListCommonCategoryList()) {
        // The tab's own version of a layout wins: if id 7 is in both lists, the common one is
        // skipped and the block doesn't appear twice.
        const bool isOwn = free.mHomeLayoutDao->GetDtoListLayout(layout->homeLayoutId) != nullptr;
        if (!isOwn) create(layout, HomeData(), std::shared_ptr<MHomeLayoutBannerDao>());
    }
    for (const auto& layout : free.mHomeLayoutDao->GetDtoList())
        create(layout, free, free.mHomeScenarioChoiceBannerDao);
    contentsTable->Reposition();
}

// SetHomeFreeLayout only adds blocks, so the old ones must go first. If it then finds no free
// layouts, the table stays empty.
void FreeTabContainer::RemakeHomeFreeLayout() {
    for (Object* block : contentsTable->Host().Children()) block->DestroyNow();
    SetHomeFreeLayout();
}

static const auto type =
    ComponentType<FreeTabContainer>("FreeTabContainer").Field("table", &FreeTabContainer::contentsTable);
