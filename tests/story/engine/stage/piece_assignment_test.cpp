/*
 * Checks how StoryHandler hands the parts of a step to the stage and the texts to the reader, and
 * how StoryStage and PlayerEffect carry out vibrations, film callbacks and orders. NotingStage
 * takes the place of the real stage and writes down the calls it gets. The stories are short
 * sketches in which letters stand for steps, a question mark introduces the targets of the answers
 * and an arrow jumps to a step. Read has to load a story before the handler can assign or advance
 * its steps.
 */
#include "core/storage/session_data.h"
#include "platform/device/vibration.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/stage/player_effect.h"
#include "story/engine/stage/story_stage.h"
#include "tests/story/engine/player/reading.h"
#include "tests/story/engine/stage/units.h"
#include "tests/support/data_run.h"

namespace ScriptEngine {
namespace {

class NotingStage : public Stage {
public:
    void AssignStoryArticleImages(std::span<const std::shared_ptr<ArticleImage>>) override { Note("images"); }
    void AssignStoryActEffect(const std::shared_ptr<ArticleCamera>&, bool) override { Note("camera"); }
    void AssignStoryArticleSound(std::span<const std::shared_ptr<ArticleSound>>) override { Note("sounds"); }
    void PlayMovie(const std::shared_ptr<ArticleMovie>&, const std::function<void()>&) override {
        Note("movie");
    }
    // Empties the notes as well, so the next check sees just the calls made since.
    std::string Take() { return std::exchange(noted_, {}); }

private:
    void Note(const std::string& what) { noted_ += (noted_.empty() ? "" : " ") + what; }
    std::string noted_;
};

class StorySteps : public DataRun {
protected:
    // The stage and the handler share one object. The tick lets them start, and whatever the stage
    // noted by then is thrown away.
    StorySteps() {
        Object* root = Object::Create("root");
        stage_ = root->Add<NotingStage>();
        handler_ = root->Add<StoryHandler>();
        Tick();
        stage_->Take();
    }
    void Read(const std::string& story) { ASSERT_TRUE(handler_->Player().Load(Sketch(story), Config())); }

    // The block's texts, "?" after a question, and "!" at the end of the story.
    template <class Block>
    static std::string Told(const Block& block) {
        // A line without a text becomes a dot, so it remains visible in the comparison.
        std::string told;
        for (const Line& line : block.Lines) {
            told += line.articleText ? *line.articleText->Message : ".";
            if (line.articleSelector) told += "?";
        }
        return told + (block.playStatus == PlayStatus::Finished ? "!" : "");
    }

    NotingStage* stage_;
    StoryHandler* handler_;
};

TEST_F(StorySteps, AQuestionDoesNotRestartCameraEffectsFilmsOrSounds) {
    Read("A B?A,B");
    handler_->AssignStoryUnits();
    EXPECT_EQ(stage_->Take(), "images camera movie sounds");
    // Moves on to B, which asks the question. Its images are assigned again, but running effects,
    // films and sounds are left alone.
    handler_->MoveNextUnit();
    EXPECT_EQ(stage_->Take(), "images");
}

TEST_F(StorySteps, NovelsAndChatsGetAllTextsUpToTheNextQuestionAtOnce) {
    const auto novel = std::make_shared<PlaySetting>();
    novel->PlayMode = PlaySetting::E_PlayMode::novel;
    handler_->OnReceivePlaySetting(novel);
    std::vector<std::string> blocks;
    SelectChoiceHandler choose;
    // Keeps the callback of the latest block, with which the test answers the question like a
    // reader.
    const auto take = [&](const auto& block) {
        blocks.push_back(Told(block));
        choose = block.CallBack_SelectChoice;
    };
    handler_->Engine2Site.OnShowNovelBlock = take;
    handler_->Engine2Site.OnShowChatBlock = take;

    Read("A B C?D,A D E");
    handler_->AssignStoryUnits();
    // The first answer leads to D, and the next block arrives through the same callback. It holds
    // D, E and a closing line without text.
    choose(0);
    EXPECT_EQ(blocks, (std::vector<std::string>{"ABC?", "DE.!"}));

    blocks.clear();
    // The same story is now told as a chat and has to be split in the same way.
    SessionData::Set(SessionDataKey::CHAT_STORY_FLAG, true);
    Read("A B C?D,A D E");
    handler_->AssignStoryUnits();
    choose(0);
    EXPECT_EQ(blocks, (std::vector<std::string>{"ABC?", "DE.!"}));

    blocks.clear();
    Read("A B C >B");  // an endless loop
    handler_->AssignStoryUnits();
    // Without a question or an end, collecting the texts must still stop. Where it stops is left
    // open, so just the beginning is compared.
    ASSERT_EQ(blocks.size(), 1);
    EXPECT_TRUE(blocks[0].starts_with("ABC")) << blocks[0];
}

// Counts in a variable of the test, which has to outlive the calls to this service.
class Shaker : public Vibration {
public:
    explicit Shaker(int& count) : count_(count) {}
    void Vibrate() override { ++count_; }

private:
    int& count_;
};

TEST_F(StorySteps, TheDeviceVibratesOnlyIfTheReaderAllowsIt) {
    int count = 0;
    SetService<Vibration>(std::make_unique<Shaker>(count));
    const auto act = Make<ActEffect>();
    act->Device = DeviceEffectType::VIBRATION;
    // Two equal orders in one step: the device should vibrate once, not twice.
    const auto camera = Make<ArticleCamera>({act, act->Clone()});
    auto* stage = Object::Create("stage")->Add<StoryStage>();
    stage->AssignStoryActEffect(camera, false);
    EXPECT_EQ(count, 0);
    stage->AssignStoryActEffect(camera, true);
    EXPECT_EQ(count, 1);
}

TEST_F(StorySteps, ACallbackRunsWhenAMovieEnds) {
    auto* stage = Object::Create("stage")->Add<StoryStage>();
    int ended = 0;
    stage->PlayMovie(Make<ArticleMovie>(), [&] { ++ended; });
    EXPECT_EQ(ended, 0);  // not before the step is completely shown
    Tick(3);
    EXPECT_EQ(ended, 1);
    stage->PlayMovie(Make<ArticleMovie>(), [&] { ++ended; });
    // A step without a film cancels the callback that is still pending, so an abandoned film
    // cannot advance the story.
    stage->PlayMovie(nullptr, nullptr);
    Tick(3);
    EXPECT_EQ(ended, 1);
}

TEST_F(StorySteps, TheStoryCanContinueWithoutATapWhenItsTextIsComplete) {
    auto* effect = Object::Create("orders")->Add<PlayerEffect>();
    const auto sleep = Make<ActSleep>();
    const auto next = Make<ActPlayerOrder>();
    sleep->Span = 1;
    next->Order = PlayerOrderType::NEXT;
    // One second of delay, followed by two orders to go on.
    const auto orders = Make<ArticlePlayer>({sleep, next, next->Clone()});

    Read("A B C D");
    bool isTextComplete = false;
    // Reads the variable at the time of the call, so the test can complete the text later.
    handler_->Engine2Site.OnShowFullText = [&] { return isTextComplete; };
    const auto at = [this] { return handler_->Player().CurrentUnitLabel().value_or(""); };
    effect->Setup(orders);
    Wait(2);
    EXPECT_EQ(at(), "A");  // waits until the text is complete
    isTextComplete = true;
    Wait(1);
    // If both orders were carried out, the story would be at C.
    EXPECT_EQ(at(), "B");  // the second order of the previous step is ignored
    effect->Setup(orders);
    Wait(0.5f);
    // Withdraws the orders halfway through their delay; one second later they would have led to C.
    effect->Setup(nullptr);
    Wait(1);
    EXPECT_EQ(at(), "B");
}

}  // namespace
}  // namespace ScriptEngine
