// How a novel continues after a question.

#include <gmock/gmock.h>

#include "platform/ui/label.h"
#include "platform/window.h"
#include "reader/page/story_page.h"
#include "tests/support/story_run.h"

namespace {

using testing::ElementsAre;

// These are 23 characters, or 24 with the full stop added below, which must still fit on one line
// of the page.
constexpr char kLongestLine[] = "あいうえおかきくけこさしすせそたちつてとなにぬ";

class NovelTest : public StoryRun {
protected:
    NovelTest() {
        // The portrait window is opened before the story is entered. The helpers below dereference
        // the list, so they can be used only once the scene has arrived.
        Window::OpenInMemory({480, 854});
        Enter({.gstoryId = 112, .scenarioId = 201121});
        EXPECT_TRUE(Arrives(SceneName::PlaySceneNovelMode));
        EXPECT_TRUE(WaitUntil([] { return View().Host().ChildCount() > 0; }));
    }
    static StoryList& List() { return *Object::FindFirst<StoryList>(); }
    static ScrollView& View() { return *List().view; }

    static Object& AddLines(int count) {
        Object& first = List().Add("Reader/Novel/Line");
        for (Object* line = &first; count > 0; --count) {
            line->Get<Label>()->SetText("雨が上がった。");
            List().AddSpace(34);
            // Another line is added only if a round is left to fill it. AddLines(3) creates three
            // lines with a space after each; a count of 0 would leave one line without text.
            if (count > 1) line = &List().Add("Reader/Novel/Line");
        }
        return first;
    }

    // Shows a page and a long question. The reader scrolls to the last answer and taps it.
    static void Answer(const ScriptEngine::SelectChoiceHandler& goOn) {
        auto question = std::make_shared<ScriptEngine::ArticleSelector>();
        for (int i = 0; i < 20; ++i) question->UnitsAdd(std::make_shared<ScriptEngine::ArticleChoice>());
        List().Clear();
        AddLines(30);
        List().Ask(question, goOn);
        View().MoveTo(View().MaxOffset());
        Wait(2);
        // The last answer is the last child of the view. The callers check their results right
        // after this, so goOn has to run during the tap.
        Tap(*View().Host().ChildList().back());
    }
};

TEST_F(NovelTest, TextAfterALongQuestionIsShownFromItsStart) {
    Ref<Object> next;
    Answer([&next](int) { next = &AddLines(60); });
    ASSERT_TRUE(next);
    // The distance from the top edge of the visible region down to the first new line. A negative
    // value would mean that this line is scrolled out at the top.
    const float below = View().Get<Panel>()->ClipRegion()->Top() - next->Position().y;
    EXPECT_GE(below, 0);
    EXPECT_LT(below, 100);
}

TEST_F(NovelTest, LineBreaksInTheTextStartNewLines) {
    using namespace ScriptEngine;
    DelegateEngine2Site engine;
    Object::FindFirst<StoryPage>()->SetStoryDelegates(engine);
    Line line{CurrentUnits()};
    line.articleText = std::make_shared<ArticleText>();
    // The double line break yields an empty line, but the one at the end yields none.
    line.articleText->Message = "雨が上がった。\n\n" + std::string(kLongestLine) + "。\n窓が明るい。\n";
    List().Clear();
    engine.OnShowNovelBlock({.Lines = {line}});
    std::vector<std::string> lines;
    for (const Label* label : View().Host().All<Label>()) lines.push_back(label->Text());
    EXPECT_THAT(lines, ElementsAre("雨が上がった。", "", std::string(kLongestLine) + "。", "窓が明るい。"));
}

TEST_F(NovelTest, ScrollsToTheEndIfNothingFollowsAnAnswer) {
    bool isAnswered = false;
    Answer([&isAnswered](int) { isAnswered = true; });
    EXPECT_TRUE(isAnswered);
    Wait(1);
    EXPECT_FLOAT_EQ(View().Offset(), View().MaxOffset());
}

}  // namespace
