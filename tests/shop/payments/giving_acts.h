// What readers get, or leave with the server.
#pragma once

#include "account/address_input_manager.h"
#include "bonuses/campaign_url_reward_dao.h"
#include "bonuses/challenges/popup/challenge_popup.h"
#include "catalogue/favorite_update_dao.h"
#include "gacha/gacha.h"
#include "review/check/story_review_check_popup.h"
#include "review/list/review_entry.h"
#include "review/review.h"
#include "shell/calls/reward_play_dao.h"
#include "shell/web/address_fields.h"
#include "shop/data/subscription_select_dao.h"
#include "storyflow/data/story_rating_regist_dao.h"
#include "tests/shop/payments/taking_acts.h"
#include "tests/support/watched_videos.h"

// Each act does one thing through a popup or a direct data call, then checks the app's user data
// or counts entries in the server's books. A failed ASSERT leaves only the act itself, so the
// caller still runs on.
class GivingActs : public TakingActs {
public:
    void TurnWheel() {
        // A video must be on offer before the wheel opens, because the spin is paid for by
        // watching one.
        WatchedVideos::Offer();
        Gacha::ShowRoulette();
        ASSERT_TRUE(Sees("あと3回"));
        Wait(1);
        TapText("動画を見て回す");
        Wait(2);
        // Looks once without waiting. If the wheel isn't announcing its start, there is nothing to
        // stop and the result is awaited directly.
        if (Sees("スタートしたよ", 0)) {
            Tap(*Popup("RoulettePopup")->Child("ButtonStop"));
            Wait(1);
            Tap(*Popup("RoulettePopup")->Child("ButtonSkip"));
        }
        EXPECT_TRUE(Sees("自動的に追加されます"));
        // An absolute total, so the act counts on the reader's usual starting points and can't
        // follow one that changes them.
        EXPECT_EQ(User().TotalPoint(), 1260);
    }
    void FollowRewardLink() {
        // Read before the call, since the reward is checked as a difference of 3.
        const int hearts = User().Heart();
        EXPECT_FALSE(Result(CampaignUrlRewardDao::Using("AMENOYORU")).webviewFileName.empty());
        EXPECT_EQ(User().Heart(), hearts + 3);
    }
    void AnswerChallenge() {
        constexpr int kMoon = 3;
        EXPECT_TRUE(Result(ChallengePopup::CheckChallenge(kMoon)));
        EXPECT_EQ(Count("cleared_challenges"), 1);
    }
    void WatchVideo() {
        // The same item is reported twice, first with play_flag 0 and then with 1. Break() stands
        // between the calls so that it concerns the second one, and the item may be opened only
        // once in the books.
        constexpr int kChapter = 3, kItem = 2'004'032;
        const auto watch = [=](int isOver) {
            return RewardPlayDao::PlayReward(
                {{"reward_type", kChapter}, {"play_flag", isOver}, {"m_exchange_item_id", kItem}});
        };
        EXPECT_TRUE(Result(watch(0)));
        Break();
        EXPECT_TRUE(Result(watch(1)));
        EXPECT_EQ(Count("open_today"), 1);
    }
    void ChooseBonus() {
        EXPECT_TRUE(Result(SubscriptionSelectDao::Using(2)));
        EXPECT_EQ(Count("plan_bonus"), 1);
    }

    void GiveStars() {
        EXPECT_TRUE(Result(StoryRatingRegistDao::Using(kStory, 4)));
        EXPECT_EQ(Count("stars"), 1);
    }
    void MarkStory() {
        EXPECT_EQ(Result(FavoriteUpdateDao::Using(CairnConfig::API_STORY_FAVORITE, kStory, 0)), 1);
        EXPECT_EQ(Count("favourites"), 1);
    }
    void LikeComment() {
        Review::ShowList(kStory);
        // The list fills after it opens, so the act waits for an entry before it uses one.
        ASSERT_TRUE(WaitUntil([] { return Object::FindFirst<ReviewEntry>() != nullptr; }));
        Wait(1);
        auto* entry = Object::FindFirst<ReviewEntry>();
        // Calls the handler directly instead of tapping, so the button's place on the screen
        // doesn't matter.
        entry->OnTapLike();
        EXPECT_TRUE(WaitUntil([=] { return entry->Review().likeFlag == 1; }));
        EXPECT_EQ(Count("review_likes"), 1) << "it isn't taken back";
    }
    void WriteComment() {
        // Puts the chapter into the reader's read list, which saves playing it before the review
        // is written.
        Change([](Sample::User& user) { Sample::Part(user, "read")["201013"] = 1; });
        StoryReviewCheckPopup::ShowPopup(
            ReviewDraft{.gstoryId = kStory, .reviewTitle = "雨の夜", .reviewComment = "好きです"}, {});
        ASSERT_TRUE(Sees("この内容で"));
        Wait(1);
        Tap(*Popup("StoryReviewCheckPopup")->Child("Check/RegistButton"));
        EXPECT_TRUE(Sees("完了しました"));
        EXPECT_EQ(Count("reviews"), 1);
    }
    void SendParcel() {
        constexpr int kParcel = 1;  // of a campaign
        Change([](Sample::User& user) { Sample::Part(user, "read")["201013"] = 1; });
        // Register() is given only the parcel's number, so the address has to be in the session
        // data beforehand.
        for (const auto& [name, key] : AddressFields::kTexts) SessionData::Set(key, std::string("1"));
        EXPECT_TRUE(Result(AddressInputManager::Register(kParcel)));
        EXPECT_EQ(Count("mailed"), 1);
        EXPECT_EQ(Count("addresses"), 1);
    }

private:
    int Count(const char* part) const {
        // Keeps the state in a variable because the pointer found below points into it. A part
        // that doesn't exist counts as 0, and any other must be an array or an object.
        const Json::Object state = Books().state;
        const Json::Value* found = state.if_contains(part);
        return found ? static_cast<int>(found->is_array() ? found->get_array().size()
                                                          : found->get_object().size())
                     : 0;
    }
};
