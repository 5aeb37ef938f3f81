/*
 * Places home blocks with made-up banners, taps them and checks what follows: the screen that
 * opens, the session data, the popups and the calls that the sample server received. The fixture
 * sets up a user and renders one picture that the banners share. Each test builds its banners with
 * Banner and hands them to Make, which returns the placed block. Reports of taps may reach the
 * server after the screen has changed, so the tests wait for them before they read them.
 */
#include <gmock/gmock.h>

#include "core/net/encrypt_utility.h"
#include "core/storage/session_data.h"
#include "home/banners/advertisements.h"
#include "interfaces/search.h"
#include "platform/at_start.h"
#include "platform/draw/svg.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/carousel.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/popup_panel.h"
#include "tests/home/home_block.h"
#include "tests/support/browser.h"
#include "tests/support/server_screen.h"

using testing::ElementsAre;
using testing::HasSubstr;
using namespace SessionDataKey;
using namespace std::string_view_literals;

namespace {

using enum E_HomeLayoutType;

class BannersTest : public ServerScreen {
protected:
    BannersTest() {
        AtStart::Run();
        BecomeUser();
        Result(CommonWebRequest::RefreshUser());
        std::filesystem::create_directories(options_.contentFolder / "home");
        // Written to the path that Banner uses as its picture. The reports carry the file's bare
        // name, which is why the tests look for "rain".
        Svg::Render(SourceFolder() / "sample/content/stories/pictures/banner-rain.svg", {420, 140})
            .SavePng(options_.contentFolder / "home/rain.png");
    }

    // The action decides how the data are read: in these tests, 1 goes with the name of a scene, 3
    // with the number of a title and 5 with a web address.
    static MAnnounceBannerDto Banner(int action, std::string data) {
        MAnnounceBannerDto banner;
        banner.homeAnounceId = 7;
        banner.imgUrl = "home/rain.png";
        banner.actionType = action;
        banner.actionData = std::move(data);
        return banner;
    }
    // Copies each banner into a shared object of its own, so a caller may reuse or change its
    // banners afterwards. The reference must not be used once the block has been destroyed.
    static Object& Make(const char* layout, E_HomeLayoutType type,
                        const std::vector<MAnnounceBannerDto>& banners) {
        HomeBlockContent content = BlockContent(type, "雨の日に");
        for (const auto& banner : banners)
            content.banners.push_back(std::make_shared<MAnnounceBannerDto>(banner));
        Object& object = PlaceBlock(layout, content);
        Wait(0.3f);
        return object;
    }
    // Joins the contents of all log calls so far, so a test can look for a text without knowing
    // which call carries it or which came first.
    std::string Lines() const {
        std::string lines;
        for (const auto& call : server_->Calls(CairnConfig::API_LOG_CALL))
            lines += Json::TextOf(call.fields.at("content")) + "\n";
        return lines;
    }
};

TEST_F(BannersTest, ATappedBannerOpensItsScreenAndIsReportedToTheServer) {
    MAnnounceBannerDto banner = Banner(1, "TitleListScene");
    banner.abtestId = 9;
    banner.bannerType = 5;
    const Object& block = Make("Announce", bannerLayoutType, {banner, Banner(3, "2"), Banner(3, "3")});
    Wait(1);
    // It starts on the other tab, so finding `title` below proves that the tap has changed it.
    SessionData::Set(SEARCHTOP_TAB, SearchTop::DefaultTab::search);  // the search tab that was open last
    Tap(*block.First<Carousel>()->Host().Child("BannerGrid/0"));
    EXPECT_TRUE(Arrives(SceneName::SearchTop));
    EXPECT_EQ(SessionData::Get<int>(SEARCHTOP_TAB), SearchTop::DefaultTab::title);
    EXPECT_THAT(SessionData::Get(EVENT_LOG_BANNER_ROUTE), HasSubstr("&HOME_SCROLL_BANNER&"));
    // Lines is read only after this wait, as the checks below need the contents of both calls.
    EXPECT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_LOG_CALL) >= 2; }));
    // The id is the banner's homeAnounceId. The value is the picture's name without folder and
    // extension: home/rain.png becomes rain.
    EXPECT_THAT(Lines(), HasSubstr("param_id=7 : param_value=rain"));
    EXPECT_THAT(Lines(), HasSubstr("banner_type=5"));
    EXPECT_THAT(Lines(), HasSubstr("abtest_id=9 : image_file_name=rain"));
}

// A tap on a banner of an A/B test is reported with the reader's group: "another" if their number is odd. The
// app stores the number encoded, as the reader's id.
TEST_F(BannersTest, ReadersAreSplitIntoTestGroupsByTheirUserNumber) {
    // Even and odd numbers alternate, so a group kept from the reader before would be noticed.
    const std::pair<const char*, const char*> readers[] = {
        {"1200", "normal"}, {"1201", "another"}, {"1202", "normal"}, {"1203", "another"}};
    // Action 0 opens nothing, so the same block stays on the screen and can be tapped once for
    // each reader.
    MAnnounceBannerDto banner = Banner(0, "");
    banner.abtestId = 9;
    const Object& block = Make("Announce", bannerLayoutType, {banner});
    for (const auto& [number, kind] : readers) {
        const std::string id = EncryptUtility::ConstantEncode(number);
        // The new id has to be set on both sides, for the server's user and in the app's own
        // storage, so that the calls made from now on belong to this reader.
        server_->ChangeUser(BecomeUser().id, [&id](Sample::User& user) {
            user.id = id;
            Tacet::Core::TcPermanentDataCore::SetData(Tacet::TcPermanentData::KEY::UID, id);
        });
        Tap(*block.First<Carousel>()->Host().Child("BannerGrid/0"));
        const std::string line = fmt::format("user_type={}", kind);
        // Both conditions matter. Calls of earlier readers may still be in the list, so without
        // the id, the "normal" of 1200 would also pass for 1202.
        const auto isReport = [&](const Sample::ReceivedCall& call) {
            return call.userId == id && Json::TextOf(call.fields.at("content")).find(line) != line.npos;
        };
        EXPECT_TRUE(WaitUntil([&] {
            return std::ranges::any_of(server_->Calls(CairnConfig::API_LOG_CALL), isReport);
        })) << number;
    }
}

TEST_F(BannersTest, BannersWithoutAValidTargetDoNothing) {
    const MAnnounceBannerDto banners[] = {
        Banner(1, ""),
        Banner(1, "NoSuchScene"),
        Banner(1, "VoteHomeScene"),  // no vote is running
        Banner(1, "SearchScene"),    // only web pages may open this screen
        Banner(1, "TitleScene"),     // the title's id is missing
        Banner(3, "two"),
        Banner(7, "4711"),
        Banner(9, ""),
        Banner(0, ""),
    };
    EditHomeData().mHomeLayoutDao = std::make_shared<MHomeLayoutDao>();  // as if the home were loaded
    const std::string scene = Scenes::Active();                          // NOLINT: a copy, as it may change
    for (const auto& banner : banners) {
        Object& block = Make("Announce", bannerLayoutType, {banner});
        Tap(*block.First<Carousel>()->Host().Child("BannerGrid/0"));
        // Gives a late change of screen or a late popup the time to appear, as the checks below
        // expect that nothing happens.
        Wait(1);
        EXPECT_EQ(Scenes::Active(), scene) << banner.actionType << " " << banner.actionData;
        EXPECT_EQ(*PopupPanel::popupCount, 0);
        // Removed before the next round, so that the next tap can only reach its own banner.
        block.DestroyNow();
    }
    // Unlike the targets above, an address that isn't a web page doesn't fail silently: the reader
    // gets a message.
    const Object& block = Make("Announce", bannerLayoutType, {Banner(5, "file:///etc/passwd")});
    Tap(*block.First<Carousel>()->Host().Child("BannerGrid/0"));
    EXPECT_TRUE(Sees("このページは表示できません。"));
}

TEST_F(BannersTest, ExternalPagesOpenAfterConfirmation) {
    Browser::Install();
    const Object& block =
        Make("SmallAnnounce", smallBannerLayoutType, {Banner(5, "https://example.org/rain")});
    // The same banner is refused first and confirmed second. A single page at the end shows both
    // that "いいえ" opened nothing and that it didn't prevent a second try.
    for (const char* answer : {"いいえ", "はい"}) {
        Tap(*block.First<Carousel>()->Host().Child("BannerGrid/0"));
        ASSERT_TRUE(Sees("WEBサイトを表示しますか？"));
        TapText(answer);
        Wait(1);
    }
    EXPECT_THAT(*Browser::pages, ElementsAre("https://example.org/rain"));
}

TEST_F(BannersTest, AdvertisementTapsAreSentToTheServerOnlyAfterConfirmation) {
    // The advertisement has to be loaded before the block is made, which then shows it after its
    // own banners.
    Finish(HomeAdvDao::Using());
    EXPECT_GT(HomeAdvertisements().nowTimeStamp, 0);
    const Object& block = Make("Announce", bannerLayoutType, {Banner(3, "1"), Banner(3, "2")});
    const Object& row = block.First<Carousel>()->Host();
    // The advertisement has a cell but no HomeLayoutBannerItem: there are two items, though the
    // row has a child with index 2.
    EXPECT_EQ(block.All<HomeLayoutBannerItem>().size(), 2);
    ASSERT_TRUE(row.Child("BannerGrid/2")) << "the advertisement is last";
    row.Child("BannerGrid/2")->Get<Button>()->Tap();
    for (const char* answer : {"いいえ", "はい"}) {
        TapText(answer);
        Wait(1);
        // The comparison serves as the expected number of calls, 0 after "いいえ" and 1 after "はい".
        // The second's wait before it gives an unwanted call time to arrive. The suffix `sv` makes
        // this a comparison of texts, where two plain pointers would be compared by address.
        EXPECT_TRUE(WaitUntil(
            [&] { return CountCalls(CairnConfig::API_SEND_CLICK_ADVERTISEMENT) == (answer == "はい"sv); }));
        // The refusal has closed the question, so the advertisement must be tapped again before
        // "はい" can be chosen.
        if (answer == "いいえ"sv) row.Child("BannerGrid/2")->Get<Button>()->Tap();
    }
    // A successful reply whose advertisement is null, so the load itself doesn't fail but has to
    // clear what the first one stored.
    server_->SetFault(CairnConfig::API_GET_HOME_ADVERTISEMENT, 200, Sample::Wire::Success({{"ad", nullptr}}));
    Finish(HomeAdvDao::Using());
    EXPECT_FALSE(HomeAdvertisements().flickFirst)
        << "an advertisement that the server no longer sends is removed";
}

TEST_F(BannersTest, ThreeOrMoreSmallBannersRotate) {
    struct {
        // Three banners fill six cells, as they are laid out twice; one, two and four keep their
        // number. After the wait, rows of one or two are still at 0, while three and four have
        // moved on by one.
        std::size_t banners, cells, after;  // `after`: index of the current banner after 6.5 seconds
    } const cases[] = {{1, 1, 0}, {2, 2, 0}, {3, 6, 1}, {4, 4, 1}};
    for (const auto& each : cases) {
        const std::vector<MAnnounceBannerDto> banners(each.banners, Banner(3, "2"));
        Object& block = Make("MiniScrollBanner", miniScrollBannerLayoutType, banners);
        const auto* carousel = block.First<Carousel>();
        EXPECT_EQ(block.All<HomeLayoutBannerItem>().size(), each.cells);
        Wait(6.5f);
        EXPECT_EQ(carousel->Current(), each.after) << each.banners;
        block.DestroyNow();
    }
}

TEST_F(BannersTest, EachWideBannerOpensItsOwnTitle) {
    const Object& block = Make("ImageAppeal", imageAppealLayoutType, {Banner(3, "1"), Banner(3, "2")});
    Wait(1);
    const auto banners = block.All<HomeLayoutBannerItem>();
    // Stops the test here if a banner is missing, as the second one is accessed by index below.
    ASSERT_EQ(banners.size(), 2);
    // Taps the second banner, since a block that used the first one's data for both would store 1
    // instead of 2.
    Tap(banners[1]->Host());
    EXPECT_EQ(SessionData::Get<int>(TITLE_SCENE_TITLE_ID), 2);
    EXPECT_THAT(SessionData::Get(EVENT_LOG_BANNER_ROUTE), HasSubstr("&HOME_IMAGE_APPEAL&"));
}

}  // namespace
