// Tests the row for one story in a popup that lists stories.
#include "bookshelf/notice/popup_story_base.h"
#include "shell/popups/prefab_paths.h"

#include "core/net/cairn_config.h"
#include "platform/scene/layout.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "tests/support/new_story.h"
#include "tests/support/story_run.h"

namespace {

class PopupStoryBaseTest : public StoryRun {
protected:
    static Object& Cell() { return *Layout::Load(CairnConfig::PREFAB_POPUP_STORY_BASE)->Instantiate(Root()); }
    // The cell gets its own copy of the story, so changing `story` after this call has no effect
    // on it. The 3 is the row's place in the list.
    static bool Fill(Object& cell, const MGstoryDto& story, const char* releaseDate = "") {
        return cell.Get<PopupStoryBase>()->SetData(std::make_shared<const MGstoryDto>(story), "新しい物語", 3,
                                                   "LIST", SessionDataKey::NEW_STORY_NOTICE_POPUP_FLAG,
                                                   PopupStoryBase::POPUP_TYPE::NewStoryNotice, releaseDate);
    }
    // Returns a copy, so a test can change fields without changing the catalogue for the others.
    static MGstoryDto Story(int id = kStory) { return *MasterDao::MGstoryDao()->GetDto(id); }
    static std::string Text(const Object& cell, std::string_view path) {
        return cell.Child(path)->Get<Label>()->Text();
    }
};

TEST_F(PopupStoryBaseTest, ShowsTheReleaseDateAndOpensTheStory) {
    Object& cell = Cell();
    ASSERT_TRUE(Fill(cell, Story(), "2024-05-09 10:00:00"));
    // The place in the list becomes the name, filled up to six digits, so that sorting by name
    // gives the order of the list even beyond nine rows.
    EXPECT_EQ(cell.Name(), "000003");
    EXPECT_EQ(Text(cell, "DisplayLabel/Label"), "5/9 配信開始");
    Tap("ReadAloneButton");
    EXPECT_TRUE(Arrives(SceneName::StoryScene));
    // The cell writes to the key that it received in SetData, so a popup can tell that the reader
    // left through one of its stories.
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::NEW_STORY_NOTICE_POPUP_FLAG), 1);
}

TEST_F(PopupStoryBaseTest, ThePriceButtonIsHiddenIfTheReaderOwnsTheStory) {
    Object& cell = Cell();
    MGstoryDto story = Story();
    story.exchangePoint = 350;
    ASSERT_TRUE(Fill(cell, story));
    EXPECT_TRUE(cell.Child("ExchangeButton")->IsShown());
    // The cell isn't filled again here. It must notice the purchase itself and hide the button.
    AddOwnedStory(kStory);
    EXPECT_FALSE(cell.Child("ExchangeButton")->IsShown());
}

TEST_F(PopupStoryBaseTest, ShowsTheDescriptionIfThereIsNoReleaseDate) {
    Object& cell = Cell();
    MGstoryDto story = Story();
    story.detail = "雪の夜の約束";
    // "soon" can't be read as a date. Such a text must lead to the description, just as an empty
    // one does.
    ASSERT_TRUE(Fill(cell, story, "soon"));
    EXPECT_EQ(Text(cell, "DisplayLabel/Label"), "雪の夜の約束");
}

TEST_F(PopupStoryBaseTest, AWebStoryHasADetailsButtonAndNoRating) {
    Object& cell = Cell();
    MGstoryDto story = Story();
    story.storyType = MGstoryDao::TYPE_WEB;
    ASSERT_TRUE(Fill(cell, story));
    EXPECT_FALSE(cell.Child("Rating")->IsShown());
    // The button for buying stays visible for a web story, but with another text.
    EXPECT_EQ(Text(cell, "ExchangeButton/Label"), Message::WebLimited);
}

TEST_F(PopupStoryBaseTest, StoriesMissingInTheCatalogueAreSkipped) {
    Object& cell = Cell();
    MGstoryDto story;
    // This id isn't in the catalogue. A false result tells the caller to leave out the row, as it
    // does for a null story.
    story.gstoryId = 9999;
    EXPECT_FALSE(Fill(cell, story));
    EXPECT_FALSE(cell.Get<PopupStoryBase>()->SetData(nullptr, "", 0, "", {}));
}

}  // namespace
