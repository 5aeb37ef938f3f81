/*
 * Runs StoryHandler on a stage that draws nothing, and writes its callbacks to the app as words
 * into one string. Ask() requests a script and connects the callbacks, Provide() delivers the
 * script's package, and Begin() does both and waits until the story is shown. Tap() and Read()
 * then act for the reader, by hand or at a chosen speed. Take() empties the log, so each
 * comparison covers just what happened since the previous one, in its exact order.
 */
#include "story/engine/loop/story_handler.h"

#include "story/engine/resources/story_resource.h"
#include "story/engine/site/log.h"
#include "story/engine/site/permanent_memory.h"
#include "tests/story/engine/player/reading.h"
#include "tests/support/data_run.h"

namespace ScriptEngine {
namespace {

// A stage that shows nothing, but can pretend that an effect is running.
class BareStage : public Stage {
public:
    bool IsRunningEffect() const override { return isBusy; }
    void AssignStoryArticleImages(std::span<const std::shared_ptr<ArticleImage>> images) override {
        // Remembers whether the latest call left the stage without pictures.
        isCleared = images.empty();
    }
    bool isBusy = false, isCleared = false;
};

// Replaces the app, and logs the engine's callbacks.
class StoryHandlerTest : public DataRun {
protected:
    // Starts script 1 with this story (see Sketch).
    void Begin(const std::string& story) {
        // The request comes first and the package second, so the handler has to wait for it. The
        // last Take() drops the callbacks of loading, so a test starts with an empty log. A failed
        // ASSERT_TRUE leaves only this method, and the test itself goes on.
        Ask(R"({"scenario_id":"1"})");
        Provide("1", story);
        ASSERT_TRUE(WaitFor("loading off"));
        Tick();
        Take();
    }

    void Ask(const std::string& request) {
        PermanentMemory::Set(PermanentMemory::STORY, request);
        Object* root = Object::Create("Stage");
        stage_ = root->Add<BareStage>();
        handler_ = root->Add<StoryHandler>();
        // Must come before the Tick(), or the callbacks of the first frame would be missing from
        // the log.
        Connect(handler_->Engine2Site);
        Tick();
    }

    void Provide(const std::string& id, const std::string& story) {
        EXPECT_TRUE(StoryResource::ImportStory(id, *Loader().PackQs4j(*Sketch(story))));
    }

    void Tap(int times = 1) {
        while (times-- > 0) handler_->OnPressAnywhere();
    }
    void Read(TextSpeed speed, int frames = 1) {
        handler_->OnReceiveTextProgress(std::make_shared<TextProgress>(TextProgress{speed}));
        Tick(frames);
    }

    // Returns and clears the log of callbacks.
    std::string Take() { return std::exchange(told_, {}); }
    // Looks for a part of the log and doesn't clear it, so a following Take() still returns the
    // event and all that came before it.
    bool WaitFor(const std::string& event) {
        return WaitUntil([&] { return told_.find(event) != std::string::npos; });
    }

    StoryHandler* handler_ = nullptr;
    BareStage* stage_ = nullptr;
    SelectChoiceHandler choose_;
    // Says whether the current text is fully shown. A test sets it to false to pretend that the
    // letters are still appearing.
    bool isTextComplete_ = true;
    bool isWaiting_ = false;

private:
    void Tell(const std::string& event) { told_ += (told_.empty() ? "" : " ") + event; }

    void Connect(DelegateEngine2Site& engine) {
        // Makes a callback that logs its event with the script's id, such as "end 1".
        const auto script = [this](const std::string& event) {
            return
                [this, event](const auto& config) { Tell(fmt::format("{} {}", event, config->ScenarioId)); };
        };
        const auto mark = [this](const std::string& mark) {
            return [this, mark](bool shown) { Tell(fmt::format("{} {}", mark, shown ? "on" : "off")); };
        };
        engine.OnBeforeLoadScript = script("fetch");
        engine.OnAfterLoadScript = script("loaded");
        engine.OnFailedLoadScript = script("broken");
        engine.OnEndScript = script("end");
        engine.OnGotoAnotherScene = script("leave");
        engine.OnShowLoading = mark("loading");
        engine.OnShowSkip = mark("skip");
        engine.OnShowBackward = mark("back");
        engine.OnShowForward = [mark](const auto& progress) { mark("auto")(progress != nullptr); };
        engine.OnShowText = [this](const auto& text) { Tell(text ? text->Message.value_or("") : "-"); };
        engine.OnShowSelector = [this](const auto&, const SelectChoiceHandler& choose) {
            Tell("?");
            choose_ = choose;
        };
        // Completes the text and returns whether it was complete before. After a test has set
        // false, the first tap gets false and the second gets true, so only the second moves on.
        engine.OnShowFullText = [this] { return std::exchange(isTextComplete_, true); };
        engine.IsFullTextShown = [this] { return isTextComplete_; };
        engine.NeedsWaitPlayScript = [this] { return isWaiting_; };
    }

    std::string told_;
};

TEST_F(StoryHandlerTest, UsesTheDefaultConfigurationIfNoStoryIsRequested) {
    Ask("");
    EXPECT_FALSE(handler_->GetConfig());
    // No configuration exists right after the start; the default one must be there after 3.1 s.
    Wait(3.1f);
    ASSERT_TRUE(handler_->GetConfig());
    EXPECT_EQ(handler_->GetConfig()->TempDir, Folder());
    const auto before = std::chrono::steady_clock::now();
    Tick(100);  // must be fast, because there is nothing to load
    EXPECT_LT(std::chrono::steady_clock::now() - before, std::chrono::seconds(3));
    EXPECT_EQ(Take(), "loading on");
}

TEST_F(StoryHandlerTest, FetchesAndPlaysScriptsOneAfterAnother) {
    Ask(R"({"scenario_id":"1","first_name":"Hana","sheet_number":1,"sheet_label":"B"})");
    Tick();
    // The first "loading on" comes from the start. Then each of the two frames, one in Ask() and
    // one here, adds "loading on fetch 1", because the script is still absent.
    EXPECT_EQ(Take(), "loading on loading on fetch 1 loading on fetch 1");
    Provide("1", "A B C");
    ASSERT_TRUE(WaitFor(" B"));
    // Begins at B and never shows A, because the request names the label B.
    EXPECT_EQ(Take(), "loading on loaded 1 loading off B");

    Tap(2);
    // The first tap shows C and the second one passes the end.
    EXPECT_EQ(Take(), "C skip off auto off loading on end 1");
    Tick(3);
    EXPECT_EQ(Take(), "");
    Provide("2", "D E");
    // The package is already there when the script is requested, so no "fetch 2" is logged.
    handler_->GetConfig()->GotoScenarioId = "2";
    ASSERT_TRUE(WaitFor(" D"));
    EXPECT_EQ(Take(), "loading on loaded 2 loading off D");
    handler_->Finish();
    // The second call must add nothing to the log.
    handler_->Finish();
    Tick(3);
    EXPECT_EQ(Take(), "skip off auto off back off - leave 2");
}

TEST_F(StoryHandlerTest, ABrokenScriptIsNotRequestedAgain) {
    Ask(R"({"scenario_id":"1"})");
    for (const std::string& package : {std::string("QS4J"), *Loader().PackQs4j(StoryBody())}) {
        EXPECT_TRUE(StoryResource::ImportStory("1", package));
        // Names the script anew in each round, because the handler gives up on it after a failure.
        handler_->GetConfig()->GotoScenarioId = "1";
        EXPECT_TRUE(WaitFor("broken 1"));
        EXPECT_FALSE(StoryResource::IsCurrentReady("1"));
        Take();
        Tick(3);
        EXPECT_EQ(Take(), "");  // the broken script isn't requested again
    }
}

TEST_F(StoryHandlerTest, ShowsNoTextBeforeTheAppIsReady) {
    Ask(R"({"scenario_id":"1"})");
    Provide("1", "A B C");
    ASSERT_TRUE(WaitFor("loaded"));
    // While the app asks to wait, neither the automatic speed nor taps move the story. They aren't
    // saved up either: A comes first afterwards, not B or C.
    isWaiting_ = true;
    Read(TextSpeed::AUTO_LOW, 5);
    Tap(2);
    Take();
    isWaiting_ = false;
    Tick(2);
    EXPECT_EQ(Take(), "A");
}

TEST_F(StoryHandlerTest, ATapCompletesTheTextAndTheNextTapContinues) {
    Begin("A B C");
    isTextComplete_ = false;
    Tap();
    EXPECT_EQ(Take(), "");
    Tap();
    EXPECT_EQ(Take(), "B");
    // A tap during an effect doesn't move the story on, and the frame after the effect doesn't do
    // so by itself.
    stage_->isBusy = true;
    Tap();
    EXPECT_FALSE(handler_->ReadyToNext());
    stage_->isBusy = false;
    Tick();
    EXPECT_EQ(Take(), "");
    // This is more than a query: C appears in the log after it, without a tap or a frame in
    // between.
    EXPECT_TRUE(handler_->ReadyToNext());
    EXPECT_EQ(Take(), "C");
}

TEST_F(StoryHandlerTest, ATapStopsAStoryThatContinuesByItself) {
    Begin("A B C D E F G");
    // An incomplete text holds the automatic reading back, so five frames show nothing new. Once
    // it is complete, two frames show B and C.
    isTextComplete_ = false;
    Read(TextSpeed::AUTO_LOW, 5);
    EXPECT_EQ(Take(), "auto on");
    isTextComplete_ = true;
    Tick(2);
    Tap();
    Tick(2);
    EXPECT_EQ(Take(), "B C skip off auto off back off");
    Read(TextSpeed::SKIP, 2);
    EXPECT_EQ(Take(), "skip on D E");
    Read(TextSpeed::AUTO_BACK, 2);
    EXPECT_EQ(Take(), "back on D C B");
    Tap();  // shows the current step again, with its animations
    EXPECT_EQ(Take(), "B skip off auto off back off");
    // From B it reaches the start at A, shows A once more and returns to reading by hand.
    Read(TextSpeed::AUTO_BACK, 3);
    EXPECT_EQ(Take(), "back on A A skip off auto off back off");
    EXPECT_TRUE(handler_->Progress()->IsManual());
}

TEST_F(StoryHandlerTest, SkippingStopsAtAQuestion) {
    Begin("A B?B,C B C | D");
    Read(TextSpeed::SKIP, 4);
    // Skipping turns itself off at the question and resumes after the answer.
    EXPECT_EQ(Take(), "skip on B ? skip off");
    choose_(1);
    EXPECT_EQ(Take(), "C skip on");
    // Index 1 is recorded as "2", under the number of the sheet.
    EXPECT_EQ(handler_->PlayerChoiced(), (Config::Dictionary{{"1", "2"}}));
}

TEST_F(StoryHandlerTest, TheReaderCannotGoBackFromAQuestion) {
    Begin("A B?B,C B C");
    Tap();
    Take();
    Read(TextSpeed::AUTO_BACK, 3);
    EXPECT_EQ(Take(), "back on skip off auto off back off");
    EXPECT_TRUE(handler_->Progress()->IsManual());
    // The pictures must stay, since the question remains open.
    EXPECT_FALSE(stage_->isCleared);
}

TEST_F(StoryHandlerTest, AChoiceCanEndTheStory) {
    // The only answer leads to sheet 9, which doesn't exist, so the script ends and B is never
    // shown.
    Begin("A?9. B");
    choose_(0);
    Tick(2);
    EXPECT_EQ(Take(), "skip off auto off loading on end 1");
}

TEST_F(StoryHandlerTest, JumpsForwardAndBackOnRequest) {
    Begin("A B C?A,D D E >D");
    handler_->OnReceiveJumpOrder(StoryJumpType::SELECTOR);
    // B is passed without being shown.
    EXPECT_EQ(Take(), "C C ?");
    // Goes back within the script that is already loaded, so nothing is fetched.
    handler_->OnLoadScript("1", 0, "B");
    EXPECT_EQ(Take(), "B");
    Tap();
    choose_(1);
    Take();
    // Skips ahead, although there is no further question, only an endless loop.
    handler_->OnReceiveJumpOrder(StoryJumpType::SELECTOR);
    EXPECT_EQ(Take(), "E D");
    handler_->OnReceiveJumpOrder(StoryJumpType::END);
    EXPECT_TRUE(Take().ends_with("leave 1"));
}

}  // namespace
}  // namespace ScriptEngine
