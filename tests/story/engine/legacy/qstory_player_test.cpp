/*
 * Reads FullLegacyStory() with the player for old stories and compares its status, position,
 * history and recorded choices, then repeats this with a damaged copy. Load() gives the player its
 * configuration first and the story second, and a sheet can be selected only after that.
 */
#include "story/engine/legacy/qstory_player.h"

#include <gtest/gtest.h>

#include "tests/story/model/legacy/full_legacy_story.h"

namespace ScriptEngine::Legacy {
namespace {

using Status = QStoryPlayer::PlayerStatus;

std::shared_ptr<const Config> Hana() {
    Config config;
    config.UserFirstName = "花";
    return std::make_shared<const Config>(config);
}

void Load(QStoryPlayer& player, const QStory& story) {
    player.LoadConfig(Hana());
    player.LoadStory(std::make_shared<const QStory>(story));
}

TEST(QStoryPlayer, ReadsAStoryToItsEnd) {
    QStoryPlayer player;
    Load(player, FullLegacyStory());
    EXPECT_EQ(player.Status(), Status::Loaded);
    ASSERT_TRUE(player.SelectSheet(1));
    EXPECT_TRUE(player.IsFullScreenMode());
    // The name at the end is the one that Hana() configures.
    EXPECT_EQ(player.History().back(), "澪\n花火、まだ間に合う？\n蓮\n――走ろう、花。");
    const auto question = player.Next();
    ASSERT_TRUE(std::holds_alternative<const QStory::Selector*>(question));
    // At an open question, Next() returns the same question again and the text number stays 1.
    EXPECT_EQ(player.Next(), question);
    EXPECT_EQ(player.TextNo(), 1);
    // A choice that doesn't exist is refused but leaves the question open, so a valid one can
    // follow.
    EXPECT_FALSE(player.SwitchChoice(8));
    ASSERT_TRUE(player.SwitchChoice(1));
    EXPECT_EQ(player.TextNo(), 3);
    player.Next();
    EXPECT_EQ(player.SheetNo(), 3);  // the choice decides which part (sheet) follows, not the part itself
    EXPECT_EQ(player.History().size(), 3);
    // SwitchChoice(1) on sheet 1 is recorded as "2" under the key "1".
    EXPECT_EQ(player.Choiced().at("1"), "2");
    EXPECT_EQ(player.Next(), QStoryPlayer::IBand());
    EXPECT_EQ(player.Status(), Status::Finished);
    EXPECT_EQ(player.History().back(), "水面に火が映る。");
}

TEST(QStoryPlayer, FailsIfATextIsMissing) {
    QStory story = FullLegacyStory();
    // Without its end mark, this text needs a following one, which sheet 2 lacks.
    story.Sheets[2].Texts.at(1).IsEnd = false;
    story.Sheets[3].Texts.clear();
    QStoryPlayer player;
    EXPECT_FALSE(player.SelectSheet(2));
    Load(player, story);
    ASSERT_TRUE(player.SelectSheet(2));
    player.Next();
    EXPECT_EQ(player.Status(), Status::Error);
    Load(player, story);
    EXPECT_FALSE(player.SelectSheet(3));
    EXPECT_EQ(player.Status(), Status::Error);
}

}  // namespace
}  // namespace ScriptEngine::Legacy
