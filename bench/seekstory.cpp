// What a game costs: a timeline of 300 posts, from its request to its first frame, and the longest frame
// while an archive of 50 MB is unpacked.
#include <benchmark/benchmark.h>
#include <zip.h>

#include <random>

#include "core/storage/zip_file_utility.h"
#include "sample/packer/seekstory/tables.h"
#include "seekstory/screens/find_friend_page.h"
#include "seekstory/screens/find_friend_root.h"
#include "tests/seekstory/game_run.h"

namespace {

using namespace Pirou::SeekStory;

// Starts a game with prepared network data, then times either a page of it or the frames that pass
// during an unpacking. The Game constructor writes the tables and starts the play task, so the
// pages can be reached once it returns. The unpacking benchmark uses the same game for its folder
// and its frame loop.
constexpr int kPosts = 300;
constexpr int kFiles = 50;
constexpr std::size_t kFileSize = 1 << 20;

class Game : public GameRun {
public:
    Game() {
        std::string network = std::string(StoryPacker::NETWORK_TABLES) +
                              "INSERT INTO m_story_sns_timeline(name, base_timeline_flag) VALUES('Me', 1);";
        // The inserts name no ids, so the links rely on the tables numbering their rows from 1 in
        // order of insertion: post 7 is linked as 7 to timeline 1.
        for (int i = 1; i <= kPosts; ++i)
            network += fmt::format(
                "INSERT INTO m_story_sns_post(title, body, comment_count) VALUES('Ren', "
                "'{0}杯めの珈琲です。', 2);"
                "INSERT INTO r_story_sns_post(m_story_sns_timeline_id, m_story_sns_post_id) VALUES(1, {0});",
                i);
        // The data has to be written before the task below starts the game.
        Write(".sns", network);
        Write(".evidence", Evidence(0));
        Caller().Start(
            SeekStorySceneHandler::PlaySeekTask("1", SeekStorySceneHandler::SeekPlayTiming::Before));
        Wait(1);
    }

    static FindFriendPageBase& Home() {
        return *FindFriendRoot::Singleton()->Host().First<FindFriendPageBase>();
    }
    using DataRun::Folder;
    using Run::Begin;
    using Run::Tick;

private:
    void TestBody() override {}
};

void ATimelineOf300Posts(benchmark::State& state) {
    Game game;
    for (auto _ : state) {
        state.PauseTiming();
        // Leaves the page untimed and lets a frame pass, so that each iteration measures a new
        // entry.
        Game::Home().OnExitPage();
        Game::Tick();
        state.ResumeTiming();
        Game::Home().OnEnterPage(0);
        Game::Tick();
    }
}
BENCHMARK(ATimelineOf300Posts)->Unit(benchmark::kMillisecond);

// What can't be packed any smaller, as pictures and music.
void Pack(const std::filesystem::path& file) {
    // The fixed seed gives the same bytes in every run.
    std::mt19937 random(1);
    std::vector<std::string> contents(kFiles, std::string(kFileSize, '\0'));
    zip_t* archive = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    for (std::size_t i = 0; i < contents.size(); ++i) {
        std::ranges::generate(contents[i], [&] { return static_cast<char>(random()); });
        // With 0 as its last argument, zip_source_buffer leaves the buffer to the caller. libzip
        // reads it only in zip_close, so contents must live and stay unchanged until then.
        zip_file_add(archive, fmt::format("game/{}.png", i).c_str(),
                     zip_source_buffer(archive, contents[i].data(), contents[i].size(), 0), 0);
    }
    zip_close(archive);
}

void TheLongestFrameWhile50MegabytesAreUnpacked(benchmark::State& state) {
    using Clock = std::chrono::steady_clock;
    Game game;
    const auto archive = game.Folder() / "large.zip";
    Pack(archive);
    for (auto _ : state) {
        const auto result = Game::Begin(ZipFileUtility::UnZip(archive, game.Folder() / "unpacked", {}, true));
        Clock::duration longest{};
        while (!result->has_value()) {
            // Only the tick is measured; the pause below is left out. A longest tick of 12 ms is
            // reported as 0.012, since SetIterationTime takes seconds.
            const auto start = Clock::now();
            Game::Tick();
            longest = std::max(longest, Clock::now() - start);
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        state.SetIterationTime(std::chrono::duration<double>(longest).count());
    }
}
// Manual time makes the benchmark report the longest frames, averaged over five unpackings,
// instead of the length of the loop.
BENCHMARK(TheLongestFrameWhile50MegabytesAreUnpacked)
    ->UseManualTime()
    ->Iterations(5)
    ->Unit(benchmark::kMillisecond);

}  // namespace
