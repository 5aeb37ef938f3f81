/*
 * Plays small games made from SQL and checks when they end, which pages and texts they show and
 * how the list of evidence behaves. Play writes the sample network and the evidence and then calls
 * Begin, which starts the game of script 1, the one that GameRun registers. Tests that need
 * unusual files write them first and call Begin or the task for the evidence list themselves. The
 * running task is kept in game_, and Ends waits for it.
 */
#include "interfaces/seekstory.h"
#include "platform/draw/image.h"
#include "platform/draw/markup.h"
#include "sample/packer/seekstory/tables.h"
#include "seekstory/screens/find_friend_cells.h"
#include "seekstory/screens/find_friend_page_manager.h"
#include "seekstory/screens/find_friend_root.h"
#include "seekstory/texts.h"
#include "tests/seekstory/game_run.h"

namespace {

using namespace Pirou::SeekStory;

// Two people. The first post by Ren gives the evidence as soon as it is read.
constexpr char kNetwork[] = R"(
INSERT INTO m_story_sns_timeline(m_story_sns_timeline_id, name, base_timeline_flag) VALUES(1, 'Me', 1), (2, 'Ren', 0);
INSERT INTO m_story_sns_timeline_link(m_story_sns_timeline_id, link_m_story_sns_timeline_id, name) VALUES(1, 2, 'A friend');
INSERT INTO m_story_sns_post(m_story_sns_post_id, title, body, link_m_story_sns_timeline_id, m_effect_set_id)
    VALUES(1, 'Ren', 'Tea?', 2, 1), (2, 'Ren', 'Or coffee?', 2, 0);
INSERT INTO r_story_sns_post(m_story_sns_timeline_id, m_story_sns_post_id) VALUES(1, 1), (1, 2);
INSERT INTO m_effect(m_effect_id, m_effect_set_id, effect_type, sort_number) VALUES(1, 1, 'Evidence', 2), (2, 1, 2, 1);
INSERT INTO m_feeling_effect(m_effect_id, body) VALUES(2, 'He drinks tea.');
INSERT INTO m_evidence_effect(m_effect_id, m_evidence_id, get_evidence_type, auto_close_flag) VALUES(1, 1, 1, 1);
)";

class SeekStoryGameTest : public GameRun {
protected:
    // The changes are SQL that runs after the sample rows are inserted, so they can update or
    // delete them. The evidence is numbered from 1, and the sample effect gives number 1.
    void Play(int evidence, const std::string& changes = "") {
        Write(".sns", std::string(StoryPacker::kNetworkTables) + kNetwork + changes);
        Write(".evidence", Evidence(evidence));
        Begin();
    }
    void Begin() {
        game_ = Caller().Start(
            SeekStorySceneHandler::PlaySeekTask("1", SeekStorySceneHandler::SeekPlayTiming::Before));
    }
    // Needs a task in game_, so a game or the evidence list must have been started before.
    bool Ends() {
        return WaitUntil([this] { return !game_.IsRunning(); });
    }

    TaskHandle game_;
};

TEST_F(SeekStoryGameTest, EndsWhenAllEvidenceIsFound) {
    Play(1);
    // The thought comes before the evidence, because its effect has sort number 1 and the evidence
    // has 2, although their IDs are the other way round.
    ASSERT_TRUE(Sees("He drinks tea."));
    ASSERT_TRUE(WaitUntil([] { return Object::Find("NextButton")->IsActive(); }));
    Tap("NextButton");
    ASSERT_TRUE(Sees("スクリーンショット"));
    // The counter still shows 0 of 1, because the evidence is collected by the tap that follows.
    EXPECT_TRUE(Sees("[E3007E]0[FFFFFF]/1"));
    TapText("スクリーンショット");
    EXPECT_TRUE(Sees("証拠がそろいました"));
    EXPECT_TRUE(Ends());
    Tick();
    EXPECT_EQ(FindFriendRoot::Singleton(), nullptr);
}

TEST_F(SeekStoryGameTest, ThoughtsAppearLetterByLetterWithoutColourTags) {
    Play(1, "UPDATE m_feeling_effect SET body = 'He drinks [e3007e]tea[-].';");
    // Returns an empty text as long as there is no thought, so that it can be polled from the
    // first frame on.
    const auto typed = [] {
        const Object* thought = Object::Find("Feeling");
        return thought ? thought->Child("Veil/Box/Label")->Get<Label>()->Text() : "";
    };
    ASSERT_TRUE(WaitUntil([&] { return !typed().empty(); }));
    // The readable text must be the whole sentence at every step. Letters that haven't appeared
    // yet therefore have to be hidden by markup, not left out, and no tag may be cut in two.
    for (; !Object::Find("NextButton")->IsActive(); Tick())
        ASSERT_EQ(ReadMarkup(typed(), false).text, "He drinks tea.");
}

TEST_F(SeekStoryGameTest, EndsAutomaticallyIfItsSocialNetworkHasNoPosts) {
    Write(".sns", StoryPacker::kNetworkTables);
    Write(".evidence", Evidence(1));  // can't be found, because there are no posts
    Begin();
    EXPECT_TRUE(Ends());
}

TEST_F(SeekStoryGameTest, EndsAutomaticallyIfNoPostContainsEvidence) {
    // A post with effect set 0 has no effects. The effects get set 0 as well, so a plain
    // comparison of the two numbers would wrongly find evidence.
    Play(1, "UPDATE m_story_sns_post SET m_effect_set_id = 0; UPDATE m_effect SET m_effect_set_id = 0;");
    EXPECT_TRUE(Ends());
}

TEST_F(SeekStoryGameTest, EndsAfterTheFirstThoughtIfThereIsNoEvidence) {
    // With the posts moved to timeline 2, nothing on the first page triggers the thought. The game
    // must still run after the wait and end only when page 2 has been opened and the thought is
    // closed.
    Play(0,
         "DELETE FROM m_effect WHERE m_effect_id = 1;"
         "UPDATE r_story_sns_post SET m_story_sns_timeline_id = 2;");
    Wait(10);
    ASSERT_TRUE(game_.IsRunning());
    FindFriendRoot::Singleton()->Get<FindFriendPageManager>()->GotoPage(PageType::Timeline, 2);
    ASSERT_TRUE(WaitUntil([] { return Object::Find("NextButton")->IsActive(); }));
    Tap("NextButton");
    EXPECT_TRUE(Ends());
}

TEST_F(SeekStoryGameTest, AMissingGameDoesNotStopTheStory) {
    // The first pass has no files at all, the second has the evidence without the network. Both
    // must lead to the same offer to skip the game.
    for (const bool hasArchive : {false, true}) {
        if (hasArchive) Write(".evidence", Evidence(1));  // the file of the social network is missing
        Begin();
        TapText(Message::SkipSeekStory);
        EXPECT_TRUE(Ends());
        EXPECT_FALSE(std::filesystem::exists(File(".evidence")))
            << "an incomplete game is deleted, so that it can be downloaded again";
        Wait(1);
    }
}

TEST_F(SeekStoryGameTest, ShowsOnePageAtATime) {
    Play(1);
    ASSERT_TRUE(Sees("He drinks tea."));
    // Lists the pages that exist, including one that lies under another, as Home does under
    // PostImageDetail.
    const auto shown = [] {
        std::string pages;
        for (const auto* page : FindFriendRoot::Singleton()->Host().All<FindFriendPageBase>())
            pages += page->Host().Name() + " ";
        return pages;
    };
    auto* pages = FindFriendRoot::Singleton()->Get<FindFriendPageManager>();
    EXPECT_EQ(shown(), "Home ");
    pages->GotoPage(PageType::PostImageDetail, 1);
    pages->GotoPage(PageType::Timeline, 2);  // ignored while another page opens
    Wait(1);
    EXPECT_EQ(shown(), "Home PostImageDetail ");
    // Unlike the enlarged picture, this page replaces what was open, so both earlier pages must be
    // gone.
    pages->GotoPage(PageType::Friends, 1);
    Wait(1.5f);
    EXPECT_EQ(shown(), "Friends ");
    // Leads to Home and not to the enlarged picture. Nothing is left to go back to, so the button
    // must be hidden.
    pages->BackPage();
    Wait(1);
    EXPECT_EQ(shown(), "Home ");
    EXPECT_FALSE(Object::Find("BackButton")->IsShown());
    pages->GotoPage(PageType::Post, 99);  // this post doesn't exist
    Wait(1);
    EXPECT_EQ(shown(), "Post ");
}

TEST_F(SeekStoryGameTest, PicturesAreScaledToFit) {
    // The narrower limit decides: 600 / 2000 = 0.3 gives 600 x 150. A picture that already fits
    // isn't enlarged. For 500 x 1001 the height decides, and the width of 299.7 is cut to 299, not
    // rounded.
    EXPECT_EQ(UITextureWithSizeFitter::Fit({2000, 500}, {600, 600}), Vec2(600, 150));
    EXPECT_EQ(UITextureWithSizeFitter::Fit({300, 200}, {600, 600}), Vec2(300, 200));
    EXPECT_EQ(UITextureWithSizeFitter::Fit({500, 1001}, {600, 600}), Vec2(299, 600));
}

TEST_F(SeekStoryGameTest, ListsEightPiecesOfEvidencePerPage) {
    // Nine pieces need two pages, and the second contains only Evidence 9.
    Write(".evidence", Evidence(9));
    game_ = Caller().Start(SeekStorySceneHandler::ShowEvidenceListTask());
    ASSERT_TRUE(Sees("Evidence 1"));
    EXPECT_FALSE(Object::Find("PreviousButton")->IsShown());
    TapText("次へ");
    ASSERT_TRUE(Sees("Evidence 9"));
    EXPECT_FALSE(Object::Find("NextButton")->IsShown());
    TapIn("EvidenceList", "Card/CloseButton");
    EXPECT_TRUE(Ends());

    game_ = Caller().Start(SeekStorySceneHandler::ShowEvidenceListTask());
    EXPECT_TRUE(Sees("Evidence 9")) << "the list reopens on the last visited page";
}

TEST_F(SeekStoryGameTest, EnlargedEvidenceKeepsItsProportions) {
    // SQLite gives the default of a new column to existing rows too, so Evidence 1 now names the
    // picture letter.
    Write(".evidence", Evidence(1) + "ALTER TABLE m_story_evidence ADD expand_image DEFAULT 'letter';");
    // Must follow Write, which creates the folder.
    ASSERT_TRUE(Image(1200, 300).SavePng(File(".sns").replace_filename("letter.png")));
    game_ = Caller().Start(SeekStorySceneHandler::ShowEvidenceListTask());
    ASSERT_TRUE(Sees("Evidence 1"));
    Tap("DetailButton");
    Wait(0.5f);
    // 1200 x 300 is four times as wide as high, and so is 640 x 160.
    EXPECT_EQ(Popup("EvidenceList")->Child("Detail/Picture")->Get<Texture>()->Size(), Vec2(640, 160));
    Window::TakeScreenshot();  // waits until the picture has been read from its file
}

}  // namespace
