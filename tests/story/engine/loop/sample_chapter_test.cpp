// Plays a sample chapter with the whole engine and its stage, by taps.

#include "platform/files/files.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/controller.h"
#include "story/engine/site/log.h"
#include "story/engine/site/permanent_memory.h"
#include "story/engine/stage/hierarchy_builder.h"
#include "tests/story/engine/player/reading.h"
#include "tests/support/screen.h"

namespace ScriptEngine {
namespace {

const std::filesystem::path SCRIPTS = SAMPLE_CONTENT "/contents/monday/gstory/101/scripts";

// Replaces the app's reader screen: collects the texts, and answers the questions.
class Reader : public Component, public Site::IController {
public:
    // Leaves a request in PermanentMemory, from which the engine takes its configuration: the
    // script, the folder that holds its package, and the reader's name for the texts.
    void OnEngineAwake() override {
        Site::DisplayConfig::Instance() = {.DisplayFit = DisplayFitCode::WIDTH,
                                           .BasicSize = {0, 0, 800, 450}};
        PermanentMemory::Set(PermanentMemory::STORY, {{Config::SCENARIO_PARAM, "301011"},
                                                      {Config::TEMP_DIR, SCRIPTS.string()},
                                                      {Config::FIRST_NAME_PARAM, "Hana"},
                                                      {Config::LAST_NAME_PARAM, "Sato"}});
    }
    void OnEngineStart(const std::shared_ptr<Config>&) override {
        auto* handler = StoryHandler::Singleton();
        DelegateEngine2Site& engine = handler->Engine2Site;
        // Takes the text from the player with Seen() and ignores the argument, so that the
        // collected story has the form in which the expected one is written.
        engine.OnShowText = [this, handler](const auto&) { Note(Seen(handler->Player())); };
        // Only keeps the handler. The next Tap() answers, after this callback has returned.
        engine.OnShowSelector = [this](const auto&, const SelectChoiceHandler& choose) { choose_ = choose; };
        engine.OnEndScript = [this](const auto&) { isOver = true; };
    }

    void Tap() {
        if (choose_) {
            // Empties choose_ before the call, because the answer may lead straight to another
            // question that sets it again; emptying it afterwards would lose that question. The
            // list must still hold an answer here, so it needs as many as the chapter asks
            // questions.
            std::exchange(choose_, nullptr)(answers.front());
            answers.erase(answers.begin());
        } else {
            StoryHandler::Singleton()->OnPressAnywhere();
        }
    }

    std::vector<int> answers;
    std::string story;
    bool isOver = false;

private:
    // Steps without text leave no trace, so "A", "" and "B" become "A / B".
    void Note(const std::string& seen) {
        if (!seen.empty()) story += (story.empty() ? "" : " / ") + seen;
    }

    SelectChoiceHandler choose_;
};

class SampleChapter : public Screen {
protected:
    SampleChapter() : Screen({800, 450}) {}

    // Sets the main controller before it adds the builder. The returned reader belongs to the
    // scene, so its story must be read before Frames::EndRun().
    Reader& Play(const std::vector<int>& answers) {
        Object* scene = Object::Create("Scene");
        auto* reader = scene->Add<Reader>();
        reader->answers = answers;
        HierarchyBuilder::SetMainController(reader);
        scene->Add<HierarchyBuilder>();
        Tick(2);
        constexpr int MOST_FRAMES = 20000;
        // The limit makes a chapter that gets stuck fail, with the text read so far, instead of
        // running forever.
        for (int frame = 0; !reader->isOver && frame < MOST_FRAMES; ++frame) {
            Wait(Frames::kTickSeconds);  // gives pictures time to load on a busy machine
            reader->Tap();
        }
        EXPECT_TRUE(reader->isOver) << reader->story;
        EXPECT_EQ(Log::Errors(), "");
        return *reader;
    }
};

TEST_F(SampleChapter, PlaysToItsEndWithAllItsTexts) {
    const auto package = Files::Read(SCRIPTS / "301011.bytes");
    for (const std::vector<int>& answers : {std::vector{0, 0, 0, 0}, std::vector{1, 1, 1, 1}}) {
        // Read() works out the expected text from the same package and answers, without taps or a
        // Reader. The two lists take the first and the second choice throughout.
        const std::string expected = Read(Checked(Loader().TryLoad(*package)), answers);
        EXPECT_EQ(Play(answers).story, expected);
        // Ends the run here so that the second list of answers starts with a new scene.
        Frames::EndRun();
    }
}

}  // namespace
}  // namespace ScriptEngine
