/*
 * Checks the popup with a character's stories, album and messages. The data is kept in
 * roomMemories, and tabs and filters choose which part of it the rows present. So the tests either
 * set the score before Open and let the server supply the data, or write to roomMemories directly
 * and call the popup's handlers.
 */
#include "myroom/memories/my_room_memory_popup.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/popups/common_popup_manager.h"
#include "tests/myroom/room_visit.h"

namespace {

class MemoriesTest : public RoomVisit {
protected:
    void Open() {
        Caller().Start(MyRoomMemoryPopup::Show());
        ASSERT_TRUE(Sees("親密度\nストーリー"));
    }
    static Object& Memories() { return *Popup("MyRoomMemoryPopup"); }
    // Reads one named label from each row, in the order of the table, so a comparison checks order
    // and number as well.
    static std::vector<std::string> Rows(const char* label) {
        std::vector<std::string> texts;
        for (const Object* row : Memories().Child("ScrollPanel/Rows")->Get<Table>()->Cells())
            texts.push_back(row->Child(label)->Get<Label>()->Text());
        return texts;
    }
    // Loads the room after the change, so that the client has the new score before Open.
    void SetScore(int score) {
        SetBond({.score = score});
        Result(CommonWebRequest::Api(CairnConfig::API_MYROOM_TOP));
    }
};

TEST_F(MemoriesTest, ListUnlockedAndLockedStories) {
    // 50 points unlock the first of the two stories, hence 1/2 below.
    SetScore(50);
    Open();
    ASSERT_TRUE(WaitUntil(
        [] { return Memories().Child("ScrollPanel/Rows")->First<Texture>()->GetPicture() != nullptr; }));
    Wait(1);
    EXPECT_EQ(Rows("Story"), (std::vector<std::string>{"冷めないうちに", "返却期限"}));
    EXPECT_TRUE(Sees("1/2"));
    TapText("取得済み");
    EXPECT_EQ(Rows("Story"), std::vector<std::string>{"冷めないうちに"});
    TapText("読む");
    ASSERT_TRUE(Arrives(SceneName::PlayScene));
}

TEST_F(MemoriesTest, TabsAndFiltersChangeTheListImmediately) {
    SetScore(0);
    Open();
    TapText("アルバム");
    Wait(1);
    EXPECT_EQ(Memories().Child("ScrollPanel/Album")->ChildCount(), 9u);
    Memories().Child("TabPanel/RewardStoryTab")->Get<Button>()->Tap();
    Memories().Child("FilterButtonPanel/OwnButton")->Get<Button>()->Tap();
    EXPECT_TRUE(Sees("取得済みアイテムがありません"));
    TapText("メッセージ");
    EXPECT_FALSE(Memories().Child("FilterButtonPanel")->IsShown());
}

TEST_F(MemoriesTest, StoriesMissingInTheCatalogueAreSkipped) {
    SetScore(0);
    Open();
    const auto story = [](int id, int sort) {
        return Json::To<MemoryStoryDto>(
            Json::Object{{"m_gstory_id", id}, {"release_flag", 1}, {"sort_number", sort}});
    };
    // 99999 has no catalogue entry. The sort numbers put 122 first, though it is last here.
    roomMemories->rewardStoryList = {story(123, 2), story(99999, 1), story(122, 0)};
    roomMemories->eventStoryList = {story(122, 0), story(123, 1)};
    roomMemories->eventStoryCount = {5, 8};
    auto* popup = Memories().Get<MyRoomMemoryPopup>();
    popup->OnOwnButton();
    EXPECT_EQ(Rows("Story"), (std::vector<std::string>{"冷めないうちに", "返却期限"}));
    popup->OnEventStoryTab();
    EXPECT_TRUE(Rows("Story").empty());
    // Both stories in the event list are unlocked but aren't from events, so each takes one from
    // both counts: 5 - 2 = 3 and 8 - 2 = 6.
    EXPECT_TRUE(Sees("3/6")) << "stories that aren't from events aren't counted";
}

TEST_F(MemoriesTest, IfLoadingFailsThePreviousCharactersMemoriesAreHidden) {
    // Plays the part of data left by an earlier visit; 0/0 at the end shows that its 1/1 is gone.
    roomMemories = MyRoomMemoryDao{.charaId = 31, .charaName = "澪", .rewardStoryCount = {1, 1}};
    SetScore(0);
    server_->Refuse(CairnConfig::API_MYROOM_MEMORY, 500, "いまは見られません。");
    Caller().Start(MyRoomMemoryPopup::Show());
    ASSERT_TRUE(Sees("いまは見られません。"));
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(Sees("0/0"));
}

}  // namespace
