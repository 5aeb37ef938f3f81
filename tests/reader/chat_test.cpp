// The positions of lines in a chat.

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"
#include "platform/window.h"
#include "reader/page/story_list.h"
#include "tests/support/story_run.h"

namespace {

class ChatTest : public StoryRun {
protected:
    ChatTest() {
        Window::OpenInMemory({480, 854});
        Open(201111);
    }
    // A chat first passes through the scene that loads it, and it can be read only once its first
    // line exists.
    static void Open(int scenario) {
        Enter({.gstoryId = kChat, .scenarioId = scenario});
        EXPECT_TRUE(Arrives(SceneName::StorySceneNovel));
        EXPECT_TRUE(Arrives(SceneName::PlaySceneChatMode));
        EXPECT_TRUE(WaitUntil([] { return Lines().ChildCount() > 0; }));
    }
    static StoryList& List() { return *Object::FindFirst<StoryList>(); }
    static Object& Lines() { return List().view->Host(); }
    // Heights grow upwards, so a later line has a smaller value.
    static float Top(std::size_t line) { return Lines().ChildList().at(line)->Position().y; }
    static void GoOn() {
        Wait(1);
        Tap(Vec2(240, 300));
    }
    static void ReadToQuestion() {
        // The limit of 20 taps turns a chat without a question into a failure instead of an
        // endless loop.
        for (int i = 0; i < 20 && !List().IsAsking(); ++i) GoOn();
        ASSERT_TRUE(List().IsAsking());
    }
};

TEST_F(ChatTest, LeavesSpaceAfterNarrationAndAnsweredQuestions) {
    const float narration = Lines().First<Label>()->TextSize().y;
    GoOn();
    EXPECT_FLOAT_EQ(Top(1), Top(0) - narration - 70);
    ReadToQuestion();
    Wait(1.5f);
    // The two answers are the last children, so this is also the index of the first answer, and
    // later of the line that replaces it. If that answer's top is at -500, the question ends at
    // -460, and the new line must be at -660, below the space of both answers.
    const std::size_t before = Lines().ChildCount() - 2;
    const float question = Top(before) + 40;
    Tap(Lines().First<Button>(SearchScope::Active)->Host());
    ASSERT_TRUE(WaitUntil([&] { return !List().IsAsking() && Lines().ChildCount() == before + 1; }));
    EXPECT_FLOAT_EQ(Top(before), question - 200) << "each of the two answers takes up 100 units";
}

TEST_F(ChatTest, EachOfFourTapsASecondShowsALine) {
    ReadToQuestion();
    TapText("怒っていません");  // now each new line scrolls the list
    Wait(1);
    const std::size_t before = Lines().ChildCount();
    std::size_t taps = 0;
    constexpr Vec2 kMiddle(240, 500), kNewestBalloon(150, 90), kHint(240, 19);
    // Neither the newest balloon nor the hint at the bottom may swallow a tap, so each place is
    // tapped twice, with pauses of less than a quarter of a second.
    for (const Vec2 place : {kMiddle, kMiddle, kNewestBalloon, kNewestBalloon, kHint, kHint}) {
        Tap(place);
        EXPECT_EQ(Lines().ChildCount(), before + ++taps) << "at the height " << place.y;
        EXPECT_TRUE(List().IsAtEnd());
        Wait(0.18f);
    }
}

TEST_F(ChatTest, AnAnswerIgnoresTheTapsOfAReaderWhoTapsOn) {
    ReadToQuestion();
    EXPECT_TRUE(IgnoresEarlyTap("怒っていません"));
    TapText("怒っていません");
    EXPECT_TRUE(WaitUntil([] { return !List().IsAsking(); }));
}

TEST_F(ChatTest, TheReadingPositionChangesOnlyAfterTheFirstLineIsRead) {
    const auto place = [] {
        using Tacet::TcPermanentData::GetData;
        return GetData(PrefsDataKey::CHAT_STORY_SCENARIO_ID) + ", line " +
               GetData(PrefsDataKey::CHAT_STORY_COMMENT_COUNT);
    };
    GoOn();
    GoOn();
    EXPECT_EQ(place(), "201111, line 2");
    Open(201112);
    // Merely opening another chapter must not replace the stored position. The first tap in it
    // does.
    EXPECT_EQ(place(), "201111, line 2");
    GoOn();
    EXPECT_EQ(place(), "201112, line 1");
}

}  // namespace
