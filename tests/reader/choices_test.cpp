/*
 * Plays questions on a test screen and checks which answer comes back and when. The tests ask
 * through Ask, which hands the question to NSelectorController, let time pass with Wait, tap by
 * object name and compare answers_ or what a SelectorSite has recorded. The waits are part of the
 * checks: taps on text answers that still slide in are ignored, and an answer is reported only
 * after its closing effect. A site has to be added to an object before the question is asked.
 */
#include <gmock/gmock.h>

#include "platform/draw/display.h"
#include "story/engine/resources/texture_manager.h"
#include "story/engine/views/selector/selector_controller.h"
#include "story/engine/views/selector/selector_dialog.h"
#include "tests/reader/play_screen.h"

namespace {

using namespace ScriptEngine;
using testing::ElementsAre;

class ChoicesTest : public PlayScreen {
protected:
    void Ask(SelectorStyleType style, const char* picture = "", int count = 3, const char* falling = "") {
        constexpr std::array kTexts{"もう少し、ここにいてもいいですか", "おすすめの一冊を、教えてください",
                                    "「会いたかった」と正直に伝える"};
        auto selector = std::make_shared<ArticleSelector>();
        selector->Style = style;
        selector->Prefab = picture;
        for (int i = 0; i < count; ++i) {
            // The three texts repeat in longer questions: with a count of 8, answer 7 gets text 7
            // % 3 = 1.
            const char* text = kTexts[static_cast<std::size_t>(i) % kTexts.size()];
            auto choice = std::make_shared<ArticleChoice>();
            choice->Text = text;
            choice->Image = picture;
            choice->Particle = falling;
            selector->UnitsAdd(choice);
        }
        NSelectorController::Singleton()->Show(selector, [this](int index) {
            answers_.push_back(index);
            // then_ is emptied before its function runs, so it runs after one answer only and may
            // itself ask the next question, whose answer then finds then_ empty.
            if (then_) std::exchange(then_, {})();
        });
    }

    std::vector<int> answers_;
    std::function<void()> then_;
};

TEST_F(ChoicesTest, IgnoreTapsWhileSlidingInAndAfterAnAnswerIsChosen) {
    Ask(SelectorStyleType::DEFAULT);
    Wait(0.9f);
    Tap("choice_0");  // too early: the answers are still sliding in
    Wait(0.7f);
    const auto& choices = NSelectorDialog::Singleton()->GetChoices();
    for (int i = 0; i < 3; ++i) EXPECT_FLOAT_EQ(choices[i]->Position().y, static_cast<float>(70 - 70 * i));
    Tap("choice_1");
    Tap("choice_2");
    EXPECT_TRUE(handler_->IsRunningEffect());
    // The answer is held back while the effect runs: nothing is reported 1.3 after the tap, and by
    // 1.6 the first tap has won over the one on choice_2.
    Wait(1.3f);
    EXPECT_THAT(answers_, ElementsAre());
    Wait(0.3f);
    EXPECT_THAT(answers_, ElementsAre(1));
    EXPECT_FALSE(handler_->IsRunningEffect());
}

TEST_F(ChoicesTest, EightAnswersFitOnTheStageOfATablet) {
    Window::OpenInMemory({1024, 768});
    Wait(0.2f);
    Ask(SelectorStyleType::DEFAULT, "", 8);
    Wait(2.2f);
    const Object& first = *NSelectorDialog::Singleton()->GetChoices()[0];
    // Position is the middle of an answer, so half of its scaled height is added to reach its
    // upper edge. 225 is half of a stage 450 high.
    EXPECT_LE(first.Position().y + first.Get<Widget>()->Size().y * first.Scale().y / 2, 225);
}

TEST_F(ChoicesTest, EightAnswersFitOnTheScreen) {
    Ask(SelectorStyleType::DEFAULT, "", 8);
    Wait(2.2f);
    const auto& choices = NSelectorDialog::Singleton()->GetChoices();
    const float half = choices[0]->Get<Widget>()->Size().y * choices[0]->Scale().y / 2;
    EXPECT_LE(choices[0]->Position().y + half, 225);
    EXPECT_GE(choices[7]->Position().y - half, -225);
    // The distance between two neighbours must be at least one full height, or they would overlap.
    EXPECT_GE(choices[0]->Position().y - choices[1]->Position().y, 2 * half);
    Tap("choice_7");
    Wait(1.7f);
    EXPECT_THAT(answers_, ElementsAre(7));
}

TEST_F(ChoicesTest, CanBeFollowedByAnotherQuestionImmediately) {
    // Set before the first question, since the first answer triggers it. The second question is
    // thus asked inside the callback of the first, where the effect has to be over already.
    then_ = [this] {
        EXPECT_FALSE(handler_->IsRunningEffect());
        Ask(SelectorStyleType::DEFAULT);
    };
    Ask(SelectorStyleType::DEFAULT);
    for (const char* choice : {"choice_0", "choice_2"}) {
        Wait(1.3f);
        Tap(choice);
        Wait(1.7f);
    }
    EXPECT_THAT(answers_, ElementsAre(0, 2));
}

TEST_F(ChoicesTest, AskForConfirmationIfTheStoryRequiresIt) {
    Ask(SelectorStyleType::WITH_CONFIRM);
    Wait(1.3f);
    Tap("choice_0");
    // Declining brings the answers back, so the 0 is never reported and another answer can be
    // chosen.
    Tap("NoButton");
    Wait(1.3f);
    Tap("choice_2");
    Tap("YesButton");
    Wait(1.7f);
    EXPECT_THAT(answers_, ElementsAre(2));
}

class PaidAnswers : public Component, public SelectorSite {
public:
    void OnChoiceSelected(int index) override { chosen.push_back(index); }
    bool OnButtonCreated(int /*index*/, int /*count*/, Object& /*button*/) override { return false; }
    std::vector<int> chosen;
};

TEST_F(ChoicesTest, APaidAnswerIsConfirmedWithAButtonThatWaits) {
    const auto* site = Object::Create("site", Root())->Add<PaidAnswers>();
    // The second round shows that the button waits again for a new question. chosen grows across
    // the rounds, so its size equals the number of the round.
    for (std::size_t question = 1; question <= 2; ++question) {
        Ask(SelectorStyleType::WITH_CONFIRM);
        Wait(1.3f);
        Tap("choice_2");
        Wait(0.8f);
        const Object& yes = *Object::Find("YesButton");
        EXPECT_EQ(yes.Get<Button>()->State(), ButtonState::Disabled);
        Tap(PlaceOf(yes));  // too early
        Wait(1.2f);
        EXPECT_EQ(yes.Get<Button>()->State(), ButtonState::Normal);
        EXPECT_EQ(ShownAlpha(yes), 1);
        Tap(PlaceOf(yes));
        Wait(1.7f);
        EXPECT_EQ(site->chosen.size(), question);
    }
}

TEST_F(ChoicesTest, AChosenAnswerEmitsParticles) {
    TextureManager::LoadFromResources("heart-white");
    const auto& particles = *NSelectorDialog::Singleton()->EmitParticles;
    for (const char* picture : {"heart-white", ""}) {
        Ask(SelectorStyleType::DEFAULT, "", 3, picture);
        Wait(1.3f);
        // In the second round this also shows that the particles of the first are gone.
        EXPECT_EQ(particles.Count(), 0);
        Tap("choice_1");
        Wait(0.8f);
        EXPECT_EQ(particles.Count() > 0, *picture != '\0');
        Wait(1);
    }
    EXPECT_THAT(answers_, ElementsAre(1, 1));
}

TEST_F(ChoicesTest, CanBePictures) {
    TextureManager::LoadFromResources("jacket-train");
    Ask(SelectorStyleType::IMAGE, "jacket-train");
    // Picture answers are found under item_1 instead of choice_1, and this one is tapped without
    // waiting for a slide-in.
    Tap("item_1");
    Wait(1.7f);
    EXPECT_THAT(answers_, ElementsAre(1));
}

TEST_F(ChoicesTest, AreShownAsTextIfTheirPicturesAreMissing) {
    const std::pair<SelectorStyleType, const char*> questions[] = {
        {SelectorStyleType::IMAGE, "missing"},
        {SelectorStyleType::ANIMATION, "missing"},
        {SelectorStyleType::ANIMATION, "lanterns"}};  // this layout exists, but has no answers to tap
    for (const auto& [style, name] : questions) {
        Ask(style, name);
        Wait(1.3f);
        Tap("choice_2");
        Wait(1.7f);
    }
    EXPECT_THAT(answers_, ElementsAre(2, 2, 2));
}

struct Shop : Component, SelectorSite {
    void OnChoiceSelected(int index) override { asked = index; }
    bool OnButtonCreated(int index, int count, Object&) override {
        made += fmt::format("{}/{} ", index, count);
        return isFree;
    }
    float TopMargin() const override { return 54; }
    bool PlayPayAnimation(int, Object&) override { return true; }
    bool isFree = true;
    int asked = -1;
    std::string made;
};

TEST_F(ChoicesTest, WhileAnswersSlideInADoubleTapBuysNothing) {
    Object::Create("Shop")->Add<Shop>()->isFree = false;
    const PixelSize screen = Display::Size();
    Ask(SelectorStyleType::DEFAULT);
    for (const float pause : {0.9f, 0.7f}) {
        Wait(pause);
        Tap(Vec2(screen.width, screen.height) / 2.0f);
    }
    // Both taps land in the middle of the screen, where the second of three answers comes to rest,
    // yet the question must stay open.
    EXPECT_TRUE(NSelectorDialog::Singleton()->TakesAnswers());
}

TEST_F(ChoicesTest, AnAnswerWithAPriceMustBePaidFirst) {
    const auto* shop = Object::Create("Shop")->Add<Shop>();
    Ask(SelectorStyleType::DEFAULT);
    // The site hears of each button while the question is being built, before any time passes.
    EXPECT_EQ(shop->made, "0/3 1/3 2/3 ");
    Wait(1.3f);
    Tap("choice_2");
    Wait(1.7f);
    EXPECT_EQ(shop->asked, -1);  // the animation of the payment isn't over yet
    Wait(0.5f);
    EXPECT_EQ(shop->asked, 2);
    // With this site the choice goes to OnChoiceSelected, and the callback given to Show stays
    // unused.
    EXPECT_THAT(answers_, ElementsAre());
}

TEST_F(ChoicesTest, DoNotCoverTheSpaceReservedAtTheTopOfTheScreen) {
    Object::Create("Shop")->Add<Shop>();
    for (const int count : {3, 6, 8}) {
        Ask(SelectorStyleType::DEFAULT, "", count);
        Wait(2.2f);
        const auto& choices = NSelectorDialog::Singleton()->GetChoices();
        const float half = choices[0]->Get<Widget>()->Size().y * choices[0]->Scale().y / 2;
        // The upper limit is 225 - 54 = 171 because of TopMargin, while the lower limit stays at
        // -225.
        EXPECT_LE(choices.front()->Position().y + half, 225 - 54) << count;
        EXPECT_GE(choices.back()->Position().y - half, -225) << count;
        NSelectorDialog::Singleton()->Hide();
    }
}

}  // namespace
