// An office of a vote with 2,000 characters: until it stands open, and a frame while its 400 first ones are
// scrolled.
#include <benchmark/benchmark.h>

#include "platform/ui/lists/scroll_view.h"
#include "sample/server/line/wire.h"
#include "tests/support/story_run.h"
#include "vote/office/vote_office_scene_controller.h"

namespace {

constexpr int kCharacters = 2000;
constexpr std::size_t kShown = 400;

// The server's answer: characters with the ids 1 to 2,000, all of them in title 1, the one title
// in the list, and in no group.
Json::Object Office() {
    Json::Array characters;
    for (int id = 1; id <= kCharacters; ++id)
        characters.push_back({{"chara_id", id},
                              {"m_vote_title_id_list", {1}},
                              {"chara_name", fmt::format("候補{}", id)},
                              {"release_date", "2024-02-12"},
                              {"image_file_name", "contents/vote/ren.png"},
                              {"m_vote_group_id_list", Json::Array()}});
    return {{"m_vote_title_list", {{"1", {{"title_name", "月曜の夜、書店で"}}}}},
            {"vote_info_list", std::move(characters)},
            {"vote_event", {{"active_status", 1}, {"m_vote_id", 1}}}};
}

// The constructor replaces the server's answer for the office, so a VoteRun must exist before
// Open() asks for it.
class VoteRun : public StoryRun {
public:
    VoteRun() { server_->Misbehave(CairnConfig::API_GET_VOTE_OFFICE, 200, Sample::Wire::Success(Office())); }
    static void Open() {
        Go(SceneName::VoteOfficeScene);
        // The scene and its entries appear some frames after Go(), so this waits for both. Until
        // the office exists, the null check keeps the list from being touched.
        WaitUntil([] {
            const auto* office = Object::FindFirst<VoteOfficeSceneController>();
            return office && office->list->entries->Host().ChildCount() > 0;
        });
    }
    using Run::Tick;

private:
    void TestBody() override {}
};

void OpeningALargeOffice(benchmark::State& state) {
    VoteRun run;
    // Two measurements in one pass: the benchmark's own time covers opening the office and showing
    // the list, while scrolling is timed by hand with the benchmark's clock paused.
    for (auto _ : state) {
        VoteRun::Open();
        auto* office = Object::FindFirst<VoteOfficeSceneController>();
        // Has to be set before Show(), which is given the full count of 2,000.
        office->list->first = kShown;
        office->list->Show(kCharacters);
        state.PauseTiming();
        auto* list = office->list->Get<ScrollView>();
        constexpr int kFrames = 200;
        const auto start = std::chrono::steady_clock::now();
        for (int i = 0; i < kFrames; ++i) {
            // Moves on by 24 with each frame, from 0 to 199 * 24 = 4,776, so that no two frames
            // show the same place.
            list->MoveTo(24.0f * static_cast<float>(i));
            VoteRun::Tick();
        }
        const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
        // The mean over the 200 frames, moving the list included.
        state.counters["frame while it scrolls, ms"] = time.count() / kFrames;
        state.ResumeTiming();
    }
}
BENCHMARK(OpeningALargeOffice)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
