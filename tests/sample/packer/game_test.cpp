/*
 * Checks how ReadGame turns the text of a game file into a Game and fills the Mistakes passed to
 * it. Both tests put the same valid head before their own text: the first looks through the
 * resulting structure, the second expects exactly one mistake for each broken tail.
 */
#include "sample/packer/seekstory/game.h"

#include <gmock/gmock.h>

namespace StoryPacker {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr std::string_view kHead =
    "> before shop/1.txt\n== reader Me\n== person Ren ren\nJob：Baker\n> think A baker.\n";

TEST(GameFileTest, AnEffectBelongsToTheTextAboveIt) {
    Mistakes mistakes;
    // Neighbouring lines without a speaker join into one entry, and only the first wide colon
    // splits off a speaker, so "Me：Nice：really" leaves "Nice：really".
    const Game game = ReadGame("a.txt",
                               std::string(kHead) +
                                   "== evidence hat hat\nA hat\nIt is old.\n\n== post Ren\n> date Monday\n"
                                   "First line\nSecond line\nMe：Nice：really\n> find hat save\n",
                               mistakes);
    EXPECT_TRUE(mistakes.empty()) << mistakes.begin()->ToString();
    EXPECT_EQ(game.chapter, "shop/1.txt");
    EXPECT_EQ(game.clues[0].caption, "It is old.");
    EXPECT_EQ(game.accounts[1].profile[0].effects[0].text, "A baker.");
    const Post& post = game.posts.at(0);
    ASSERT_EQ(post.entries.size(), 2U);
    EXPECT_EQ(post.entries[0].text, "First line\nSecond line");
    EXPECT_EQ(post.entries[1].text, "Nice：really");
    EXPECT_EQ(post.entries[1].effects[0].text, "hat");
    EXPECT_EQ(post.entries[1].effects[0].saveMethod, "save");
}

TEST(GameFileTest, ReportsMistakesWithTheirLine) {
    struct {
        const char* text;
        int line;
        const char* what;
    } const cases[] = {
        {"== evidence hat hat\nA hat\n", 6, "the evidence \"hat\" can't be found"},
        {"== post Ren\nHello\n> find hat\n", 8, "there is no evidence \"hat\""},
        {"== post Mio\n", 6, "with a person above"},
        {"== post Ren\nHello\n> sing\n", 8, "unknown direction: sing"},
    };
    for (const auto& each : cases) {
        Mistakes mistakes;
        ReadGame("a.txt", std::string(kHead) + each.text, mistakes);
        ASSERT_EQ(mistakes.size(), 1U) << each.text;
        EXPECT_EQ(mistakes.begin()->line, each.line);
        EXPECT_THAT(mistakes.begin()->what, HasSubstr(each.what));
    }
}

}  // namespace
}  // namespace StoryPacker
