// Reading a story of 5,000 texts to its end, and getting it ready.

#include <benchmark/benchmark.h>

#include "story/engine/player/player.h"
#include "story/model/xml/adapter.h"

using namespace ScriptEngine;

namespace {

// 50 sheets of 100 texts, with pictures, music, speakers and names to fill in; every tenth sheet asks a
// question.
std::shared_ptr<StoryBody> Story() {
    std::string xml = "<GAME><VIEW_NAME>[USER_FIRST_NAME]</VIEW_NAME><VIEW_NAME>Ren</VIEW_NAME>";
    for (int sheet = 1; sheet <= 50; ++sheet) {
        xml += fmt::format("<SCENARIO><SCENARIO_ID>{}</SCENARIO_ID>", sheet);
        if (sheet % 10 == 0) xml += "<SELECT_BEGIN_NO>100</SELECT_BEGIN_NO><SELECT_A>[0]?</SELECT_A>";
        xml += "<TEXTS>";
        for (int number = 1; number <= 100; ++number) {
            xml += fmt::format(
                "<TEXT><TEXT_NO>{0}</TEXT_NO><TEXT_BACKIMG>bg{1}.jpg</TEXT_BACKIMG><TEXT_CHARIMGL>ren{1}.png"
                "</TEXT_CHARIMGL><TEXT_CHARIMGL_VISIBILITY>VISIBLE_SOON</TEXT_CHARIMGL_VISIBILITY>"
                "<TEXT_VOICE>theme.mp3</TEXT_VOICE><TEXT_TEXT>[{2}]明日の夜、[USER_FIRST_NAME]さんを"
                "[COLOR #ff8000]桜[/COLOR]の下で待っています。</TEXT_TEXT></TEXT>",
                number, number / 10, number % 2);
        }
        xml += "</TEXTS></SCENARIO>";
    }
    return *Adapter().LoadXml(xml + "</GAME>");
}

void StepThroughStory(benchmark::State& state) {
    const auto story = Story();
    Player player;
    for (auto _ : state) {
        player.Load(story, {});
        int pieces = 0;
        for (; player.Status() == PlayStatus::Playing; ++pieces)
            player.CurrentSelector ? player.SelectChoice(0) : static_cast<void>(player.Next());
        state.counters["pieces"] = pieces;
    }
}
BENCHMARK(StepThroughStory)->Unit(benchmark::kMillisecond);

// With the reader's names put into all texts.
void LoadStory(benchmark::State& state) {
    Config config;
    config.UserFirstName = "花子";
    Player player;
    for (auto _ : state) {
        state.PauseTiming();
        const auto story = Story();
        state.ResumeTiming();
        player.Load(story, config);
    }
}
BENCHMARK(LoadStory)->Unit(benchmark::kMillisecond);

}  // namespace
