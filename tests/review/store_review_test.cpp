/*
 * Checks when a reader is asked for a store rating. The request starts as an offer left at a
 * story's end, which the popup scene or the next opened story picks up; StoreReviewManager
 * separately decides at which story ends a request is due. The fixture installs a browser whose
 * opened pages can be read from Browser::pages, and turns the feature on before each test.
 */
#include "core/storage/session_data.h"
#include "interfaces/story_end.h"
#include "review/store/store_review_manager.h"
#include "shell/popups/popup_panel.h"
#include "state/master/function_dao.h"
#include "tests/support/browser.h"
#include "tests/support/story_reader.h"

namespace {

class StoreReviewTest : public StoryReader {
protected:
    StoreReviewTest() {
        Browser::Install();
        SessionData::Delete(SessionDataKey::SCENE_NAME);
        Switch(true);
    }
    static void Switch(bool isOn) {
        MFunctionLDto feature;
        feature.functionLId = FunctionDao::FUNCTION_L_STORE_REVIEW;
        MFunctionSDto part;
        part.functionSId = FunctionDao::FUNCTION_L_STORE_REVIEW_S_FINISH_READ;
        part.functionLId = feature.functionLId;
        feature.enableFlag = part.enableFlag = isOn;
        FunctionDao::Singleton().SetFunctionLData({feature});
        FunctionDao::Singleton().SetFunctionSData({part});
    }
    // Ends a story after which the reader is asked for a rating.
    static void Finish() {
        StoryFlow::SetStoryEnd({.offers = {StoryOffer::StoreRating}});
        Go(SceneName::ClearPopupScene);
        ASSERT_TRUE(Arrives(SceneName::ClearPopupScene));
    }
};

TEST_F(StoreReviewTest, AsksForAStoreRatingUntilTheReaderAgrees) {
    Finish();
    ASSERT_TRUE(Sees("★５レビュー"));
    TapText("キャンセル");
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    // Declining opens no page and settles nothing, which is why the next Finish asks again.
    EXPECT_TRUE(Browser::pages->empty());

    Finish();
    EXPECT_TRUE(IgnoresEarlyTap("応援する"));
    TapText("応援する");
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_EQ(*Browser::pages, std::vector{CairnConfig::STORE_URL.Get()});

    Finish();
    EXPECT_TRUE(Arrives(SceneName::HomeScene)) << "the reader isn't asked again";
}

TEST_F(StoreReviewTest, ASkippedRatingRequestIsShownBeforeTheNextStory) {
    StoryFlow::SetStoryEnd({.offers = {StoryOffer::StoreRating}});
    Open();
    ASSERT_TRUE(Sees("★５レビュー"));
    TapText("キャンセル");
    EXPECT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; }));
    // Showing the offer has used it up, even though the reader declined.
    EXPECT_FALSE(StoryFlow::TakeOffer(StoryOffer::StoreRating));
}

TEST_F(StoreReviewTest, AsksForAStoreRatingAfterEveryTenthStory) {
    // The same story counts each time, so only ends 10 and 20 are due. With the feature off, the
    // ten ends after them stay false, the last one included.
    for (int end = 1; end <= 20; ++end)
        EXPECT_EQ(StoreReviewManager::CheckReviewStoryEnd(kStory), end % 10 == 0) << end;
    Switch(false);
    for (int end = 1; end <= 10; ++end) EXPECT_FALSE(StoreReviewManager::CheckReviewStoryEnd(kStory));
}

}  // namespace
