// Reads a small story on each of its paths.

#include <gtest/gtest.h>

#include "story/engine/player/player.h"
#include "tests/story/engine/player/reading.h"

namespace ScriptEngine {
namespace {

struct Path {
    std::vector<int> answers;
    std::string story;
};

TEST(Reading, TheTextsDependOnTheChosenAnswers) {
    const std::string start = "A meadow. / Aoi:  Tea, Hana Sato? / Hana: Well… / ";
    const std::string question = "? Wait for Aoi, Go home, Ask again, Say nothing";
    const std::string end = "Under the tree. / Aoi: Cake! / The end.";
    const Path paths[] = {
        {{0, 0}, start + question + " / Aoi: It rains. / ? Laugh, Run / Hana: Ha! / " + end},
        {{0, 1}, start + question + " / Aoi: It rains. / ? Laugh, Run / The end."},
        // This choice also changes which part (sheet) follows the third part.
        {{1}, start + question + " / The way home. / The end."},
        {{3, 0}, start + question + " / Aoi: So quiet. / Aoi: It rains. / ? Laugh, Run / Hana: Ha! / " + end},
        {{2, 2, 1},
         start + question + " / " + start + question + " / " + start + question +
             " / The way home. / The end."},
    };
    for (const auto& [answers, story] : paths) EXPECT_EQ(Read(BranchingStory(), answers), story);
}

TEST(Reading, FollowsTheJumpsAndAnswersOfAStory) {
    const struct {
        const char* story;
        const char* seen;
        std::vector<int> answers;
    } cases[] = {
        {"A B C", "A / B / C", {}},
        {"A >C B C", "A / C", {}},
        {">C B C", "C", {}},
        {"A >2.E B | D E", "A / E", {}},
        {"A >2. B | D | E", "A / D / E", {}},
        {"A >end B | C", "A / C", {}},
        {"A | | B", "A / B", {}},  // an empty part (sheet) is skipped
        // "start" means the start of another part (sheet). In the same part, there is no such label.
        {"A?B,2.start B | C D", "A? B, 2.start / C / D", {1}},
        {"A?start B", "A? start / A / B", {0}},
        {"A? B", "A / B", {}},                       // a question without choices is ignored
        {"A?2.X B | C", "A? 2.X / A / B / C", {0}},  // a missing label is ignored
        {"A?9. B", "A? 9.", {0}},                    // a missing part (sheet) ends the story
        // The reader can return to a question and read all answers.
        {"S?B,C,D B >S C X >S D",
         "S? B, C, D / B / S? B, C, D / C / X / S? B, C, D / B / S? B, C, D / D",
         {0, 1, 0, 2}},
    };
    for (const auto& [story, seen, answers] : cases) EXPECT_EQ(Read(Sketch(story), answers), seen) << story;
}

}  // namespace
}  // namespace ScriptEngine
