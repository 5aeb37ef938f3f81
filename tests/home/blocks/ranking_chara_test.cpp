#include <gmock/gmock.h>

#include "home/blocks/ranking_chara.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/lists/scroll_view.h"
#include "sample/server/http/wire.h"
#include "shell/header/home_tabs.h"
#include "tests/support/catalogue.h"
#include "tests/support/story_run.h"

using testing::ElementsAre;

namespace {

class CharacterRankingBlockTest : public StoryRun {
protected:
    // Adds the characters 1001 to 1008 to the first title. Each has one story: 5001 to 5008.
    CharacterRankingBlockTest() {
        Json::Array characters;
        Json::Object stories;
        for (int i = 1; i <= 8; ++i) {
            Json::Object chara = Catalogue::Chara(1000 + i, kTitle);
            chara["name"] = fmt::format("彼{}", i);
            characters.push_back(chara);
            stories[std::to_string(5000 + i)] = Catalogue::Story(
                5000 + i, kTitle, {{"cid", 1000 + i}, {"st", 2}, {"fcid", 1}, {"name", "夏の終わり編"}});
        }
        Catalogue::Load({{"m_chara", characters}, {"m_gstory", stories}});
    }

    // Shows a ranking of characters, starting with the character with the fewest ratings. In `charas`, 1 is
    // the character 1001, and so on.
    void Show(const std::vector<int>& charas) {
        Json::Array rankings, stories;
        for (const int each : charas) {
            const auto count = static_cast<int>(rankings.size()) + 1;
            rankings.push_back({{"id", 1000 + each}, {"rt", 1}, {"st", 2}, {"rc", count}, {"ra", 4}});
            stories.push_back({{"chid", 1000 + each}, {"gsid", 5000 + each}});
        }
        const Json::Object ranking{{"ranking_list", rankings}, {"ranking_chara_story", stories}};
        server_->SetFault(CairnConfig::API_GET_RANKING_TAB, 200,
                          Sample::Wire::Success({{"ranking", ranking}}));
        Object* object =
            Layout::Load("Prefabs/Scene/Home/Layout/RankingChara")->Instantiate(Object::Find("MainCamera"));
        object->SetPosition(0, 300);
        MHomeLayoutDto record;
        record.displayLabel = "今週の人気キャラ";
        auto* block = object->Get<RankingChara>();
        const HomeBlockContent content{.layout = std::make_shared<MHomeLayoutDto>(record)};
        const TaskHandle filling = block->Start(block->Fill(content));
        before_ = ContentBounds(*object, *object);
        ASSERT_TRUE(WaitUntil([&] { return !filling.IsRunning(); }));
        Tick(2);
    }
    static std::vector<std::string> Names() {
        std::vector<std::string> names;
        for (const Object* banner : Object::Find("BannerGrid")->Children())
            names.push_back(banner->Child("Name")->Get<Label>()->Text());
        return names;
    }
    static bool Slides() { return Object::Find("BannerGridPanel")->Get<ScrollView>()->IsEnabledAndShown(); }

    std::optional<Rect> before_;  // the block's position before the ranking is loaded
};

TEST_F(CharacterRankingBlockTest, ShowsTheSixMostRatedCharactersInAScrollingRow) {
    Show({1, 2, 3, 4, 5, 6, 7, 8});
    EXPECT_THAT(Names(), ElementsAre("彼8", "彼7", "彼6", "彼5", "彼4", "彼3"));
    EXPECT_TRUE(Slides());
    const Object& block = Object::FindFirst<RankingChara>()->Host();
    EXPECT_EQ(before_->y, ContentBounds(block, block)->y)
        << "the height doesn't change, so the blocks below don't move";
    TapText("彼8");
    EXPECT_TRUE(Popup("StoryDetailPopup"));
    EXPECT_EQ(SessionData::Get<std::string>(SessionDataKey::EVENT_LOG_STORY_DETAL_ROUTE), "今週の人気キャラ");
}

TEST_F(CharacterRankingBlockTest, ARowOfThreeCharactersDoesNotScroll) {
    Show({1, 91, 2, 92, 3});
    EXPECT_THAT(Names(), ElementsAre("彼3", "彼2", "彼1"));
    EXPECT_FALSE(Slides());
}

TEST_F(CharacterRankingBlockTest, DisappearsIfThereAreNoCharacters) {
    Show({});
    EXPECT_FALSE(Object::Find("BannerGrid"));
    RankingTabDao::Reset();
    Show({91, 92});
    EXPECT_TRUE(Sees("今週の人気キャラ")) << "the header stays if no character is in the catalogue";
    EXPECT_FALSE(Sees("もっと見る", 0));
    EXPECT_FALSE(Object::Find("BannerGridPanel")->IsActive());
}

TEST_F(CharacterRankingBlockTest, TheSeeMoreButtonOpensTheRankings) {
    struct Home : Component, HomeTabs {
        void SelectTab(TAB tab) override { opened = tab; }
        TAB opened = TAB::DEFAULT;
    };
    const auto& home = *Object::Create("Home")->Add<Home>();
    Show({1});
    TapText("もっと見る");
    EXPECT_EQ(home.opened, HomeTabs::TAB::RANKING);
}

}  // namespace
