// What a reader waits for around the answers that cost hearts and after a chapter, and a story of a hundred
// scripts.
#include <benchmark/benchmark.h>

#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "sample/server/readers/belongings.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "story/engine/views/text_dialog.h"
#include "storyflow/story_scripts.h"
#include "tests/support/story_reader.h"

namespace {

using ScriptEngine::NSelectorDialog;

// Times three waits of a reader in real time, with frames run at the app's pace by TickInTime.
// Each iteration makes a new Reader, brings it to the point before the wait and destroys it again,
// all with the timer paused. Only the trigger and the frames until a condition holds are timed: a
// tap on an answer until the next text, the end of a script until a popup, and a bulk fetch until
// its mark is stored.
constexpr int kSecondChapter = 201012, kDear = 2;  // the index of the answer

class Reader : public StoryReader {
public:
    Reader() { SessionData::Set(SessionDataKey::SCENE_NAME, SceneName::HomeScene); }

    // As the app's loop does: 30 frames a second.
    static void TickInTime(const std::function<bool()>& isDone) {
        // The deadlines are counted from the start and not from the end of each frame, so a slow
        // frame is made up by shorter sleeps after it. The condition is checked once per frame:
        // one that turns true after 40 ms is noticed at about 67 ms.
        auto next = std::chrono::steady_clock::now();
        while (!isDone()) {
            Tick();
            next += std::chrono::microseconds(33'333);
            std::this_thread::sleep_until(next);
        }
    }
    // The dialog can be missing or still refuse answers, so being shown is not enough for a tap.
    static bool IsAsked() {
        const auto* choices = NSelectorDialog::Singleton();
        return choices && choices->TakesAnswers();
    }
    static void ReadToQuestion() {
        Open(kSecondChapter);
        // Reading stops as soon as the dialog is shown. The wait after it lasts until the dialog
        // takes answers, so that the timed tap is not made too early.
        Read(0, [] { return NSelectorDialog::Singleton()->IsShown(); });
        WaitUntil(IsAsked);
    }
    // The next text counts only when the choices are gone and the text box is active with
    // something in its grid; an empty box does not end the wait.
    static bool IsTold() {
        const auto* box = ScriptEngine::NTextDialog::Singleton();
        return !NSelectorDialog::Singleton()->IsShown() && box && box->Host().IsActive() &&
               box->GridText->Host().ChildCount() > 0;
    }
    // Of the call that takes the hearts, without the app around it.
    double ServersPart() {
        const auto start = std::chrono::steady_clock::now();
        Result(CommonWebRequest::FetchReader());
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    }
    // Puts the same script under the keys "0" to count - 1 and makes the server give that as its
    // reply. Must run before FetchAll.
    void ListScripts(int count) {
        const std::string script = Script();
        Json::Object scripts;
        for (int i = 0; i < count; ++i) scripts[std::to_string(i)] = script;
        server_->Misbehave(CairnConfig::API_GET_STORY_SCRIPT_LIST_API, 200,
                           serialize(Json::Value{{"result", true}, {"data", {{"script_list", scripts}}}}));
    }
    using StoryReader::IsPlaying;
    using StoryReader::kStory;
    using StoryReader::kTitle;
    using StoryReader::Open;
    using StoryReader::Tap;
    using StoryReader::Tick;

private:
    void TestBody() override {}
};

void AnswerToNextText(benchmark::State& state) {
    double server = 0;
    for (auto _ : state) {
        state.PauseTiming();
        auto reader = std::make_unique<Reader>();
        server += reader->ServersPart();
        Reader::ReadToQuestion();
        state.ResumeTiming();
        Reader::Tap(*NSelectorDialog::Singleton()->GetChoice(kDear));
        Reader::TickInTime(Reader::IsTold);
        state.PauseTiming();
        reader.reset();
        state.ResumeTiming();
    }
    // kAvgIterations divides the sum by the iterations: five calls of 0.2 s add up to 1 s and are
    // shown as 0.2.
    state.counters["server's part, s"] = benchmark::Counter(server, benchmark::Counter::kAvgIterations);
}
// Real time is needed because TickInTime sleeps between frames, and processor time would leave
// that out.
BENCHMARK(AnswerToNextText)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);

void LastTextToFirstOffer(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        auto reader = std::make_unique<Reader>();
        Reader::Open(kSecondChapter + 1);
        Reader::TickInTime(Reader::IsPlaying);
        const auto* handler = ScriptEngine::StoryHandler::Singleton();
        state.ResumeTiming();
        // Raises the end of the script directly, so that reading the chapter is not part of the
        // time.
        handler->Engine2Site.OnEndScript(handler->GetConfig());
        Reader::TickInTime([] { return *PopupPanel::popupCount > 0; });
        state.PauseTiming();
        reader.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(LastTextToFirstOffer)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);

void AHundredScripts(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        auto reader = std::make_unique<Reader>();
        reader->ListScripts(100);
        state.ResumeTiming();
        StoryScripts::FetchAll(Reader::kTitle, Reader::kStory, {});
        // FetchAll is not waited for by itself; the story's mark in the stored data tells that the
        // download is complete.
        Reader::TickInTime(
            [] { return PrefsCustomData::IsCheckData(PrefsDataKey::BULK_DOWNLOAD_DATA, Reader::kStory); });
        state.PauseTiming();
        reader.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(AHundredScripts)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(2);

}  // namespace
