#include <gmock/gmock.h>

#include "core/storage/session_data.h"
#include "home/home.h"
#include "home/screen/data/home_dao.h"
#include "home/screen/home_screen.h"
#include "platform/files/assets.h"
#include "platform/scene/scenes.h"
#include "platform/scene/types.h"
#include "sample/server/wire.h"
#include "shell/popups/common_popup_manager.h"
#include "state/user/user_dao.h"
#include "tests/support/server_screen.h"

using testing::ElementsAre;

namespace {

// Stands for a title block, of type 1.
class TestBlock : public IHomeBanner {
public:
    static inline int made = 0;

    Task<> Fill(HomeBlockContent content) override {
        ++made;
        hadRecord = _homeLayoutDto != nullptr;
        Host().First<Label>()->SetText(
            fmt::format("{} {}", content.layout->displayLabel, content.entries.size()));
        co_return;
    }
    bool hadRecord = false;
};
const auto type = ComponentType<TestBlock>("TestBlock");

Json::Object Layout(int id, int type, int sort, int category = 0) {
    return {{"hlid", id},
            {"type", type},
            {"name", ""},
            {"category", category},
            {"label", fmt::format("block {}", id)},
            {"sort", sort},
            {"img", ""},
            {"icon", ""},
            {"mpid", 0}};
}

class HomeSceneTest : public ServerScreen {
protected:
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/home/assets"); }

    HomeSceneTest() {
        BecomeUser();
        TestBlock::made = 0;
    }

    // What the server sends for the home from now on.
    void Send(const Json::Object& home) {
        server_->Misbehave(CairnConfig::API_GET_HOME, 200, Sample::Wire::Success(home));
    }
    void SendBlocks(Json::Array layouts, Json::Array common = {}) {
        const Json::Array entries{{{"hlid", 1}, {"gsid", 101}}, {{"hlid", 1}, {"gsid", 201}}};
        Send({{"home", {{"m_home_layout_list", std::move(common)}, {"m_home_layout_banner", Json::Array()}}},
              {"free",
               {{"m_home_layout_list", std::move(layouts)}, {"m_home_layout_banner_free_list", entries}}}});
    }
    static void Open() {
        Scenes::Load("HomeScene");
        ASSERT_TRUE(WaitUntil([] { return Object::Find("ContentsTable") && TestBlock::made > 0; }));
        Wait(1);
    }
    static std::vector<std::string> Blocks() {
        std::vector<std::string> names;
        for (const Object* block : Object::Find("ContentsTable")->Get<Table>()->Cells())
            names.push_back(block->Name());
        return names;
    }
};

TEST_F(HomeSceneTest, TheFreeTabStacksItsBlocksInOrder) {
    SendBlocks({Layout(1, 1, 12), Layout(2, 26, 3), Layout(3, 1, 2), Layout(4, 9, 1)}, {Layout(5, 1, 7, 1)});
    Open();
    EXPECT_THAT(Blocks(), ElementsAre("0000_0007", "0002", "0012"));
    EXPECT_TRUE(Sees("block 1 2"));
    EXPECT_TRUE(Sees("block 3 0"));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::HOME_SELECT_TAB), 2);
    Look("home-test");
}

}  // namespace
