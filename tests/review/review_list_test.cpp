/*
 * Drives the comment list of a story as a reader would, with taps and drags, and checks the labels
 * and sheets that result. Some tests use the comments held by the sample server. Others choose its
 * replies with Answer or Refuse, which must come before the step that loads the list, that is,
 * before Open or a change of sorting. The pager test stands apart: it builds a pager from its
 * layout and needs no list.
 */
#include <gmock/gmock.h>

#include "interfaces/review.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/on_screen.h"
#include "shell/widgets/pager.h"
#include "tests/review/review_run.h"

using testing::ElementsAre;
using testing::SizeIs;

namespace {

class ReviewListTest : public ReviewRun {
protected:
    static std::string LikesOf(const Object& entry) {
        return entry.Child("Blocks/Info/LikeCount")->Get<Label>()->Text();
    }
    // A comment as the server sends it, with some fields changed.
    static Json::Object Reply(const Json::Object& changes) {
        // A complete comment, so that a test names just the fields it is about. An entry with
        // nothing but u_review_id is skipped with a warning, as AnInvalidCommentIsSkipped shows.
        Json::Object review{{"image_id", 0},
                            {"nickname", "a"},
                            {"u_review_id", 1},
                            {"like_flag", 0},
                            {"report_flag", 0},
                            {"total_like_count", 0},
                            {"spoil_flag", 0},
                            {"report_status", 1},
                            {"rating_number", "4"},
                            {"edit_date", "2024-06-01"},
                            {"review_title", "b"},
                            {"comment", "c"},
                            {"profile_private_flag", 0},
                            {"pickup_flag", 0}};
        for (const auto& [key, value] : changes) review[key] = value;
        return review;
    }
    void Answer(const Json::Object& reply) {
        // SetFault serves for good replies, too: status 200 with a success body replaces what the
        // server would have sent for the list.
        server_->SetFault(CairnConfig::API_REVIEW_LIST, 200, Sample::Wire::Success(reply));
    }
};

TEST_F(ReviewListTest, CommentsCanBeSortedAndPaged) {
    Open();
    const Texture& icon = *Entry(0).Child("Blocks/Info/Icon")->Get<Texture>();
    EXPECT_TRUE(WaitUntil([&icon] { return icon.GetPicture() != nullptr; }));
    Wait(1);
    EXPECT_THAT(Titles(), SizeIs(5));
    EXPECT_EQ(Titles().front(), "五分だけ、遅く帰りたくなる")
        << "the comment with the most likes comes first";
    TapText("新着順");
    ASSERT_TRUE(Shows("静かな夜に"));
    EXPECT_TRUE(Sees("1/3"));
    // The pager is a row of the same scrolled table as the comments, so it has to be brought into
    // view before the tap.
    ScrollTo("Z_Pager");
    TapText("3");
    ASSERT_TRUE(Shows("選択肢"));
    EXPECT_THAT(Titles(), ElementsAre("選択肢", "夜の匂い"));

    Tap(*Sheet().Child("Header/CloseButton"));
    Wait(1);
    EXPECT_FALSE(Sheet().IsShown());
    EXPECT_TRUE(Sees("月曜の夜、書店で")) << "the story's popup is still open";
}

TEST_F(ReviewListTest, TheNumberOfLikesChangesOnlyAfterTheServersReply) {
    Open();
    const Object& entry = Entry(0);
    const Object& button = *entry.Child("Blocks/Buttons/Like");
    server_->Refuse(CairnConfig::API_REVIEW_LIKE, 500, "いまはできません。");
    Tap(button);
    ASSERT_TRUE(Sees("いまはできません"));
    EXPECT_EQ(LikesOf(entry), "ナイス！ 128");
    // Alpha is checked, not IsShown: the sheet turns transparent and comes back once the message
    // is closed.
    EXPECT_EQ(Sheet().Get<Panel>()->Alpha(), 0) << "the sheet is hidden while the message is open";
    CommonPopupManager::ClosePopup();
    Wait(1);
    EXPECT_EQ(Sheet().Get<Panel>()->Alpha(), 1);

    const std::size_t before = CountCalls(CairnConfig::API_REVIEW_LIKE);
    // Both calls run before the test waits, so the second comes while the first request is still
    // open. It must be dropped, because a second request would take the like away again.
    for (int fingers = 2; fingers > 0; --fingers) entry.Get<ReviewEntry>()->OnTapLike();
    ASSERT_TRUE(WaitUntil([&] { return LikesOf(entry) == "ナイス！ 129"; }));
    EXPECT_THAT(server_->Calls(CairnConfig::API_REVIEW_LIKE), SizeIs(before + 1));
    // Another tap takes the like back, so the reader has none left when the last part of this test
    // begins.
    Tap(button);
    EXPECT_TRUE(WaitUntil([&] { return LikesOf(entry) == "ナイス！ 128"; }));

    // The server carries out the request, but its reply is lost. If a repeated request counted as
    // a new tap, the like would be gone and review_likes would be empty.
    server_->LoseReply(CairnConfig::API_REVIEW_LIKE);
    Tap(button);
    ASSERT_TRUE(WaitUntil([&] { return LikesOf(entry) == "ナイス！ 129"; }));
    const std::string me = ReaderId();
    EXPECT_THAT(Sample::StatePart(server_->GetUser(me), "review_likes"), SizeIs(1))
        << "the like is still there";
}

TEST_F(ReviewListTest, ShowsFormattingTagsInCommentsAsText) {
    const std::string written = "[b]太字[/b]と[u]線、[ce5396]と[-]";
    Answer({{"review_list", {Reply({{"comment", written}})}}, {"max_page", 1}});
    Open();
    const Label& comment = *Entry(0).Child("Blocks/ReviewComment")->Get<Label>();
    // TextWithoutTags leaves out what the label takes for formatting, so equality with the typed
    // text means that no tag was taken as one.
    EXPECT_EQ(comment.TextWithoutTags(), written);
    TapText("コメントを通報");
    ASSERT_TRUE(Sees("おすすめコメントの通報"));
    const Label* reported = OnScreen::FindLabel([&](std::string_view text) { return text == written; });
    ASSERT_TRUE(reported);
    EXPECT_EQ(reported->TextWithoutTags(), written);
}

TEST_F(ReviewListTest, TappingASpoilerRevealsIt) {
    std::string lines;
    for (int i = 0; i < 20; ++i) lines += "一行\n";
    Answer(
        {{"review_list",
          {Reply({{"spoil_flag", 1}, {"comment", lines}}), Reply({{"spoil_flag", 1}, {"report_status", 2}})}},
         {"max_page", 1}});
    Open();
    // The second comment is a spoiler as well, but its report_status of 2 wins: it shows Judge in
    // place of Spoil.
    const Object &hidden = Entry(0), &judged = Entry(1);
    const auto isShown = [](const Object& entry, std::string_view part) {
        return entry.Child("Blocks")->Child(part)->IsShown();
    };
    EXPECT_FALSE(isShown(hidden, "ReviewComment"));
    EXPECT_TRUE(isShown(judged, "Judge"));
    EXPECT_FALSE(isShown(judged, "Spoil"));
    // A comment that moves down gets a smaller y. This happens twice: when the spoiler opens and
    // when Next shows the rest of the twenty lines.
    const float place = judged.Position().y;
    TapText("このコメントにはネタバレが含まれます");
    EXPECT_TRUE(isShown(hidden, "ReviewComment"));
    const float opened = judged.Position().y;
    EXPECT_LT(opened, place) << "the comments below move down";
    ScrollTo("001");
    Tap(*hidden.Child("Blocks/Next"));
    EXPECT_LT(judged.Position().y, opened);
}

TEST_F(ReviewListTest, ARemovedCommentIsNotShownInTheStorysPopup) {
    const char* path = CairnConfig::API_STORY_DETAIL;
    // Starts from the server's own reply, so that the popup gets the other fields it needs. Just
    // review_list is replaced.
    const Json::Tree reply =
        Result(CommonWebRequest::Api(path, {{"gstory_id", kStory}, {"reward_chapter_appli_flag", 1}}));
    Json::Object story = reply->as_object();
    // The text of the removed comment is still in the reply, so the app itself has to hold it back
    // for report_status 3.
    story["review_list"] = Json::Array{Reply({{"report_status", 3}, {"comment", "読めないはず"}})};
    server_->SetFault(path, 200, Sample::Wire::Success(story));
    StoryDetail::Show(kStory);
    const Object* popup = Popup("StoryDetailPopup");
    ASSERT_TRUE(WaitUntil([&] { return popup->Child("Sheet")->IsShown(); }));
    const Object& reviews = *popup->Child("Sheet/ScrollPanel/Sections/ReviewTab/ReviewTable");
    const std::string& text = reviews.Child(std::size_t{0})->Child("ReviewComment")->Get<Label>()->Text();
    EXPECT_THAT(text, testing::HasSubstr("削除されました"));
    EXPECT_THAT(text, testing::Not(testing::HasSubstr("読めないはず")));
}

TEST_F(ReviewListTest, IfCommentsFailToLoadTheListShowsAnError) {
    Answer({{"review_list", Json::Array()}, {"max_page", 0}, {"my_review", nullptr}});
    Open();
    EXPECT_TRUE(Sees("まだコメントが投稿されていません"));
    server_->Refuse(CairnConfig::API_REVIEW_LIST, 500, "いまはできません。");
    // Sorting requests the list again and so meets the refusal. Once the popup is closed, the list
    // has to say that loading failed, not that there are no comments.
    TapText("新着順");
    ASSERT_TRUE(Sees("いまはできません"));
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(Sees("通信に失敗しました"));
}

TEST_F(ReviewListTest, AnInvalidCommentIsSkipped) {
    Answer({{"review_list", {Reply({}), {{"u_review_id", 2}}, Reply({{"review_title", "d"}})}},
            {"max_page", 2},
            {"my_review", {{"story_clear_flag", 1}}}});
    Open();
    EXPECT_THAT(TakeWarnings(), SizeIs(1));
    EXPECT_THAT(Titles(), ElementsAre("b", "d"));
    // The number of pages comes from max_page, not from the two comments shown.
    EXPECT_TRUE(Sees("1/2"));
    EXPECT_TRUE(Sheet().Child("Header/ReviewButton")->Get<Button>()->IsEnabled());
}

TEST_F(ReviewListTest, AStoryMissingInTheCatalogueHasNoCommentList) {
    constexpr int kGone = 4711;
    // Sheet() dereferences what it finds, so the panel has to exist here even though it stays
    // hidden.
    Review::ShowList(kGone);
    EXPECT_TRUE(Sees("ファイルの取得に失敗しました"));
    EXPECT_FALSE(Sheet().IsShown());
}

TEST_F(ReviewListTest, DraggingTheHeaderDownClosesTheComments) {
    Open();
    const Vec2 header(240, 700 + 60);
    // A negative y drags down. After 90 the sheet returns to 0, after 200 it closes, so the limit
    // lies between them.
    Drag(header, {0, -90});
    Wait(1);
    EXPECT_EQ(Sheet().Position().y, 0);
    Drag(header, {0, -200});
    Wait(1);
    EXPECT_FALSE(Sheet().IsShown());
}

struct Pages {
    int page, count;
    std::vector<std::string> numbers;
    bool hasBack, hasForward;
};

TEST_F(ReviewListTest, ThePagerShowsFivePageNumbers) {
    Object& object = *Layout::Load("Parts/Pager")->Instantiate(Root());
    Pager& pager = *object.Get<Pager>();
    int chosen = 0;
    pager.chosen.Add([&chosen](int page) { chosen = page; });
    // Numbers come in fixed groups of five: page 7 lies in the group that starts at (7 - 1) / 5 *
    // 5 + 1 = 6. The arrows lead to other groups, so 5 of 6 can go forward but not back, although
    // pages 1 to 4 exist.
    for (const Pages& each :
         {Pages{7, 12, {"6", "7", "8", "9", "10"}, true, true}, Pages{11, 12, {"11", "12"}, true, false},
          Pages{6, 10, {"6", "7", "8", "9", "10"}, true, false},
          Pages{5, 6, {"1", "2", "3", "4", "5"}, false, true}, Pages{2, 3, {"1", "2", "3"}, false, false}}) {
        SCOPED_TRACE(fmt::format("{} of {}", each.page, each.count));
        pager.Show(each.page, each.count);
        std::vector<std::string> numbers;
        for (const Object* cell : object.Child("PageTable/PageGrid")->Get<Grid>()->Cells())
            numbers.push_back(cell->Child("TabActive/Label")->Get<Label>()->Text());
        EXPECT_EQ(numbers, each.numbers);
        EXPECT_EQ(object.Child("PageTable/PageBack/Prev")->Get<Button>()->IsEnabled(), each.hasBack);
        EXPECT_EQ(object.Child("PageTable/PageGo/End")->Get<Button>()->IsEnabled(), each.hasForward);
    }
    pager.Show(7, 12);
    // Prev gives the last page of the group before, Next the first of the group after. The map is
    // sorted, so End is tapped before Next, and 11 is right only if a tap reports a page but
    // leaves the pager at 7.
    for (const auto& [arrow, page] : std::map<std::string, int>{
             {"PageBack/Start", 1}, {"PageBack/Prev", 5}, {"PageGo/Next", 11}, {"PageGo/End", 12}}) {
        Tap(*object.Child("PageTable")->Child(arrow));
        EXPECT_EQ(chosen, page) << arrow;
    }
}

}  // namespace
