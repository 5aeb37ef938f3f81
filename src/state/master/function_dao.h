// Tells which features the server has enabled. All are disabled until it says so.
#pragma once

#include "core/json/record.h"

// A feature, and whether the server has enabled it.
struct MFunctionLDto : Json::Record {
    int functionLId = Optional("m_function_l_id");  // the feature, a FunctionDao::FUNCTION
    bool enableFlag = Optional("enable_flag", AsFlag);
};

// A part of a feature, and whether the server has enabled it.
struct MFunctionSDto : Json::Record {
    int functionSId = Optional("m_function_s_id");  // the part, a FunctionDao::FUNCTION
    int functionLId = Optional("m_function_l_id");  // the feature to which it belongs
    bool enableFlag = Optional("enable_flag", AsFlag);
};

// The server's switches for features (L) and for parts of features (S).
class FunctionDao {
public:
    enum FUNCTION {            // the server's numbers for features
        FUNCTION_L_ALBUM = 1,  // pictures that the reader collects
        FUNCTION_L_SKIN = 2,   // colours of the header and the footer
        FUNCTION_L_GIFT = 3,   // stories as gifts for other readers
        FUNCTION_L_REVIEW = 4,
        FUNCTION_L_COUPON = 5,
        FUNCTION_L_TITLE_GENRE = 6,        // not used
        FUNCTION_L_TAMA = 7,               // a feature that this app doesn't have
        FUNCTION_L_REWARD = 8,             // rewards for watching videos
        FUNCTION_L_NEW_SUBSCRIPTION = 10,  // the new plans, which replace the older ones
        FUNCTION_L_LANGUAGE = 11,          // choice of the language
        FUNCTION_L_APPLE_SIGN_IN = 12,
        FUNCTION_L_BEGINNER_READING = 13,      // tickets for beginners
        FUNCTION_L_STORE_REVIEW = 14,          // asks readers to rate the app
        FUNCTION_L_BEGINNER_IMPROVEMENT = 15,  // tutorials and offers for beginners
        FUNCTION_L_LEAD_BANNER = 16,           // links a passport account
        FUNCTION_L_PRIVACY_INFO = 17,          // the form for a postal address
        FUNCTION_L_CHALLENGE_TUTORIAL = 18,    // explains challenges to new readers
        FUNCTION_L_TUTORIAL_SELECT = 19,       // a tutorial in which new readers choose a genre
        FUNCTION_L_APPEAL_MOVIE = 21,          // short movies that advertise stories
        // Parts of features, with numbers of their own: FUNCTION_L_(feature)_S_(part)
        FUNCTION_L_REWARD_S_STORY = 1,                         // videos that unlock stories
        FUNCTION_L_REWARD_S_ROULETTE = 2,                      // a roulette to play after a video
        FUNCTION_L_REWARD_S_CANDY = 3,                         // videos that shorten breaks in "my room"
        FUNCTION_L_STORE_REVIEW_S_FINISH_READ = 4,             // asks for a rating after a story
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_TUTORIAL_PANEL = 5,  // offers popular titles to new readers
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_CHALLENGE_CLEAR_POPUP = 6,  // a popup for each completed challenge
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_EPI1_CLEAR_POPUP = 7,       // a popup after the first chapter
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_BEGINNER_SET_POPUP = 8,     // a web page with offers
        // Explains the button for free stories.
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_DAILY_FREE_ICON_TUTORIAL = 9,
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_NOTIFICATION_PERMIT_POPUP = 10,  // on the title screen
        FUNCTION_L_NEW_SUBSCRIPTION_S_HIGH_PLAN = 11,  // the more expensive of the custom plans
        FUNCTION_L_LEAD_BANNER_S_TESSERA_SHOP = 12,    // the shop of the passport account
    };

    static FunctionDao& Singleton();

    // Replaces the flags of these features. Other features keep their flags.
    void SetFunctionLData(const std::vector<MFunctionLDto>& flags);
    // Replaces the flags of these parts. Other parts keep their flags.
    void SetFunctionSData(const std::vector<MFunctionSDto>& flags);

    bool GetFunctionLDto(int functionLId) const;  // true if the feature is enabled
    bool GetFunctionSDto(int functionSId) const;  // true if this part of a feature is enabled

    bool isEnableAlbum() const { return GetFunctionLDto(FUNCTION_L_ALBUM); }
    // Whether the header and the footer can change their colours.
    bool isEnableSkin() const { return GetFunctionLDto(FUNCTION_L_SKIN); }
    bool isEnableGift() const { return GetFunctionLDto(FUNCTION_L_GIFT); }
    bool isEnableReview() const { return GetFunctionLDto(FUNCTION_L_REVIEW); }
    bool isEnableCoupon() const { return GetFunctionLDto(FUNCTION_L_COUPON); }
    bool isEnableTitleGenre() const { return GetFunctionLDto(FUNCTION_L_TITLE_GENRE); }  // not used
    bool isEnableTama() const { return GetFunctionLDto(FUNCTION_L_TAMA); }               // not used
    bool isEnableReward() const { return GetFunctionLDto(FUNCTION_L_REWARD); }  // rewards for watching videos
    // Whether the shop has the new plans, which replace the older ones.
    bool isEnableNewSubscription() const { return GetFunctionLDto(FUNCTION_L_NEW_SUBSCRIPTION); }
    // Whether readers can choose the language.
    bool isEnableLanguage() const { return GetFunctionLDto(FUNCTION_L_LANGUAGE); }
    bool isEnableAppleSignIn() const { return GetFunctionLDto(FUNCTION_L_APPLE_SIGN_IN); }
    // Whether beginners get tickets for reading without paying.
    bool isEnableBeginnerReading() const { return GetFunctionLDto(FUNCTION_L_BEGINNER_READING); }
    // Whether the app asks for a rating.
    bool isEnableStoreReview() const { return GetFunctionLDto(FUNCTION_L_STORE_REVIEW); }
    // Whether beginners get tutorials and offers.
    bool isEnableBeginnerImprovement() const { return GetFunctionLDto(FUNCTION_L_BEGINNER_IMPROVEMENT); }
    // Whether readers can link a passport account.
    bool isEnableLeadBanner() const { return GetFunctionLDto(FUNCTION_L_LEAD_BANNER); }
    // Whether readers can enter their postal address for presents.
    bool isEnablePrivacyInfo() const { return GetFunctionLDto(FUNCTION_L_PRIVACY_INFO); }
    // Whether challenges are explained to new readers.
    bool isEnableChallengeTutorial() const { return GetFunctionLDto(FUNCTION_L_CHALLENGE_TUTORIAL); }
    // Whether new readers choose a genre.
    bool isEnableTutorialSelect() const { return GetFunctionLDto(FUNCTION_L_TUTORIAL_SELECT); }
    // Whether short movies advertise stories.
    bool isEnableAppealMovie() const { return GetFunctionLDto(FUNCTION_L_APPEAL_MOVIE); }

    // Whether videos unlock stories.
    bool isEnableRewardStory() const { return GetFunctionSDto(FUNCTION_L_REWARD_S_STORY); }
    // Whether the reader can play a roulette after a video.
    bool isEnableRewardRoulette() const { return GetFunctionSDto(FUNCTION_L_REWARD_S_ROULETTE); }
    // Whether the reader can watch a video to shorten a character's break, instead of using a candy.
    bool isEnableRewardCandy() const { return GetFunctionSDto(FUNCTION_L_REWARD_S_CANDY); }
    // Whether the app asks for a rating after a story.
    bool isEnableStoreReviewFinishRead() const {
        return GetFunctionSDto(FUNCTION_L_STORE_REVIEW_S_FINISH_READ);
    }
    // Whether new readers choose their first story from the most popular titles.
    bool isEnableBeginnerImprovementTutorialPanel() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_TUTORIAL_PANEL);
    }
    // Whether a popup announces each completed challenge.
    bool isEnableBeginnerImprovementChallengeClear() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_CHALLENGE_CLEAR_POPUP);
    }
    // Whether a popup offers the next chapter after the first one.
    bool isEnableBeginnerImprovementEpsode1Clear() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_EPI1_CLEAR_POPUP);
    }
    // Whether a web page with offers for beginners may open over the home screen.
    bool isEnableBeginnerImprovementBeginnerSetPop() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_BEGINNER_SET_POPUP);
    }
    // Whether a tutorial explains the button for free stories. The button itself doesn't depend on this.
    bool isEnableBeginnerImprovementDailyFreeIcon() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_DAILY_FREE_ICON_TUTORIAL);
    }
    // Whether new readers are asked to allow notifications.
    bool isEnableBeginnerImprovementNotificationPermit() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_NOTIFICATION_PERMIT_POPUP);
    }
    // Whether the shop has the more expensive of the custom plans.
    bool isEnableNewSubscriptionHighPlan() const {
        return GetFunctionSDto(FUNCTION_L_NEW_SUBSCRIPTION_S_HIGH_PLAN);
    }
    // Whether the app shows the passport account's shop.
    bool isEnableLeadBannerTesseraShop() const {
        return GetFunctionSDto(FUNCTION_L_LEAD_BANNER_S_TESSERA_SHOP);
    }

private:
    std::vector<MFunctionLDto> functionLDtoList_;  // features
    std::vector<MFunctionSDto> functionSDtoList_;  // parts of features
};
