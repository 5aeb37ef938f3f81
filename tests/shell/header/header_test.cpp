/*
 * Builds the header and footer panel from its real layout and checks what the reader sees after
 * the account, session or notices change. The fixture opens a fresh panel on demand and keeps a
 * reference to it, and the tests then edit shared state, let frames or seconds pass, and read
 * labels and badges by their path below the panel. Some state is read while the panel is being
 * created and some during later frames, so the order of setting a value, opening and ticking is
 * part of what each test checks.
 */
#include "shell/header/header_footer_panel.h"

#include <gmock/gmock.h>

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/draw/display.h"
#include "platform/files/assets.h"
#include "platform/files/preferences.h"
#include "platform/scene/layout.h"
#include "shell/header/home_notices.h"
#include "shell/resident/feature_hooks.h"
#include "state/user/user_dao.h"
#include "tests/support/data_run.h"
#include "tests/support/screen.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class HeaderTest : public DataRun, public Screen {
protected:
    // Runs once before the first test, because Open can load its layout only after the test assets
    // are registered.
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/shell/assets"); }
    // Replaces the panel of an earlier call, so a test can open it again to see what a new scene
    // would show. Afterwards panel_ refers to the new panel, HOME is selected and one frame has
    // run. State that the panel reads at creation must be set before this call.
    HeaderFooterPanel& Open() {
        if (Object* old = Object::Find("HeaderFooterPanel")) old->DestroyNow();
        Object* panel = Layout::Load("Parts/HeaderFooterPanel")->Instantiate(Root());
        // The name is what the search at the top of Open finds on the next call; without it the
        // old panel would stay beside the new one.
        panel->SetName("HeaderFooterPanel");
        panel_ = panel->Get<HeaderFooterPanel>();
        panel_->SetSelectedFooterButton(SelectedFooterButtonType::HOME, true);
        Tick();
        return *panel_;
    }
    // Needs an earlier Open, since the path is resolved below the host of panel_.
    std::string Text(std::string_view path) const { return panel_->Host().Child(path)->Get<Label>()->Text(); }
    bool IsShown(std::string_view path) const { return panel_->Host().Child(path)->IsShown(); }
    // Overrides the panel's own choice of visible footer buttons, so that the checks after it
    // cover each of them.
    void ShowAllButtons() const {
        for (Object* button : panel_->GetFooter()->Children()) button->SetShown(true);
    }
    // Emplace discards the previous ticket, so no field of it carries over. The panel isn't told:
    // a test must call SetUnlimitedTicket, or open a new panel, to have the times taken up.
    static void GiveTicket(const char* now, const char* end) {
        auto& ticket = EditUser().unlimitedTicketInfo.emplace();
        ticket.ticketUseStatus = kTicketInUse;
        ticket.nowTime = now;
        ticket.limitTime = end;
    }
    static constexpr char kTime[] = "Header/UnlimitedTicketLabel/Time";

    // Set by Open. After a test destroys the host, it must call Open again before it uses this.
    Ref<HeaderFooterPanel> panel_;
};

TEST_F(HeaderTest, ShowsTheAccountsPointsAndHearts) {
    EditUser().freePoint = 1250;
    EditUser().freeHeart = 38;
    Open().SetSceneName("home");
    EXPECT_EQ(Text("Header/PointLabel"), "1250");
    EXPECT_EQ(Text("Header/HeartLabel"), "38");
    // Points are the sum of free and charged ones, 1250 + 50 = 1300, and the open header picks up
    // the change within a frame without being told.
    EditUser().chargePoint = 50;
    Tick();
    EXPECT_EQ(Text("Header/PointLabel"), "1300");
}

TEST_F(HeaderTest, LargeBalancesFitIntoTheHeader) {
    EditUser().freePoint = 8'888'888;
    EditUser().freeHeart = 8'888'888;
    Open();
    for (const char* label : {"Header/PointLabel", "Header/HeartLabel"})
        EXPECT_FALSE(panel_->Host().Child(label)->Get<Label>()->IsTruncated()) << label;
}

TEST_F(HeaderTest, ATicketsCountdownContinuesAcrossScenes) {
    // The comma operator runs Open first and drops its result, so IsShown looks at the new panel.
    // Without a ticket the label is hidden.
    EXPECT_FALSE((Open(), IsShown("Header/UnlimitedTicketLabel")));
    // The span is 26:03:04. The frame after the start already takes it below that, so the label
    // reads 26:03:03.
    GiveTicket("2024-05-01 10:00:00", "2024-05-02 12:03:04");
    panel_->SetUnlimitedTicket();
    Tick();
    EXPECT_EQ(Text(kTime), "26:03:03");
    panel_->Host().DestroyNow();
    Wait(10);  // while the reader is in a story, without a header
    Open();
    // Ten seconds without a panel still count: 26:03:03 less 10 s is 26:02:53. The new panel must
    // not start again from the ticket's nowTime, which is still 10:00:00.
    EXPECT_EQ(Text(kTime), "26:02:53");
    panel_->SetUnlimitedTicket();  // popups call this after each possible change of the ticket
    Tick();
    EXPECT_EQ(Text(kTime), "26:02:53");

    GiveTicket("2024-05-01 10:00:00", "2024-05-01 10:00:02");
    panel_->SetUnlimitedTicket();
    // Waits past the two seconds of the ticket, to show that the countdown stops at zero instead
    // of going negative.
    Wait(4);
    EXPECT_EQ(Text(kTime), "00:00:00");
    EXPECT_TRUE(IsShown("Header/UnlimitedTicketLabel"));
    // Reaching zero leaves the label visible; it is this next call that hides it.
    panel_->SetUnlimitedTicket();
    EXPECT_FALSE(IsShown("Header/UnlimitedTicketLabel")) << "the countdown must disappear at its end";
}

TEST_F(HeaderTest, ABeginnersTicketHasNoListOfStories) {
    int visits = 0;
    // Counts the openings of the list instead of showing it. The lambda refers to a local
    // variable, so it may be called only while this test body runs.
    featureHooks->ShowTicket = [&visits] { ++visits; };
    GiveTicket("2024-05-01 10:00:00", "2024-05-01 12:00:00");
    Open().OnTicketClick();
    EXPECT_EQ(visits, 1);
    EditUser().usedBeginnerTicketData.emplace().ticketUseStatus = kTicketInUse;
    panel_->OnTicketClick();
    EXPECT_EQ(visits, 1) << "a beginners' ticket has no list of stories";
    // Both tickets keep the status "in use" but now lie past their limits, the beginners' one by
    // an hour and the other by a second. The click must therefore go by the times and not by the
    // status alone.
    EditUser().usedBeginnerTicketData->nowTime = "2024-05-01 12:00:00";
    EditUser().usedBeginnerTicketData->limitTime = "2024-05-01 11:00:00";
    GiveTicket("2024-05-01 12:00:01", "2024-05-01 12:00:00");
    panel_->OnTicketClick();
    EXPECT_EQ(visits, 2) << "the list must open after both tickets have ended";
}

TEST_F(HeaderTest, TheHeaderAndFooterStayClearOfSystemBars) {
    // Measures the header and the button before the safe area changes, because the later checks
    // compare a newly opened panel with these values.
    const float header = Open().GetHeader()->Get<Widget>()->Size().y;
    const float button = panel_->Host().Child("Footer/HomeButton")->Position().y;
    Display::SetSafeArea(Rect{0, 35, 480, 819});
    EXPECT_EQ(Open().GetHeader()->Get<Widget>()->Size().y, header + 17);
    EXPECT_EQ(panel_->Host().Child("Footer/HomeButton")->Position().y, button + 17);
    EXPECT_TRUE(*HeaderFooterPanel::setPosFlag);
}

TEST_F(HeaderTest, TheNewHomeScreenHasItsOwnFooterButtons) {
    for (const bool isRenewed : {false, true}) {
        // Must come before Open, since the footer chooses its set of buttons when it is created.
        SessionData::Set(SessionDataKey::HOME_RENEWAL, isRenewed);
        Open();
        ShowAllButtons();
        EXPECT_EQ(Text("Footer/Button1/Label"), isRenewed ? "ランキング" : "VIPルーム");
        for (const char* button : {"Button1", "Button2", "HomeButton", "BookshelfButton", "MypageButton"})
            EXPECT_TRUE(Sprite::Exists(panel_->GetFooter()->Child(button)->Get<Sprite>()->PictureName()))
                << button;
        // Open has selected HOME, so this also checks that the previous selection is released: the
        // selected button is disabled and the other one can be tapped again.
        panel_->SetSelectedFooterButton(SelectedFooterButtonType::BOOKSHELF, true);
        EXPECT_FALSE(panel_->GetFooter()->Child("BookshelfButton")->Get<Button>()->IsEnabled());
        EXPECT_TRUE(panel_->GetFooter()->Child("HomeButton")->Get<Button>()->IsEnabled());
        Tick();
    }
}

// Stands in for the tabs of the new home screen and records the requests in order. It doesn't
// update nowSelectTab, so the test sets that by hand.
class Tabs : public Component, public HomeTabs {
public:
    void SelectTab(TAB tab) override { selected.push_back(tab); }
    std::vector<TAB> selected;
};

TEST_F(HeaderTest, TheFooterSwitchesTabsOfTheNewHomeScreenWithoutReloading) {
    using enum HomeTabs::TAB;
    SessionData::Set(SessionDataKey::HOME_RENEWAL, true);
    Tabs& tabs = *Object::Create("home")->Add<Tabs>();
    Open().OnButton1();
    HomeTabs::nowSelectTab = FREE;
    panel_->OnHomeButton();
    EXPECT_THAT(tabs.selected, ElementsAre(RANKING, FEATURE));
    // With RANKING as the current tab, the home button sends no further request to the tabs, so
    // the list stays at two entries, and the session holds FEATURE as the tab to select.
    HomeTabs::nowSelectTab = RANKING;
    panel_->OnHomeButton();
    EXPECT_EQ(tabs.selected.size(), 2u);
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::HOME_SELECT_TAB), static_cast<int>(FEATURE));
}

TEST_F(HeaderTest, TheFooterShowsBadgesForNewContent) {
    Open();
    ShowAllButtons();
    EXPECT_FALSE(IsShown("Footer/MypageButton/Badge"));
    // From 10:00 on May 1 to 15:00 on May 3 is 2 days and 5 hours, of which the balloon shows just
    // the whole days. FreeGachaFlag is set from the start, yet the badge on Button1 stays hidden
    // while the birthday balloon is there.
    homeNotices = HomeNotices{.ChallengeEndDate = "2024-05-03 15:00:00",
                              .ChallengeNowDate = "2024-05-01 10:00:00",
                              .CampaignLatestDate = "2024-05-01",
                              .HisBdMessageFlag = true,
                              .FreeGachaFlag = true};
    SessionData::Set(SessionDataKey::FOOTER_CHALLENGE_CLEAR_COUNT, 3);
    Wait(1);
    EXPECT_TRUE(IsShown("Footer/MypageButton/Badge"));
    EXPECT_EQ(Text("Footer/Button2/LimitBalloon/Label"), "あと 2日");
    EXPECT_EQ(Text("Footer/Button2/ClearBadge/Label"), "3");
    EXPECT_TRUE(IsShown("Footer/Button1/HisBirthdayBallon"));
    EXPECT_FALSE(IsShown("Footer/Button1/Badge"));

    // An end before ChallengeNowDate gives a negative remainder; the balloon then shows one minute
    // as its lowest value.
    homeNotices->ChallengeEndDate = "2024-04-28 10:00:00";  // in the past
    homeNotices->HisBdMessageFlag = false;
    // Equals CampaignLatestDate, which counts as seen and removes the badge. The later date of May
    // 2 brings it back further down.
    Tacet::TcPermanentData::SetData(PrefsDataKey::FOOTER_INFO_BADGE_DATE, "2024-05-01");
    Wait(1);
    EXPECT_FALSE(IsShown("Footer/MypageButton/Badge"));
    EXPECT_EQ(Text("Footer/Button2/LimitBalloon/Label"), "あと 1分");
    EXPECT_TRUE(IsShown("Footer/Button1/Badge"));

    // Set while a footer is open, to show that neither a new selection nor passing time turns it
    // into the renewed one. Only the next Open does.
    SessionData::Set(SessionDataKey::HOME_RENEWAL, true);
    homeNotices->BookshelfNewFlag = true;
    homeNotices->CampaignLatestDate = "2024-05-02";
    panel_->SetSelectedFooterButton(SelectedFooterButtonType::MYROOM, true);
    Wait(1);
    EXPECT_EQ(Text("Footer/Button1/Label"), "VIPルーム") << "an existing footer must not change";
    EXPECT_TRUE(IsShown("Footer/MypageButton/Badge"));
    Open().SetInfoBadge();
    Wait(1);
    EXPECT_TRUE(IsShown("Footer/BookshelfButton/Badge"));
    EXPECT_FALSE(IsShown("Footer/MypageButton/Badge")) << "the renewed home shows this badge on its tabs";
}

TEST_F(HeaderTest, ASkinColoursTheHeaderAndFooter) {
    // Both preferences must be stored before SetColor, which turns them into the picture with
    // suffix 4 and the white tint of the buttons.
    Preferences::Set("skin_color", "#ffffff");
    Preferences::Set("skin_bg_name", 4);
    Open().SetColor();
    EXPECT_EQ(panel_->GetHeader()->Get<Sprite>()->PictureName(), "Common/header_footer_bg_4");
    EXPECT_EQ(panel_->Host().Child("Footer/HomeButton")->Get<Sprite>()->GetColor(), kWhite);
    Tick();
}

}  // namespace
