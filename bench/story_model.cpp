// A story of 5,000 texts: reading each of its forms beside the library's bare parse, and walking through it.

#include <benchmark/benchmark.h>

#include <pugixml.hpp>

#include "story/model/package/loader.h"
#include "story/model/units/placements.h"
#include "story/model/xml/adapter.h"

using namespace ScriptEngine;

namespace {

// Built on the first call and kept for the rest of the run, so that each benchmark reads the same
// bytes: 50 scenarios of 100 texts make the 5,000.
const std::string& Xml() {
    static const std::string xml = [] {
        std::string text = "<GAME><VIEW_NAME>Aoi</VIEW_NAME><VIEW_NAME>Ren</VIEW_NAME>";
        for (int scenario = 1; scenario <= 50; ++scenario) {
            text += fmt::format("<SCENARIO><SCENARIO_ID>{}</SCENARIO_ID><TEXTS>", scenario);
            for (int number = 1; number <= 100; ++number) {
                // Text 37 gets bg3.jpg, aoi3.png and [1]: the pictures change with every tenth
                // text, and the speaker's index alternates between 1 for odd and 0 for even
                // numbers.
                text += fmt::format(
                    "<TEXT><TEXT_NO>{0}</TEXT_NO><TEXT_BACKIMG>bg{1}.jpg</TEXT_BACKIMG>"
                    "<TEXT_CHARIMGL>aoi{1}.png</TEXT_CHARIMGL><TEXT_CHARIMGL_VISIBILITY>VISIBLE_SOON"
                    "</TEXT_CHARIMGL_VISIBILITY><TEXT_VOICE>theme.mp3</TEXT_VOICE>"
                    "<TEXT_TEXT>[{2}]明日の夜、 [COLOR "
                    "#ff8000]桜[/COLOR]の下で待っています。</TEXT_TEXT></TEXT>",
                    number, number / 10, number % 2);
            }
            text += "</TEXTS></SCENARIO>";
        }
        return text + "</GAME>";
    }();
    return xml;
}

// Reads the XML anew on each call, so callers don't share a story. The result is dereferenced at
// once: Xml() has to stay a text that the adapter accepts.
std::shared_ptr<StoryBody> Story() { return *Adapter().LoadXml(Xml()); }

const std::string& Json() {
    // Made from the story that the XML gives, so that the JSON benchmarks work on the same content
    // as the XML ones.
    static const std::string json = boost::json::serialize(Story()->ToHash());
    return json;
}

void ParseXmlOnly(benchmark::State& state) {
    for (auto _ : state) {
        // A new document for each pass, so its memory is taken and released within the measured
        // time. load_buffer() works on a copy and leaves the shared text as it is.
        pugi::xml_document document;
        benchmark::DoNotOptimize(document.load_buffer(Xml().data(), Xml().size()));
    }
}
BENCHMARK(ParseXmlOnly)->Unit(benchmark::kMillisecond);

void ReadXmlStory(benchmark::State& state) {
    // The same input as in ParseXmlOnly: the difference between the two is what building the story
    // costs beyond the parse.
    for (auto _ : state) benchmark::DoNotOptimize(Adapter().LoadXml(Xml()));
}
BENCHMARK(ReadXmlStory)->Unit(benchmark::kMillisecond);

void ParseJsonOnly(benchmark::State& state) {
    for (auto _ : state) {
        // Declared before the parse because the parsed value lives in this memory, which must
        // outlast it.
        boost::json::monotonic_resource memory;
        benchmark::DoNotOptimize(boost::json::parse(Json(), &memory));
    }
}
BENCHMARK(ParseJsonOnly)->Unit(benchmark::kMillisecond);

void ReadJsonStory(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(Loader().RetrieveJson(Json()));
}
BENCHMARK(ReadJsonStory)->Unit(benchmark::kMillisecond);

// What the player does with each of the texts: it looks at the units of a step and where its pictures stand.
void WalkStory(benchmark::State& state) {
    // Read before the loop, so that only the walk is measured.
    const auto story = Story();
    for (auto _ : state) {
        int shown = 0;
        for (const auto& [number, sheet] : story->Sheets) {
            for (const auto& block : sheet->Units) {
                for (const auto& unit : block->Units) {
                    // Only an image is searched for its ActFix. For other units the pointer is
                    // null, and the condition below stops before it looks at Far.
                    const auto fix = unit->Is<ArticleImage>() ? unit->Search<ActFix>() : nullptr;
                    shown += unit->Is<ArticlePiece>() || (fix && fix->Far == FarType::BACKGROUND);
                }
            }
        }
        // Without a use of the sum the compiler could drop the loops above.
        benchmark::DoNotOptimize(shown);
    }
}
BENCHMARK(WalkStory)->Unit(benchmark::kMillisecond);

}  // namespace
