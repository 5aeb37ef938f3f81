// Answers that cost hearts, in the second chapter of the sample story.

#include "platform/draw/display.h"
#include "platform/files/assets.h"
#include "platform/ui/lists/content_bounds.h"
#include "reader/choices/select_pay_uis.h"
#include "reader/menu/menu_dialog.h"
#include "reader/options/personal_config.h"
#include "reader/texts.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/scenes/window_margin.h"
#include "shell/texts/message.h"
#include "shop/texts.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/views/text_dialog.h"
#include "tests/support/story_reader.h"

namespace {

using CairnConfig::API_STORY_PAIDSELECT_SELECTED;
using ScriptEngine::NSelectorDialog;

constexpr int kDear = 3;     // number of an answer that costs hearts, and also its price
constexpr int kDearest = 6;  // price of answer kDear in the next question

// Tests prepare the reader's state first (hearts, coupons, unseen tutorials), then read to the
// question, tap an answer, and compare the story text, the balance and the calls that reached the
// sample server.
class PaidChoicesTest : public StoryReader {
protected:
    PaidChoicesTest() {
        Assets::AddFolder(SourceFolder() / "tests/reader/assets");
        SessionData::Set(SessionDataKey::SCENE_NAME, SceneName::HomeScene);
    }

    // Gives the reader coupons that make an answer five hearts cheaper.
    void SetCoupons(int count) {
        ChangeReader([count](Sample::User& user) { Sample::StatePart(user, "coupons")["502"] = count; });
    }

    void SetHearts(int count) { SetReaderBalance(Sample::Currency::Heart, count); }
    // Has to run before the reader reaches the place that the tutorial explains, so the tests call
    // it before they start to read.
    void SetUnseen(int tutorial) {
        ChangeReader([=](Sample::User& user) { Sample::SetTutorialSeen(user, 0, tutorial, false); });
    }

    // Answers are numbered from 1 as on the server, but the dialog counts from 0: Answer(3) taps
    // GetChoice(2).
    static void Answer(int number) { Tap(*NSelectorDialog::Singleton()->GetChoice(number - 1)); }
    // Whether the text box shows these words. It has a label for each letter.
    static bool Tells(const std::string& words) {
        // The labels are joined anew on each try, so a sentence that is still being written out is
        // found as soon as its letters are there.
        return WaitUntil([&] {
            const auto* box = ScriptEngine::NTextDialog::Singleton();
            std::string text;
            for (const Label* letter : box->GridText->Host().All<Label>()) text += letter->Text();
            return text.find(words) != text.npos;
        });
    }
    static bool IsBalloonWhole() {  // completely on the screen
        Object& root = Object::FindFirst<UIRoot>()->Host();
        const Object& balloon = *Popup("TutorialVeil")->Child("Balloon");
        // The root's origin is in the middle of the screen, so its edges are at plus and minus
        // half the height: with 450 units, -225 and 225. A balloon that just touches an edge
        // doesn't count as whole.
        const Rect area = ContentBounds(balloon, root).value();
        const float edge = root.Get<UIRoot>()->ScreenHeight() / 2;
        return area.y > -edge && area.Top() < edge;
    }
    std::size_t Sent() const { return CountCalls(API_STORY_PAIDSELECT_SELECTED); }
};

TEST_F(PaidChoicesTest, AnAnswerIsPaidOnlyOnceIfTheReplyIsLost) {
    SetHearts(10);
    ReadToQuestion();
    EXPECT_TRUE(Sees("特別な結末まで 好感度あと3点"));
    // Has to be set before the tap, so that the reply to this very payment gets lost.
    server_->LoseReply(API_STORY_PAIDSELECT_SELECTED);
    Answer(kDear);
    // The story goes on only once the answer is settled, so the count and the balance are read
    // after this text. A second charge would leave 4 hearts instead of 7.
    ASSERT_TRUE(Tells("誰もいないのを"));
    EXPECT_EQ(Sent(), 1u);
    EXPECT_EQ(User().Heart(), 10 - kDear);
    const Object& hearts = SelectPayUIs::Singleton()->Host();
    EXPECT_TRUE(WaitUntil([&] { return ShownAlpha(hearts) < 0.5f; }))
        << "the heart balance fades out after the answer";
    // The menu brings the faded balance back to full opacity. `hearts` is the same object in both
    // checks.
    NMenuDialog::Singleton()->Show();
    EXPECT_TRUE(WaitUntil([&] { return ShownAlpha(hearts) == 1; }));
    const Json::Object fields = LastCall(API_STORY_PAIDSELECT_SELECTED);
    EXPECT_EQ(Json::TextOf(fields.at("scenario_id")), std::to_string(kSecondChapter));
    EXPECT_EQ(fields.at("choice_answer"), kDear);
    // This field belongs to the free answer of the tutorial; an ordinary payment must not carry
    // it.
    EXPECT_FALSE(fields.contains("tutorial_id"));
}

TEST_F(PaidChoicesTest, TheHeartBalanceIsVisibleOnATablet) {
    ReadToQuestion();
    Display::SetSize({1600, 1200});
    // The layout needs a few frames to follow the new size before anything is measured.
    Tick(3);
    Object& root = Object::FindFirst<UIRoot>()->Host();
    const auto& cover = *Object::FindFirst<WindowMargin>()->maskTop;
    ASSERT_TRUE(cover.IsEnabledAndShown());
    const Rect hearts = ContentBounds(SelectPayUIs::Singleton()->Host(), root).value();
    // The top edge of the balance must be lower than the bottom edge of the cover, or the cover
    // would hide part of it.
    EXPECT_LT(hearts.Top(), ContentBounds(cover.Host(), root).value().y);
}

TEST_F(PaidChoicesTest, ACouponPaysForAnAnswer) {
    // Two hearts are too few for a price of three, so the answer can be had only with the coupon.
    SetHearts(2);
    SetCoupons(1);
    ReadToQuestion();
    EXPECT_TRUE(Sees(Message::CouponBalloonLabel));
    Answer(kDear);
    ASSERT_TRUE(Sees("ハートの選択肢 5ハート OFF"));
    // The first visit to the coupon list is broken off. The question must come back with the
    // coupon unspent, since the second visit uses it.
    TapText("選択肢に戻る");
    ASSERT_TRUE(WaitUntil(IsAsked));
    Answer(kDear);
    TapText("ハートの選択肢 5ハート OFF");
    TapText("使う");
    ASSERT_TRUE(Sees("よろしいですか"));
    TapText(Message::Yes);
    ASSERT_TRUE(Tells("誰もいないのを"));
    // The coupon is worth five hearts and the answer costs three. The difference is not paid out,
    // so the balance stays at 2.
    EXPECT_EQ(User().Heart(), 2);

    // Exactly the full price: the balance reaches 0 only if nothing is taken off. With another
    // five hearts off, the answer would cost 1 and leave 5.
    SetHearts(kDearest);
    ReadToNextQuestion();
    EXPECT_FALSE(Sees(Message::CouponBalloonLabel, 0)) << "no coupon is left to offer";
    Answer(kDear);
    EXPECT_TRUE(WaitUntil([] { return User().Heart() == 0; }));
}

TEST_F(PaidChoicesTest, AFreeAnswerUsesNoCoupon) {
    SetCoupons(1);
    ReadToQuestion();
    auto* handler = ScriptEngine::StoryHandler::Singleton();
    // Prices are looked up by sheet, so the entry must carry the number of the sheet that asks the
    // question now.
    const int sheet = handler->Player().CurrentSheetNumber();
    // One answer with a price of 0: it is in the price list like a paid answer, yet costs nothing.
    const Json::Array answers{{{"choice_answer", 1}, {"heart_number", 0}}};
    std::static_pointer_cast<PersonalConfig>(handler->GetConfig())
        ->SetSelectPay({{"scenario_choice_list", {{{"sheet_id", sheet}, {"choice_list", answers}}}}});
    // The reply and the lost call are both set before the tap, so the story has to go on although
    // a call for this answer fails.
    server_->SetFault(API_STORY_PAIDSELECT_SELECTED, 200,
                      R"({"result": true, "data": {"exchange_result": 1}})");
    server_->LoseCall(API_STORY_PAIDSELECT_SELECTED);
    // The story must continue straight from this tap. In the test above, a paid answer leads to
    // the coupon list first.
    Answer(1);
    EXPECT_TRUE(Tells("目をつぶらずに"));
}

TEST_F(PaidChoicesTest, AReaderWithTooFewHeartsCanVisitTheShopAndThenAnswer) {
    // One heart is less than the price of three, so the tap leads to the offer of the shop instead
    // of a payment.
    SetHearts(1);
    ReadToQuestion();
    Answer(kDear);
    ASSERT_TRUE(Sees("ハートが足りません"));
    TapText(Message::HeartPurchaseButtonText);
    ASSERT_TRUE(Sees("年齢確認")) << "the shop opens and asks for the reader's age";
    // The question is still there behind the shop. The loop then closes one popup after another
    // until the shared counter is back at 0.
    ASSERT_TRUE(WaitUntil(IsAsked));
    while (*PopupPanel::popupCount > 0) CommonPopupManager::ClosePopup();
    Wait(1);
    // Stands for a purchase, as the shop itself sells nothing here. The sum is exactly the price,
    // so the balance ends at 0.
    SetHearts(kDear);
    ASSERT_TRUE(WaitUntil(IsAsked));
    Answer(kDear);
    EXPECT_TRUE(Tells("誰もいないのを"));
    EXPECT_EQ(User().Heart(), 0);
}

TEST_F(PaidChoicesTest, ARefusedPaymentCostsNothing) {
    SetHearts(10);
    ReadToQuestion();
    // The server answers with an error and a message of its own, and the reader must see that
    // message.
    server_->Refuse(API_STORY_PAIDSELECT_SELECTED, 500, "いまは選べません。");
    Answer(kDear);
    ASSERT_TRUE(Sees("いまは選べません。"));
    TapText(Message::Yes);
    ASSERT_TRUE(WaitUntil(IsAsked));
    EXPECT_EQ(User().Heart(), 10);
    // Shows that the question still works after the refusal, and that going on doesn't collect the
    // refused payment later.
    Answer(1);  // a free answer
    EXPECT_TRUE(Tells("目をつぶらずに"));
    EXPECT_EQ(User().Heart(), 10);
}

TEST_F(PaidChoicesTest, PaidAnswersAreShownAsTextWithTheirPrice) {
    ReadToQuestion();
    // The question is already on the screen, so its new style matters only when it is asked again.
    // The refused payment brings that about.
    const auto question = ScriptEngine::StoryHandler::Singleton()->Player().CurrentSelector;
    question->Style = ScriptEngine::SelectorStyleType::ANIMATION;
    question->Prefab = "lamps";
    server_->Refuse(API_STORY_PAIDSELECT_SELECTED, 500, "いまは選べません。");
    Answer(kDear);
    ASSERT_TRUE(Sees("いまは選べません。"));
    TapText(Message::Yes);
    EXPECT_TRUE(WaitUntil(IsAsked)) << "paid answers are shown as text, not as pictures";
}

TEST_F(PaidChoicesTest, WhenAChapterEndsItsAnswerPricesAreDeleted) {
    using CairnConfig::API_STORY_START;
    // Asks the handler for its config at every call, so that no config from before the chapter's
    // end is looked at.
    const auto hasPrices = [] {
        const auto config = ScriptEngine::StoryHandler::Singleton()->GetConfig();
        return std::static_pointer_cast<PersonalConfig>(config)->IsSelectPayExist;
    };
    SetHearts(10);
    ReadToQuestion();
    EXPECT_TRUE(hasPrices());
    // This chapter has started already, so the refusal meets the start of the next one. Without a
    // new chapter no new prices arrive, and the check at the end sees whether the old ones were
    // removed.
    server_->Refuse(API_STORY_START, 500, "いまは読めません。");
    Answer(kDear);
    // The first of the two calls was the start of this chapter.
    Read(0, [this] { return CountCalls(API_STORY_START) == 2; });
    ASSERT_TRUE(Sees("いまは読めません。"));
    EXPECT_FALSE(hasPrices());
}

TEST_F(PaidChoicesTest, ANewReaderGetsTheFirstPaidAnswerFree) {
    // With an empty balance, the answer for three hearts can be had only as a present.
    SetHearts(0);
    SetUnseen(SelectPay);
    SetUnseen(SelectPayScore);
    ReadToQuestion();
    // The two explanations come in this order, and a tap beside the answers closes each of them.
    for (const char* text : {"特別な選択肢です", "残りの好感度"}) {
        ASSERT_TRUE(Sees(text));
        EXPECT_TRUE(IsBalloonWhole());
        Tap(Vec2(100, 40));
    }
    ASSERT_TRUE(Sees("プレゼントします"));
    // Taps the place on the screen rather than the button itself, as a reader would while
    // something may lie over it.
    Tap(PlaceOf(*NSelectorDialog::Singleton()->GetChoice(kDear - 1)));
    Wait(0.8f);
    EXPECT_TRUE(IsAsked()) << "no answer can be chosen while the balance shows the free hearts";
    EXPECT_TRUE(IsBalloonWhole());
    Answer(1);
    Wait(0.5f);
    EXPECT_TRUE(IsAsked()) << "free answers can't be chosen in the tutorial";
    // The present must survive a lost reply as well: the story goes on and both tutorials end up
    // as seen.
    server_->LoseReply(API_STORY_PAIDSELECT_SELECTED);
    Answer(kDear);
    ASSERT_TRUE(Tells("誰もいないのを"));
    EXPECT_EQ(LastCall(API_STORY_PAIDSELECT_SELECTED).at("tutorial_id"), 13);
    // Waits, because the reader's state may change a little later than the story text.
    EXPECT_TRUE(WaitUntil([] {
        return !User().GetDtoTutorialDisplay(SelectPay, 0) &&
               !User().GetDtoTutorialDisplay(SelectPayScore, 0);
    }));
}

TEST_F(PaidChoicesTest, CloseWhenTheReaderLeavesTheStory) {
    ReadToQuestion();
    ScriptEngine::StoryHandler::Singleton()->Finish();
    // Checked without waiting: Finish() itself has to hide the answers.
    EXPECT_FALSE(NSelectorDialog::Singleton()->IsShown())
        << "the answers disappear when the reader leaves the story";
}

TEST_F(PaidChoicesTest, AllAnswersCanBeBoughtInAdvance) {
    SetHearts(16);
    AskForAllChoices();
    ASSERT_TRUE(Sees("「9ハート」"));
    EXPECT_TRUE(Object::Find("SmallPrint")->IsActive()) << "the popup also shows the small print";
    TapText(Message::Yes);
    ASSERT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; }));
    // 16 - 9 = 7. The price of 9 equals kDear + kDearest, 3 + 6.
    EXPECT_EQ(User().Heart(), 7);

    Read(0, [] { return NSelectorDialog::Singleton()->IsShown(); });
    ASSERT_TRUE(WaitUntil(IsAsked));
    // Even with a lost reply, the bought answer must not be charged again: the balance stays at 7.
    server_->LoseReply(API_STORY_PAIDSELECT_SELECTED);
    Answer(kDear);
    ASSERT_TRUE(Tells("誰もいないのを")) << "a bought answer needs no confirmation";
    EXPECT_EQ(User().Heart(), 7);
}

TEST_F(PaidChoicesTest, BuyingAllAnswersKeepsTheFreeFirstAnswerForAnotherStory) {
    SetHearts(16);
    // Both tutorials are unseen, but buying everything leaves no paid answer to give away in this
    // story. So the first explanation has to wait for another story, while the score is still
    // explained here.
    SetUnseen(SelectPay);
    SetUnseen(SelectPayScore);
    AskForAllChoices();
    TapText(Message::Yes);
    ASSERT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; }));
    ReadUntilAsked();
    EXPECT_TRUE(Sees("残りの好感度")) << "only the score is explained";
    Tap(Vec2(100, 40));
    Wait(1);
    Answer(kDear);
    ASSERT_TRUE(Tells("誰もいないのを"));

    constexpr int kOtherStory = 602, kItsFirstChapter = 206021;
    Open(kItsFirstChapter, kOtherStory);
    ReadUntilAsked();
    EXPECT_TRUE(Sees("特別な選択肢です")) << "the other story begins to explain the free answer";
}

TEST_F(PaidChoicesTest, BuyingAllAnswersAsksAgainIfThePriceHasChanged) {
    SetHearts(16);
    AskForAllChoices();
    ASSERT_TRUE(Sees("「9ハート」"));
    // The server's state changes while the popup still shows 9 hearts. The reader now owns an
    // answer for 3, so the confirmed price is out of date and the exchange is refused.
    ChangeReader([](Sample::User& user) {
        Sample::StatePart(user, "chosen_answers")[std::to_string(kSecondChapter)] = {{"aloud", 1}};
    });
    TapText(Message::Yes);
    ASSERT_TRUE(Sees("この内容では交換できません"));
    TapText(Message::Yes);
    ASSERT_TRUE(Sees("「6ハート」")) << "the new price leaves out the answer that the reader owns";
    // The offer now belongs to another story, so this confirmation is refused too, and there is no
    // new price to show.
    server_->Set("all_choices", 602);
    TapText(Message::Yes);
    ASSERT_TRUE(Sees("この内容では交換できません"));
    TapText(Message::Yes);
    ASSERT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; }))
        << "the popup closes when its story is no longer offered";
    // Two refused exchanges must leave the balance as it was.
    EXPECT_EQ(User().Heart(), 16);
}

TEST_F(PaidChoicesTest, TheStoryMenuIsExplainedToANewReaderOnlyOnce) {
    SetUnseen(FirstStoryPlay);
    Open();
    ASSERT_TRUE(Tells("閉店後の客"));  // nothing covers the chapter's title
    // Waits three seconds on the title, as an explanation that came too early might appear with a
    // delay.
    EXPECT_FALSE(Sees("ストーリー操作は", 3));
    Read(0, [] { return Sees("ストーリー操作は", 1); });
    const auto& text = ScriptEngine::StoryHandler::Singleton()->Player().CurrentText;
    // A line without a speaker and one with an empty name are treated alike.
    EXPECT_EQ(text->Speaker.value_or(""), "") << "the menu is explained only while no character speaks";
    Wait(1.2f);
    Tap(Vec2(100, 40));
    EXPECT_TRUE(WaitUntil([] { return !User().GetDtoTutorialDisplay(FirstStoryPlay, 0); }));
}

// The parameter is the time between two taps in seconds. All taps are in the place where an answer that costs
// hearts will appear.
class PaidChoicesTapTest : public PaidChoicesTest, public testing::WithParamInterface<float> {
protected:
    static Vec2 PlaceOfDear() {
        const auto [width, height] = Display::Size();
        // Shares of the screen, so the place holds for any size: at 800 x 450 it is (400, 155), as
        // 450 * 0.5 - 70 = 155.
        return {static_cast<float>(width) / 2, static_cast<float>(height) * (0.5f - 70.0f / 450)};
    }
};

TEST_P(PaidChoicesTapTest, RapidTapsBuyNoAnswer) {
    SetCoupons(0);
    Open(kSecondChapter);
    const Vec2 dear = PlaceOfDear();
    const auto tapOn = [&] {
        Tap(dear);
        Wait(GetParam());
    };
    // Stops at the first tap after which the question is there; the limit of 300 keeps a story
    // that never asks from running on.
    for (int i = 0; i < 300 && !IsAsked(); ++i) tapOn();
    ASSERT_TRUE(IsAsked());
    // Each of these taps follows the one before too soon to count, even at the slowest rhythm of
    // 0.8 seconds.
    for (int i = 0; i < 8; ++i) tapOn();
    EXPECT_TRUE(IsAsked());
    EXPECT_EQ(Sent(), 0);
    // Longer than the longest parameter, so the next tap is no longer part of the series.
    Wait(1);
    Tap(dear);
    EXPECT_FALSE(IsAsked()) << "a tap after a pause counts";
}

// The paid answer appears again where the reader taps.
TEST_P(PaidChoicesTapTest, RapidTapsOnTheBackButtonChooseNoAnswer) {
    SetCoupons(1);
    ReadToQuestion();
    Answer(kDear);
    ASSERT_TRUE(Sees("ハートの選択肢 5ハート OFF"));
    // Separates the first tap on the button from the tap on the answer; otherwise it might be
    // ignored as too rapid.
    Wait(1);
    const Vec2 finger = PlaceOf(*Object::Find("ReturnButton"));
    // The first tap goes back to the question, and the others fall on the answer that appears
    // under the finger.
    for (int i = 0; i < 3; ++i) {
        Tap(finger);
        Wait(GetParam());
    }
    // Gives a wrongly chosen answer time to take the question away before the check.
    Wait(1);
    EXPECT_TRUE(IsAsked());
}

// All values are below the pause of one second after which the tests expect a tap to count.
INSTANTIATE_TEST_SUITE_P(Steadily, PaidChoicesTapTest, testing::Values(0.3f, 0.5f, 0.7f, 0.8f));

}  // namespace
