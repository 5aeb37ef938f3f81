// A reader opens the app on eight days in a row and once more after a long break. On most days, they close
// the cards with the login bonuses before their animations end.
#include "core/storage/session_data.h"
#include "platform/at_start.h"
#include "platform/scene/scenes.h"
#include "sample/server/readers/belongings.h"
#include "shared/home/home_dao.h"
#include "shell/header/hidden_gain.h"
#include "state/user/user_dao.h"
#include "tests/support/server_screen.h"

using namespace SessionDataKey;

namespace {

class LoginBonusSequenceTest : public ServerScreen {
protected:
    LoginBonusSequenceTest() : ServerScreen(Stories::Sample) { id_ = BecomeUser().id; }

    void Wake(int day) {
        server_->SetNow(*Dates::Parse("2026-12-20 07:30:00") + std::chrono::days(day));
        BeginNewRun();  // closes whatever was open
        AtStart::Run();
        Root();
        FetchCatalogueAndReader();
        SessionData::Set(HOME_RENEWAL, true);
        Scenes::Load("MainScene");
    }
    // Spends points before the cards open, as the reader can in a list that reopens above the home screen.
    void SpendBeforeTheCards() {
        ASSERT_TRUE(WaitUntil([] { return !HomeData().loginBonusList.empty(); }));
        server_->ChangeUser(
            id_, [](Sample::User& user) { SetBalance(user, Sample::Currency::Point, {.free = 1}); });
        EditUser().freePoint = 1;
    }
    static bool Comes(const char* name) {
        const bool isThere = WaitUntil([name] { return Popup(name) != nullptr; });
        Wait(0.7f);  // until it has faded in and accepts touches
        return isThere;
    }
    static void Close(const char* name) {
        TapIn(name, "OkButton");
        Wait(1.5f);
    }
    void ExpectTheServersBalance(int day) {
        const Sample::User reader = server_->GetUser(id_);
        EXPECT_EQ(User().TotalPoint(), BalanceOf(reader, Sample::Currency::Point).Total()) << "day " << day;
        EXPECT_EQ(User().Heart(), BalanceOf(reader, Sample::Currency::Heart).Total()) << "day " << day;
    }

private:
    std::string id_;
};

TEST_F(LoginBonusSequenceTest, TheBalanceMatchesTheServerOnEveryDay) {
    constexpr int kSkipped = 2, kKilled = 3, kBought = 4, kWatched = 5;
    for (int day = 1; day <= 7; ++day) {
        Wake(day);
        if (day == kBought) SpendBeforeTheCards();
        ASSERT_TRUE(Comes("BeginnerLoginBonusPopup")) << day;
        ExpectTheServersBalance(day);
        if (day == kKilled) continue;  // the app ends with the card open
        if (day == kWatched) Wait(6);
        Close("BeginnerLoginBonusPopup");
        ASSERT_TRUE(Comes("LoginBonusPopup")) << day;
        if (day == kSkipped) TapIn("LoginBonusPopup", "Sky");
        if (day == kWatched) Wait(6);
        Close("LoginBonusPopup");
        ExpectTheServersBalance(day);
        EXPECT_EQ(HiddenGain::VisibleBalance().points, User().TotalPoint()) << "day " << day;
    }
    Wake(8);
    ASSERT_TRUE(Comes("ContinueLoginBonusPopup")) << "after seven days, the next card opens";
    Wait(5);
    Close("ContinueLoginBonusPopup");
    ExpectTheServersBalance(8);
    EXPECT_EQ(Popup("BeginnerLoginBonusPopup"), nullptr);

    Scenes::Load("MainScene");
    Wait(3);
    EXPECT_EQ(Popup("ContinueLoginBonusPopup"), nullptr) << "the card opens only once a day";
    Wake(30);
    ASSERT_TRUE(Comes("ComeBackBonusPopup"));
    ExpectTheServersBalance(30);
}

}  // namespace
