// A reader keeps tapping three times a second, and so gets through a chapter and the offers after it. All
// questions are answered, and nothing is bought.

#include <gmock/gmock.h>

#include "platform/at_start.h"
#include "platform/draw/display.h"
#include "platform/ui/on_screen.h"
#include "reader/page/story_list.h"
#include "tests/support/story_reader.h"

namespace {

struct Chapter {
    const char* name;
    int story, scenario;
    SceneName scene;
    PixelSize screen;
    bool isScrolled = false;  // true: the story is a list that scrolls, so every second touch is a drag
};

// Places on the screen, as shares of its size: the button that buys the next chapter, and the button that
// closes offers.
constexpr std::array kPlaces{Vec2(0.39f, 0.26f), Vec2(0.5f, 0.07f)};

class RapidTapsTest : public StoryReader, public testing::WithParamInterface<std::tuple<Chapter, Vec2>> {
protected:
    static constexpr int kFramesPerTap = 10;

    RapidTapsTest() {
        AtStart::Run();
        Window::OpenInMemory(chapter_.screen);
        Go(SceneName::HomeScene);
        EXPECT_TRUE(Arrives(SceneName::HomeScene));
    }

    // The button that the reader must tap: an answer in a story, or the only button of a notice.
    static const Object* Answer() {
        const auto* choices = ScriptEngine::NSelectorDialog::Singleton();
        if (choices && choices->IsShown()) return choices->GetChoice(0);
        for (const char* name : {"OkButton", "LeftButton"})
            if (const Object* button = Object::Find(name); button && button->IsActive()) return button;
        const auto* list = Object::FindFirst<StoryList>();
        const Button* button = list ? list->view->Host().First<Button>(SearchScope::Active) : nullptr;
        return button ? &button->Host() : nullptr;
    }

    // Where to tap the answer. Nothing if there is no answer; then the reader taps their usual place.
    std::optional<Vec2> PlaceOfAnswer() const {
        const Object* answer = Answer();
        const auto place = answer ? OnScreen::PlaceOf(*answer) : std::nullopt;
        const bool isSeen =
            place && place->y > 0 && place->y < 0.9f * static_cast<float>(Display::Size().height);
        return isSeen ? place : std::nullopt;
    }
    static Vec2 UsualPlace() {
        const PixelSize size = Display::Size();
        return std::get<1>(GetParam()) * Vec2(size.width, size.height);
    }

    void TapOn(float seconds) {
        int frame = 0;
        for (float left = seconds; left > 0; left -= Frames::kTickSeconds, ++frame) {
            const int beat = frame % kFramesPerTap;
            if (beat == 0) {
                const auto answer = PlaceOfAnswer();
                Touches::Press(0, place_ = answer.value_or(UsualPlace()));
                isDragging_ = chapter_.isScrolled && !answer && frame / kFramesPerTap % 2 == 1 &&
                              Object::FindFirst<StoryList>();
            }
            if (isDragging_ && beat > 0 && beat < 4) Touches::Move(0, place_ += Vec2(0, 50));
            if (beat == (isDragging_ ? 4 : 1)) Touches::Release(0, place_);
            Tick();
            PendingWork::Await();
        }
    }

    const Chapter chapter_ = std::get<0>(GetParam());
    Vec2 place_{0};
    bool isDragging_ = false;
};

TEST_P(RapidTapsTest, FinishAChapterAndBuyNothing) {
    const int points = User().TotalPoint(), hearts = User().Heart();
    Enter({.gstoryId = chapter_.story, .scenarioId = chapter_.scenario, .reopensStory = true});
    ASSERT_TRUE(Arrives(chapter_.scene));
    const auto hasEnded = [this] { return !server_->Calls(CairnConfig::API_STORY_END).empty(); };
    for (int i = 0; i < 30 && !hasEnded(); ++i) TapOn(10);
    EXPECT_TRUE(hasEnded());
    TapOn(30);  // taps through the offers after the chapter
    EXPECT_EQ(User().TotalPoint(), points);
    EXPECT_EQ(User().Heart(), hearts);
}

INSTANTIATE_TEST_SUITE_P(
    Chapters, RapidTapsTest,
    testing::Combine(
        testing::Values(Chapter{"film", 401, 204011, SceneName::PlayScene, {640, 360}},
                        Chapter{"novel", 112, 201121, SceneName::PlaySceneNovelMode, {480, 854}, true},
                        Chapter{"chat", 111, 201112, SceneName::PlaySceneChatMode, {480, 854}},
                        Chapter{"comic", 113, 201131, SceneName::PlaySceneComicMode, {480, 854}, true}),
        testing::ValuesIn(kPlaces)),
    [](const auto& info) {
        const bool isSold = std::get<1>(info.param) == kPlaces[0];
        return fmt::format("{}{}", std::get<0>(info.param).name,
                           isSold ? "OnThePurchaseButton" : "OnTheCloseButton");
    });

}  // namespace
