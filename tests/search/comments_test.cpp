/*
 * Runs the list of readers' comments against the sample server, first through the screen and then
 * through its data class. The screen tests open the list in the search scene or in the renewed
 * home, wait until cards exist, and then compare texts, positions and the calls the server
 * received. The last test replaces the server's reply and reads the parsed reviews directly. Cards
 * are looked up again after each reload.
 */
#include <gmock/gmock.h>

#include "core/storage/session_data.h"
#include "interfaces/search.h"
#include "platform/ui/lists/arrangement.h"
#include "sample/server/http/wire.h"
#include "shared/home/search_comment_dao.h"
#include "shell/popups/popup_panel.h"
#include "tests/support/story_run.h"

using testing::ElementsAre;
using testing::SizeIs;

namespace {

class SearchCommentsTest : public StoryRun {
protected:
    // The tab is stored before the scene opens, so that the scene can start on the comments. A
    // failed assertion here ends this function but not the test that called it.
    static void Open() {
        SessionData::Set(SessionDataKey::SEARCHTOP_TAB, SearchTop::DefaultTab::comment);
        Go(SceneName::SearchTop);
        ASSERT_TRUE(WaitUntil([] { return !Cards().empty(); }));
        Wait(1);
    }
    // Returns an empty list while there is no "Comment" object, so it can be polled during
    // loading. Children without a "ReviewTitle" aren't cards and are dropped.
    static std::vector<Object*> Cards() {
        std::vector<Object*> cards;
        const Object* comment = Object::Find("Comment");
        if (!comment) return cards;
        cards = comment->Child("List/Cards")->Children();
        std::erase_if(cards, [](const Object* card) { return !card->Child("ReviewTitle"); });
        return cards;
    }
    static std::string First() { return Cards().front()->Child("ReviewTitle")->Get<Label>()->Text(); }
    Json::Object LastHistory() const { return LastCall(CairnConfig::API_REVIEW_HISTORY); }
};

TEST_F(SearchCommentsTest, CanBeUnfoldedSortedAndOpened) {
    Open();
    const Object& card = *Cards().front();
    // Height and position are taken before the card unfolds. Positions grow upwards: if the card
    // gets 80 taller, the next card's y falls by 80.
    const float height = card.Get<Widget>()->Size().y;
    const float next = Cards()[1]->Position().y;
    TapText(">>続きを読む");
    const float growth = card.Get<Widget>()->Size().y - height;
    EXPECT_GT(growth, 0);
    EXPECT_FLOAT_EQ(Cards()[1]->Position().y, next - growth) << "the cards below move down";
    EXPECT_FALSE(card.Child("NextButton")->IsShown());

    const auto* list = Object::Find("Comment")->Child("List")->Get<Panel>();
    TapText("新着順");
    EXPECT_EQ(list->Alpha(), 0) << "hidden until the new reviews are loaded";
    ASSERT_TRUE(WaitUntil([] { return First() == "静かな夜に"; }));
    EXPECT_EQ(list->Alpha(), 1);
    EXPECT_THAT(Cards(), SizeIs(12));
    // Both places are noted before the first touch. The two fingers then go down within one tick
    // and come up within another, so the two cards are tapped at the same moment.
    const std::array pictures{PlaceOf(*Cards()[0]->Child("Picture")), PlaceOf(*Cards()[1]->Child("Picture"))};
    Wait(0.6f);
    for (const int finger : {0, 1}) Touches::Press(finger, pictures[finger]);
    Tick();
    for (const int finger : {0, 1}) Touches::Release(finger, pictures[finger]);
    Tick();
    ASSERT_TRUE(WaitUntil([this] { return !server_->Calls(CairnConfig::API_REVIEW_HISTORY).empty(); }));
    EXPECT_EQ(LastHistory().at("m_gstory_id"), 101);
    EXPECT_EQ(LastHistory().at("u_story_review_id"), 7);
    EXPECT_EQ(LastHistory().at("review_get_type"), 1);
    EXPECT_NE(Popup("StoryDetailPopup"), nullptr);
    EXPECT_EQ(*PopupPanel::popupCount, 1) << "only the first touch opens a popup";
}

TEST_F(SearchCommentsTest, CanBeSortedOnTheNewHomeScreen) {
    // The flag and the tab must be stored before the home opens.
    SessionData::Set(SessionDataKey::HOME_RENEWAL, true);
    SessionData::Set(SessionDataKey::HOME_SELECT_TAB, 6);
    Go(SceneName::HomeScene);
    ASSERT_TRUE(Sees("おすすめコメント"));
    TapText("おすすめコメント\nから探す");
    ASSERT_TRUE(WaitUntil([] { return !Cards().empty(); }));
    TapText("おすすめ順 ▼");
    TapText("新着順 ▼");
    // Checks for cards first, since First() can't be called on an empty list.
    EXPECT_TRUE(WaitUntil([] { return !Cards().empty() && First() == "静かな夜に"; }));
}

TEST_F(SearchCommentsTest, AnInvalidCommentIsSkipped) {
    // Makes a valid review. Its like count is a string, as "12", and is expected to be read as the
    // number 12.
    const auto review = [](int id) -> Json::Object {
        return {{"u_story_review_id", id}, {"m_gstory_id", 101},   {"review_title", "a"},
                {"review_comment", "b"},   {"like_count", "12"},   {"rating_number", 3},
                {"story_title", "c"},      {"story_icon_url", ""}, {"review_get_type", 4}};
    };
    Json::Object broken = review(2);
    broken.erase("review_title");
    // Two of the four entries are valid. One lacks its title and one is null; together they leave
    // a single warning, and the reviews 1 and 3 keep their order.
    const Json::Array list{review(1), broken, nullptr, review(3)};
    // With status 200 the fault is a normal reply with a body of the test's choice.
    server_->SetFault(CairnConfig::API_REVIEW_SEARCH, 200,
                      Sample::Wire::Success({{"recommend_review_list", list}}));
    Finish(SearchCommentDao::Using());
    std::vector<int> ids;
    for (const auto& each : SearchCommentDao::RecommendReviewList()) ids.push_back(each.StoryReviewId);
    EXPECT_THAT(ids, ElementsAre(1, 3));
    EXPECT_THAT(TakeWarnings(), SizeIs(1));
    EXPECT_EQ(SearchCommentDao::RecommendReviewList().front().LikeCount, 12);
    // The reviews are already loaded, so this second use sends no request and the count stays at
    // 1.
    Finish(SearchCommentDao::Using());
    EXPECT_THAT(server_->Calls(CairnConfig::API_REVIEW_SEARCH), SizeIs(1));
}

}  // namespace
