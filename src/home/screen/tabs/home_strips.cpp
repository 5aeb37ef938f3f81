/*
 * Shows the banner strip above the tabs that fits the current page, and makes banner carousels for
 * other places through MakeCarousel. Show hides the strips, creates the one for the type when it
 * is first needed and keeps it in strips_ for later visits. A carousel is filled by a task of its
 * own, so its height may change after Show has returned; heightChanged then fits the panel again
 * and updates the space and position in HomeScrolling.
 */
#include "home/screen/tabs/home_strips.h"

#include "home/screen/controls/home_scrolling.h"
#include "home/screen/home_screen.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shared/home/home_dao.h"
#include "shell/calls/reports.h"
#include "shell/widgets/banner_room.h"

namespace {

constexpr char kSmaller[] = "Prefabs/Scene/Home/Layout/FeatureAnnounce";

void Report(E_HomeLayoutType type) {
    if (!HomeScreen::IsRenewed()) return;  // only the new home screen reports missing banners
    const auto& layouts = HomeData().mHomeLayoutDao;
    const bool lacksBanners = type == E_HomeLayoutType::TOP_BANNER && !HomeData().mAnnounceBannerDao;
    std::string text = "Banner data not found.";
    // The type is added only if layouts have arrived and, for TOP_BANNER, the banner list too.
    // Otherwise the report has just the general text.
    if (layouts && !layouts->GetDtoList().empty() && !lacksBanners)
        text += fmt::format(" Type={}", fmt::underlying(type));
    HomeScreen::Singleton()->Start(ErrorCallDao::DoErrorCallPostAPI(text, ErrorCallDao::ERROR_TYPE::INFO));
}

MAnnounceBannerDao::List BannersOf(const MHomeLayoutDto& layout) {
    const auto& banners = HomeData().mAnnounceBannerDao;
    return banners ? banners->GetDtoListLayout(layout.homeLayoutId) : MAnnounceBannerDao::List();
}

// If several layouts of this type have banners, the two strips of the feature tab use the last layout, and
// all other strips use the first layout.
Json::Shared<MHomeLayoutDto> FindLayout(E_HomeLayoutType type, BannerPlace where) {
    if (!HomeData().mHomeLayoutDao) return nullptr;
    const bool isFirst = type != E_HomeLayoutType::TOP_BANNER && where != BannerPlace::FeatureTab;
    Json::Shared<MHomeLayoutDto> found;
    for (const auto& layout : HomeData().mHomeLayoutDao->GetDtoList()) {
        // Layouts without banners never count. If A has none and B and C have some, TOP_BANNER
        // gives C, and another type above the tabs gives B.
        if (layout->homeLayoutType != type || BannersOf(*layout).empty()) continue;
        found = layout;
        if (isFirst) break;
    }
    return found;
}

}  // namespace

Object* HomeStrips::MakeCarousel(E_HomeLayoutType type, BannerPlace where, Object& place) {
    const auto layout = FindLayout(type, where);
    if (!layout) {
        Report(type);
        return nullptr;
    }
    const char* prefab = where == BannerPlace::FeatureTab ? kSmaller : "Prefabs/Scene/Home/Layout/Announce";
    Object* strip = Layout::Load(prefab)->Instantiate(&place);
    auto* carousel = strip->Get<IHomeBanner>();
    carousel->SetLayoutData(layout);
    carousel->Start(carousel->Fill({.layout = layout, .banners = BannersOf(*layout), .place = where}));
    return strip;
}

void HomeStrips::AddStrip(E_HomeLayoutType type) {
    Object* strip = MakeCarousel(type, BannerPlace::AboveTabs, announcePanel->Host());
    // A null strip is stored as well. Show then finds the type in strips_, so it neither searches
    // nor reports the missing banners again on each visit.
    strips_[type] = strip;
    if (!strip) return;
    strip->First<BannerRoom>()->heightChanged.Add(this, [this] {
        FitHeight();
        Get<HomeScrolling>()->ReserveSpace();
        Get<HomeScrolling>()->PlaceBanner();  // the list may already have scrolled to a saved position
    });
}

void HomeStrips::Show(E_HomeLayoutType type) {
    Object& place = announcePanel->Host();
    // As long as no strip is recorded, whatever the host contains isn't tracked in strips_ and is
    // cleared away.
    if (strips_.empty()) place.DestroyChildren();
    for (Object* strip : place.Children()) strip->SetShown(false);
    if (type != E_HomeLayoutType{} && !strips_.contains(type)) AddStrip(type);
    if (Object* strip = strips_[type].Get()) strip->SetShown(true);
    place.Get<Table>()->Reposition();
    FitHeight();
}

void HomeStrips::FitHeight() {
    // Show leaves at most one strip visible, so the heights needn't be added up. With none
    // visible, the panel shrinks to 0.
    float height = 0;
    for (const Object* strip : announcePanel->Host().Children())
        if (strip->IsShown()) height = strip->Get<Widget>()->Size().y;
    announcePanel->SetHeight(height);
}

static const auto type = ComponentType<HomeStrips>("HomeStrips").Field("place", &HomeStrips::announcePanel);
