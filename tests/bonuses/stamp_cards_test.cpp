// Opens the cards as the home screen does, with the records that the server sends.
#include "bonuses/login/present_card.h"
#include "core/json/field.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/lists/scroll_view.h"
#include "shared/rewards/login_bonus_records.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/popups/prefab_paths.h"
#include "shell/widgets/count_up_label.h"
#include "state/user/user_dao.h"
#include "tests/support/data_run.h"
#include "tests/support/screen.h"

namespace {

// Today is day 3, from get_login_count. The list has eight keys, "0" to "7", but days count from
// 1, so the card has seven cells. Days 1 and 2 have the value 0 here and still get a stamp: the
// stamps follow the login count, not these values.
constexpr char kDaily[] = R"({"login_bonus_list":{"0":0,"1":0,"2":0,"3":1,"4":0,"5":0,"6":1,"7":2},
    "get_login_bonus_info":{"get_login_count":3,"bonus_type":1,"display_type":1,"add_point":10,"add_heart":2,
    "item_name":"","image_file_name":""}})";

// Odd days give 100 points; even days give none and set the story flag. The parity of `today`
// therefore chooses the kind of present: Series(3, 7) gives 100 points, Series(2, 5) gives three
// 栞. The item fields are filled in on odd days too, where the card must still show the points.
std::string Series(int today, int count) {
    std::string items;
    for (int day = 1; day <= count; ++day)
        items += fmt::format(
            R"({}{{"get_number":{},"add_point":{},"add_item_count":3,"item_name":"栞","bonus_type":0,
            "story_flag":{}}})",
            day == 1 ? "" : ",", day, day % 2 == 1 ? 100 : 0, day % 2 == 1 ? 0 : 1);
    return fmt::format(
        R"({{"bonus_info":{{"get_login_count":{},"start_date":"12/01","end_date":"12/31"}},"item_info":[{}]}})",
        today, items);
}

// The 0 after a placeholder is plain text, which multiplies the day by ten: day 3 has the name
// "30pt" and 30 points. If `today` is greater than `count`, the list has no present for today.
std::string Card(int today, int count) {
    std::string items;
    for (int day = 1; day <= count; ++day)
        items +=
            fmt::format(R"({}{{"display_name":"{}0pt","image_file_path":"","add_point":{}0,"add_heart":0}})",
                        day == 1 ? "" : ",", day, day);
    return fmt::format(R"({{"image_file_name":"","login_count":{},"text":"毎日ひとつ","webview_url":"",
        "item_data_list":[{}]}})",
                       today, items);
}

class StampCardsTest : public DataRun, public Screen {
protected:
    // These balances already include today's present. With the 10 points of kDaily, the counter
    // must start at 110 - 10 = 100 and end at 110, and the hearts must end at 9.
    StampCardsTest() {
        EditUser().freePoint = 110;
        EditUser().freeHeart = 9;
        Root();
        Object* bars = Object::Create("HeaderFooterPanel", Root());
        for (const char* name : {"Header/Point", "Header/Heart"}) MakeWidget(*bars, name);
    }

    // Opens a card as the home screen does. Returns today's gain, which the reader's balance already
    // contains.
    template <class Record>
    CurrencyAmount Open(const char* path, const std::string& json) {
        // Open never resets isClosed_, so after one card of a test has closed, the flag says
        // nothing about the next one.
        card_ = CommonPopupManager::ShowPopup(path, [this] { isClosed_ = true; });
        const auto record = Json::To<std::optional<Record>>(*Json::Parse(json));
        EXPECT_TRUE(record);
        // The popup must have a component made for exactly this record type, so `path` and
        // `Record` have to fit together. A wrong pair is reported as a failure with a gain of
        // zero, instead of passing unnoticed.
        for (Component* component : card_->Components())
            if (auto* card = dynamic_cast<PresentCard<Record>*>(component)) return card->SetData(*record);
        ADD_FAILURE() << path << " has no card for this type of record";
        return {};
    }
    std::vector<const Object*> Cells() const {
        std::vector<const Object*> cells;
        // The grid may have other children, so cells are recognised by their name. The result
        // starts at 0: the cell of day 3 is Cells()[2].
        for (const Object* cell : card_->Child("ScrollPanel/CellGrid")->Children())
            if (cell->Name().starts_with("StampCell")) cells.push_back(cell);
        return cells;
    }
    // A character for each day: "x" with a stamp, "." without, "_" for a blank cell.
    std::string Stamps() const {
        std::string stamps;
        // Blank is tested first, so a filler cell counts as "_" whatever its stamp looks like.
        for (const Object* cell : Cells())
            stamps += cell->Child("Blank")->IsShown() ? '_' : cell->Child("Stamp")->IsShown() ? 'x' : '.';
        return stamps;
    }
    std::string Text(std::string_view path) const { return card_->Child(path)->Get<Label>()->Text(); }

    Ref<Object> card_;
    bool isClosed_ = false;

private:
    // `path` must start with "Header/", whose seven characters are cut off: "Header/Point" creates
    // "Point". The first call creates the header, and the second call finds it and adds to it.
    static void MakeWidget(Object& bars, std::string_view path) {
        Object* header = bars.Child("Header");
        if (!header) header = Object::Create("Header", &bars);
        Object::Create(std::string(path.substr(7)), header)->Add<Widget>()->SetSize({104, 32});
    }
};

TEST_F(StampCardsTest, ThePointAndHeartCountersRiseByTodaysPresent) {
    const CurrencyAmount gain = Open<LoginBonusDto>(CairnConfig::POPUP_LOGIN_BONUS, kDaily);
    EXPECT_EQ(gain.points, 10);
    EXPECT_EQ(gain.hearts, 2);
    EXPECT_EQ(Stamps(), "xx.....") << "day 0 has no cell";
    // After 1.8 seconds the stamp is there, but the points haven't started to rise. Two seconds
    // later they have reached the new balance. The two waits together check this order.
    Wait(1.8f);
    EXPECT_EQ(Stamps(), "xxx....");
    EXPECT_EQ(Text("PointCounter/Number"), "100");
    Wait(2);
    EXPECT_EQ(Text("Gain/Row/Label"), "10") << "the text mentions only the points";
    EXPECT_EQ(Text("PointCounter/Number"), "110");
    EXPECT_EQ(Text("HeartCounter/Number"), "9");
}

TEST_F(StampCardsTest, SkippingTheAnimationAddsThePresentOnce) {
    Open<LoginBonusDto>(CairnConfig::POPUP_LOGIN_BONUS, kDaily);
    // The first tap is enough to skip. The others must not add the 10 points again, which would
    // show 120.
    for (int i = 0; i < 3; ++i) Tap(*card_->Child("Sky"));
    Wait(0.5f);
    EXPECT_EQ(Stamps(), "xxx....");
    EXPECT_EQ(Text("PointCounter/Number"), "110");
    // Waits longer than the whole animation takes, in case a step that was skipped still runs at
    // its old time.
    Wait(5);
    EXPECT_EQ(Text("PointCounter/Number"), "110");
}

TEST_F(StampCardsTest, ABetterPrizeIsShownWithBetterEffects) {
    // Joins the names of all shown effects. Two effects at once would give a text such as
    // "NormalSilver" and fail the comparison, and "" means that none is shown.
    const auto shown = [this](const char* effects) {
        std::string names;
        for (const Object* effect : card_->Child(effects)->Children())
            if (effect->IsShown()) names += effect->Name();
        return names;
    };
    // Each row has the draw, the display type, and the effects expected before and after the
    // stamp. The two effects can differ, as in "Gold" and "Grand", and the last row has neither.
    const std::tuple<int, int, const char*, const char*> draws[] = {
        {0, 0, "Normal", "Normal"}, {1, 1, "Silver", "Silver"}, {2, 3, "Gold", "Grand"}, {3, 9, "", ""}};
    for (const auto& [draw, display, shine, result] : draws) {
        // The draw is inserted twice, as the list's value for day 1 and as the bonus type, so that
        // the cell and today's present agree.
        Open<LoginBonusDto>(CairnConfig::POPUP_LOGIN_BONUS,
                            fmt::format(R"({{"login_bonus_list":{{"1":{0}}},"get_login_bonus_info":
                                {{"get_login_count":1,"bonus_type":{0},"display_type":{1},"add_point":10,
                                "add_heart":0,"item_name":"","image_file_name":""}}}})",
                                        draw, display));
        EXPECT_EQ(shown("DrawEffects"), shine);
        EXPECT_EQ(shown("ResultEffects"), "") << "the effect starts after the stamp";
        Wait(3.2f);
        EXPECT_EQ(shown("ResultEffects"), result);
        Tap(*card_->Child("Sky"));
        for (const Animator* effect : card_->Child("ResultEffects")->All<Animator>())
            EXPECT_FALSE(effect->IsPlaying()) << "a tap ends the effect";
        // Closes this card and gives it time to disappear before the next row opens another one.
        Tap(*card_->Child("OkButton"));
        Wait(2);
    }
}

TEST_F(StampCardsTest, AnUnknownBonusTypeLooksLikeTheDefault) {
    Open<LoginBonusDto>(CairnConfig::POPUP_LOGIN_BONUS,
                        R"({"login_bonus_list":{"1":7},"get_login_bonus_info":{"get_login_count":1,
                        "bonus_type":7,"display_type":0,"add_point":0,"add_heart":0,"item_name":"",
                        "image_file_name":""}})");
    // The default look has to be the first child of "Looks", because a type without a look of its
    // own, such as 7, falls back to that one.
    EXPECT_TRUE(Cells().at(0)->Child("Looks")->Children().front()->IsShown());
    Wait(4);
    EXPECT_EQ(Stamps(), "x");
    EXPECT_FALSE(card_->Child("Gain")->IsShown()) << "there is no present to show";
}

TEST_F(StampCardsTest, LoginBonusCardsHaveACellForEachDay) {
    EXPECT_EQ(Open<BeginnerLoginBonusDto>(CairnConfig::POPUP_BEGINNER_LOGIN_BONUS, Series(3, 7)).points, 100);
    // Seven days fill seven cells, and two blank ones make up the nine. The comeback card below
    // has no such minimum: five days give five cells.
    EXPECT_EQ(Stamps(), "xx.....__") << "the card has at least nine cells";
    Wait(3);
    EXPECT_EQ(Text("Gain/Row/Label"), "100pt");
    Tap(*card_->Child("OkButton"));
    EXPECT_TRUE(isClosed_);
    Wait(2);
    // Day 2 is even, so the present is an item and not points. That is why the story guide appears
    // and the point counter stays hidden.
    EXPECT_EQ(Open<ComeBackBonusDto>(CairnConfig::POPUP_COMEBACK_BONUS, Series(2, 5)).points, 0);
    EXPECT_EQ(Stamps(), "x....");
    Wait(5);
    EXPECT_EQ(Text("Gain/Row/Label"), "栞×3");
    EXPECT_TRUE(card_->Child("Gain/Above/StoryGuide")->IsShown());
    EXPECT_FALSE(card_->Child("PointCounter")->IsShown());
}

TEST_F(StampCardsTest, ALongCardScrollsToToday) {
    Open<BeginnerLoginBonusDto>(CairnConfig::POPUP_BEGINNER_LOGIN_BONUS, Series(2, 14));
    EXPECT_EQ(card_->First<ScrollView>()->Offset(), 0);
    // This card opens above the first one, and card_ now refers to the new card. Today is the last
    // of 14 days, far enough down that the list has to move.
    Open<BeginnerLoginBonusDto>(CairnConfig::POPUP_BEGINNER_LOGIN_BONUS, Series(14, 14));
    Wait(3);
    EXPECT_GT(card_->First<ScrollView>()->Offset(), 100);
}

TEST_F(StampCardsTest, TheCardForContinuousLoginsHasAtLeastFifteenCells) {
    EXPECT_EQ(Open<ContinueLoginBonusDto>(CairnConfig::POPUP_CONTINUE_LOGIN_BONUS, Card(3, 7)).points, 30);
    EXPECT_EQ(Stamps(), "xx.....________");
    EXPECT_TRUE(Cells()[2]->Child("Today")->IsShown());
    // "Next" marks today's cell, not tomorrow's, because today's stamp is still to come when the
    // card opens.
    EXPECT_TRUE(Cells()[2]->Child("Next")->IsShown());
    EXPECT_FALSE(Cells()[3]->Child("Next")->IsShown());
    Wait(3);
    EXPECT_EQ(Text("Gain/Row/Label"), "ポイント×30pt");
    // This is the 21st login on a card of 20 days. All cells have their stamp from the start, and
    // no day is left that could give a present.
    Open<ContinueLoginBonusDto>(CairnConfig::POPUP_CONTINUE_LOGIN_BONUS, Card(21, 20));
    EXPECT_EQ(Stamps(), std::string(20, 'x'));
    Wait(3);
    EXPECT_FALSE(card_->Child("Gain")->IsShown()) << "the last day of the card has passed";
}

TEST_F(StampCardsTest, TheCardForContinuousLoginsShowsTheNameOfTodaysPresent) {
    // Points and hearts get the name of their currency in front, since their display name is just
    // an amount. The amounts decide this, not the text: "割引券 50pt" ends in "pt" but adds no
    // points, so it stays as it is.
    const std::tuple<const char*, int, int, const char*> presents[] = {
        {"100pt", 100, 0, "ポイント×100pt"},
        {"2個", 0, 2, "ハート×2個"},
        {"ガチャチケット 1個", 0, 0, "ガチャチケット 1個"},
        {"割引券 50pt", 0, 0, "割引券 50pt"}};
    for (const auto& [name, points, hearts, expected] : presents) {
        // The list starts with null, which must be skipped and not counted as a day. Otherwise,
        // the first login would find no present.
        Open<ContinueLoginBonusDto>(
            CairnConfig::POPUP_CONTINUE_LOGIN_BONUS,
            fmt::format(R"({{"image_file_name":"","login_count":1,"text":"","webview_url":"",
                "item_data_list":[null,{{"display_name":"{}","image_file_path":"","add_point":{},
                "add_heart":{}}}]}})",
                        name, points, hearts));
        Wait(3);
        EXPECT_EQ(Text("Gain/Row/Label"), expected);
    }
}

TEST_F(StampCardsTest, ACardWithoutDataClosesImmediately) {
    Open<BeginnerLoginBonusDto>(CairnConfig::POPUP_BEGINNER_LOGIN_BONUS,
                                R"({"bonus_info":null,"item_info":null})");
    // There is no Wait before this check: the card has already closed when Open returns.
    EXPECT_TRUE(isClosed_);
}

TEST_F(StampCardsTest, AGreetingClosesAfterItsAnimation) {
    for (const char* path : {CairnConfig::POPUP_BEGINNER_LOGIN_EFFECT, CairnConfig::POPUP_COMEBACK_EFFECT}) {
        Object* popup = CommonPopupManager::ShowPopup(path);
        int ends = 0;
        for (Component* component : popup->Components())
            if (auto* effect = dynamic_cast<OpeningEffect*>(component))
                effect->onAnimationEnd = [&] { ++ends; };
        // The effect must still run after 1.2 seconds and must have ended once after 5.2. The
        // callback refers to `ends`, which lives for one round of the loop, so the effect has to
        // finish within its round.
        Wait(1.2f);
        EXPECT_EQ(ends, 0);
        Wait(4);
        EXPECT_EQ(ends, 1);
        EXPECT_EQ(*PopupPanel::popupCount, 0);
    }
}

TEST_F(StampCardsTest, ABonusSetShowsTodaysBonusesAndTheRemainingDays) {
    const auto show = [&](const char* json) {
        // The popup is looked up by its name below, so the previous one must be gone before the
        // next one opens.
        if (card_) card_->DestroyNow();
        LoginBonuses::ShowPurchasedSet(*Json::To<std::optional<LoginBonusSalesDto>>(*Json::Parse(json)), {});
        card_ = Popup("LoginBonusSetPopup");
    };
    show(R"({"start_date":"12/20","end_date":"12/26","count_down_complete_bonus":4,
        "item_list":[{"item_type":1,"login_count":3,"add_point":10}]})");
    EXPECT_EQ(Text("Label"), "[0E143AFF]ログイン3日目　[FFC332FF][b]P[/b][-] 10 pt[-]\n[0E143AFF]ゲット♪[-]");
    EXPECT_EQ(Text("NextLabel"), "[0E143AFF]ログインコンプリートまであと4日[-]");
    Wait(1);
    // The record lists the bonus for completing the set (type 3) before the daily one (type 1),
    // but the text must start with the daily one. Without a countdown, there is no label for the
    // remaining days.
    show(
        R"({"item_list":[{"item_type":3,"login_count":7,"add_heart":2},{"item_type":1,"login_count":7,"add_point":10}]})");
    EXPECT_EQ(Text("Label"),
              "[0E143AFF]ログイン7日目　[FFC332FF][b]P[/b][-] 10 pt[-]\n"
              "[0E143AFF]コンプボーナス　[-][CE5296FF]♥[-] [0E143AFF]2 個[-]\n[0E143AFF]ゲット♪[-]");
    EXPECT_FALSE(card_->Child("NextLabel")->IsShown());
    EXPECT_EQ(card_->Child("FooterLabel")->Position().y, -87);
    Tick(3);
}

}  // namespace
