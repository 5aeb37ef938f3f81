// Reads the packed stories of the sample server.

#include <gtest/gtest.h>

#include "platform/files/files.h"
#include "story/engine/player/player.h"
#include "tests/story/engine/player/reading.h"

namespace ScriptEngine {
namespace {

std::vector<std::filesystem::path> Packages() {
    std::vector<std::filesystem::path> packages;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(SAMPLE_CONTENT)) {
        if (entry.path().extension() == ".bytes") packages.push_back(entry.path());
    }
    return packages;
}

// The pictures of a chat are files next to its script, not in its package.
bool IsBeside(const std::string& picture) {
    return picture.ends_with("_icon.png") || picture.ends_with("_stamp.png");
}

// Reads to the next question or the end, and checks that all texts and pictures are ready to show.
void ReadOn(Player& player, const StoryBody& story) {
    player.NextToSelector([&] {
        const std::string text = Seen(player);
        EXPECT_EQ(text.find('['), std::string::npos) << text;
        for (const auto& image : player.CurrentImages) {
            const std::string name = image ? image->Name.value_or("") : "";
            EXPECT_TRUE(!image || IsBeside(name) || story.Resources.Find(name)) << name;
        }
    });
}

// Counts the paths to the end that start with these answers, by trying all of them.
int WaysToTheEnd(const std::shared_ptr<StoryBody>& story, const std::vector<int>& answers = {}) {
    Player player;
    player.Load(story, {});
    for (const int answer : answers) {
        ReadOn(player, *story);
        player.SelectChoice(answer);
    }
    ReadOn(player, *story);
    if (!player.CurrentSelector) return player.Status() == PlayStatus::Finished;
    int ways = 0;
    for (int answer = 0; player.CurrentSelector->GetChoice(answer); ++answer) {
        auto more = answers;
        more.push_back(answer);
        const int found = WaysToTheEnd(story, more);
        EXPECT_GT(found, 0) << "answer " << answer;
        ways += found;
    }
    return ways;
}

TEST(SampleStories, ReachAnEndOnEachPath) {
    const auto packages = Packages();
    EXPECT_GE(packages.size(), 8u);
    for (const auto& file : packages) {
        const auto story = Checked(Loader().TryLoad(Files::Read(file).value_or("")));
        EXPECT_GE(WaysToTheEnd(story), 1) << file;
    }
}

}  // namespace
}  // namespace ScriptEngine
