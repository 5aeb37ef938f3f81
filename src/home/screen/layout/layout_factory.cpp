/*
 * Turns one layout record from the server into a block in a tab's table. CreateTabLayout looks up
 * the record's type in kKinds, gathers the data that belongs to the layout's id and checks it
 * against the type's needs. An unknown type or a missing list ends the task before anything is
 * added to the table. Only then is the block instantiated, named and filled. Filling can take
 * several frames, so tasks for different layouts may finish in any order; the names, not the order
 * of creation, decide where the blocks stand.
 */
#include "home/screen/layout/layout_factory.h"

#include "home/blocks/story_block.h"
#include "home/data/home_free_layout_dao.h"
#include "home/screen/home_screen.h"
#include "platform/log.h"
#include "platform/scene/layout.h"
#include "shared/home/home_dao.h"

namespace {

using enum E_HomeLayoutType;

// Bits that are combined with |, so each new value must be the next power of two. "Story" has
// kEntries | kOwnEntries, 1 + 8 = 9: the list must exist and, on the renewed screen, contain
// entries for this very layout.
enum Needs { kNothing = 0, kEntries = 1, kBanners = 2, kTiles = 4, kOwnEntries = 8, kSales = 16 };
using FreeStories = std::shared_ptr<MHomeLayoutBannerDao> HomeFreeLayoutDao::*;

struct Kind {
    E_HomeLayoutType type;
    std::string_view layout;  // file name in kFolder
    int needs = kNothing;
    // For blocks of the free tab: the member of HomeFreeLayoutDao that has the block's stories.
    FreeStories freeStories = nullptr;
};

constexpr std::string_view kFolder = "Prefabs/Scene/Home/Layout/";

// A type without a row here gets no block. Several types may share a layout file: the three
// "Jacket" rows differ only in where their stories come from.
constexpr Kind kKinds[] = {
    {titleLayoutType, "Title", kEntries},
    {storyLayoutType, "Story", kEntries | kOwnEntries},
    {bannerLayoutType, "Announce", kBanners},
    {storyWithBackgroundLayoutType, "BgImageStory", kEntries},
    {titleWithCaptionLayoutType, "CaptionTitle", kEntries},
    {featureStoryLayoutType, "Feature", kTiles},
    {smallBannerLayoutType, "SmallAnnounce", kBanners},
    {bundleLayoutType, "Bundle"},
    {dailyFreeLayoutType, "DailyFree"},
    {imageAppealLayoutType, "ImageAppeal", kBanners | kEntries},
    {miniScrollBannerLayoutType, "MiniScrollBanner", kBanners},
    {story2baseLayoutType, "Story2Base", kEntries},
    {story2baseWithCaptionLayoutType, "Story2Base", kEntries},
    {storyListLayoutType, "StoryList", kEntries},
    {newLayoutType, "HighlyRecommend"},
    {allFreeStory, "FreeStory", kNothing, &HomeFreeLayoutDao::mHomeFreeStoryBannerDao},
    {scenarioChoiceStory, "ScenarioChoiceStory"},
    {pastReleaseLayoutType, "PastReleaseStory"},
    {homeRecommend, "HomeRecommend"},
    {jacket, "Jacket", kEntries},
    {image, "Image"},
    {jacketSwPickUp, "Jacket", kNothing, &HomeFreeLayoutDao::mFreeSwPickUpDao},
    {jacketSw, "Jacket", kNothing, &HomeFreeLayoutDao::mFreeSwDao},
    {SELECT_RECOMMEND, "SelectRecommend"},
    {RANKING_WEEK_CHARA, "RankingChara"},
    {NEW_RELEASE_STORY, "NewReleaseStory"},
    {CONTINUE, "Story", kEntries | kOwnEntries},
    {SALE, "SaleStory", kSales},
};

const Kind* FindKind(E_HomeLayoutType type) {
    const auto* found = std::ranges::find(kKinds, type, &Kind::type);
    // Values from TOP_BANNER upwards count as known only on the renewed screen, so the order of
    // the enum's values matters here.
    const bool isKnown = type < TOP_BANNER || HomeScreen::IsRenewed();
    return isKnown && found != std::end(kKinds) ? found : nullptr;
}

// Whether the server has sent the lists that the block needs. Without them, the block isn't created.
bool HasLists(const Kind& kind, const HomeLists& lists, const HomeBlockContent& content) {
    // The bits are tested one by one, and each must pass: "ImageAppeal" needs 2 + 1 = 3 and is
    // left out if either list is null. A list that exists but has nothing for this layout still
    // passes here.
    if ((kind.needs & kEntries) && !lists.mHomeLayoutBannerDao) return false;
    if ((kind.needs & kBanners) && !lists.mAnnounceBannerDao) return false;
    if ((kind.needs & kTiles) && (!lists.mFeatureGroupDao || !lists.mFeatureListDao)) return false;
    // The older home screen shows the block's header even without stories.
    if ((kind.needs & kOwnEntries) && HomeScreen::IsRenewed() && EntriesOf(content).empty()) return false;
    // Sales are read from the home's data even if the block belongs to a tab with lists of its
    // own.
    if ((kind.needs & kSales) && HomeData().saleStoryIdList.empty()) return false;
    // The member pointer picks one list of the free tab's data. Only its presence is tested, not
    // whether it has stories.
    return !kind.freeStories || HomeFreeData().*kind.freeStories;
}

// The block's name, by which the table sorts its blocks. A tab's own blocks are called "0000", "0001" and so
// on. Blocks that all tabs share are called "0000_0001" and so on, so they follow the tab's block "0000".
std::string NameOf(const MHomeLayoutDto& layout) {
    const bool isCommon = layout.category == MHomeLayoutDao::HOME_LAYOUT_COMMON_TYPE;
    // The padding makes the order of texts match the order of numbers: "0002" comes before "0010",
    // while "2" would come after "10". This holds up to 9999.
    return fmt::format("{}{:04}", isCommon ? "0000_" : "", layout.sortNumber);
}

HomeBlockContent ContentOf(const Json::Shared<MHomeLayoutDto>& layout, const Ref<Table>& table,
                           const HomeLists& lists, const std::shared_ptr<MHomeLayoutBannerDao>& choices) {
    const int id = layout->homeLayoutId;
    // Unlike the lists below, featureItems isn't filtered by the layout's id. Lists that are null
    // leave their fields empty, so this can run before HasLists, which needs the entries.
    HomeBlockContent content{.layout = layout, .featureItems = lists.mFeatureListDao, .table = table};
    if (lists.mHomeLayoutBannerDao) content.entries = lists.mHomeLayoutBannerDao->GetDtoListLayout(id);
    if (lists.mAnnounceBannerDao) content.banners = lists.mAnnounceBannerDao->GetDtoListLayout(id);
    if (lists.mFeatureGroupDao) content.featureLines = lists.mFeatureGroupDao->GetHomeLayoutDtoList(id);
    if (choices) content.choiceEntries = choices->GetDtoListLayout(id);
    return content;
}

IHomeBanner* MakeBlock(const Kind& kind, const MHomeLayoutDto& layout, Table& table) {
    Object* object = Layout::Load(fmt::format("{}{}", kFolder, kind.layout))->Instantiate(&table.Host());
    if (auto* block = object->Get<IHomeBanner>()) {
        object->SetName(NameOf(layout));
        return block;
    }
    Log::Error("The layout \"{}\" isn't a block of the home", kind.layout);
    // The object is already a child of the table's host, so it must be removed, or it would stay
    // there as an unnamed, unfilled block.
    object->DestroyNow();
    return nullptr;
}

}  // namespace

// The parameters are taken by value because the task outlives the call: references to the caller's
// variables could dangle after the first co_await.
Task<> CreateTabLayout(Json::Shared<MHomeLayoutDto> homeLayoutDto, Ref<Table> attachTable, HomeLists lists,
                       std::shared_ptr<MHomeLayoutBannerDao> homeScenarioChoiceBannerDao) {
    const Kind* kind = FindKind(homeLayoutDto->homeLayoutType);
    if (!kind) co_return;
    HomeBlockContent content = ContentOf(homeLayoutDto, attachTable, lists, homeScenarioChoiceBannerDao);
    if (!HasLists(*kind, lists, content)) co_return;
    IHomeBanner* block = MakeBlock(*kind, *homeLayoutDto, *attachTable);
    if (!block) co_return;
    block->SetLayoutData(homeLayoutDto);
    co_await Join(block->Start(block->Fill(std::move(content))));
    co_await NextFrame{};
    // Frames have passed during the two waits, so the table may be gone and is tested again.
    if (attachTable) attachTable->RepositionLater();
}
