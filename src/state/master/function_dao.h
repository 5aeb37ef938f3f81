// Tells which features the server has enabled. All are disabled until it says so.
#pragma once

#include "core/json/record.h"

// A feature, and whether the server has enabled it.
struct MFunctionLDto : Json::Record {
    int functionLId = Optional("m_function_l_id");  // a FunctionDao::FUNCTION
    bool enableFlag = Optional("enable_flag", AsFlag);
};

// A part of a feature, and whether the server has enabled it.
struct MFunctionSDto : Json::Record {
    int functionSId = Optional("m_function_s_id");  // a FunctionDao::FUNCTION
    int functionLId = Optional("m_function_l_id");
    bool enableFlag = Optional("enable_flag", AsFlag);
};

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
        FUNCTION_L_LANGUAGE = 11,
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
        FUNCTION_L_REWARD_S_STORY = 1,                                // videos that unlock stories
        FUNCTION_L_REWARD_S_ROULETTE = 2,                             // a roulette to play after a video
        FUNCTION_L_REWARD_S_CANDY = 3,                                // videos to shorten breaks in the room
        FUNCTION_L_STORE_REVIEW_S_FINISH_READ = 4,                    // asks for a rating after a story
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_TUTORIAL_PANEL = 5,         // offers popular titles to new readers
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_CHALLENGE_CLEAR_POPUP = 6,  // a popup for each completed challenge
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_EPI1_CLEAR_POPUP = 7,       // offers the next chapter
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_BEGINNER_SET_POPUP = 8,     // a web page with offers
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_DAILY_FREE_ICON_TUTORIAL = 9,
        FUNCTION_L_BEGINNER_IMPROVEMENT_S_NOTIFICATION_PERMIT_POPUP = 10,
        FUNCTION_L_NEW_SUBSCRIPTION_S_HIGH_PLAN = 11,  // the more expensive of the custom plans
        FUNCTION_L_LEAD_BANNER_S_TESSERA_SHOP = 12,
    };

    static FunctionDao& Singleton();

    // These leave the flags of other features as they are.
    void SetFunctionLData(const std::vector<MFunctionLDto>& flags);
    void SetFunctionSData(const std::vector<MFunctionSDto>& flags);

    bool GetFunctionLDto(int functionLId) const;  // true if the feature is enabled
    bool GetFunctionSDto(int functionSId) const;

    bool isEnableAlbum() const { return GetFunctionLDto(FUNCTION_L_ALBUM); }
    bool isEnableSkin() const { return GetFunctionLDto(FUNCTION_L_SKIN); }
    bool isEnableGift() const { return GetFunctionLDto(FUNCTION_L_GIFT); }
    bool isEnableReview() const { return GetFunctionLDto(FUNCTION_L_REVIEW); }
    bool isEnableCoupon() const { return GetFunctionLDto(FUNCTION_L_COUPON); }
    bool isEnableTitleGenre() const { return GetFunctionLDto(FUNCTION_L_TITLE_GENRE); }  // not used
    bool isEnableTama() const { return GetFunctionLDto(FUNCTION_L_TAMA); }               // not used
    bool isEnableReward() const { return GetFunctionLDto(FUNCTION_L_REWARD); }
    bool isEnableNewSubscription() const { return GetFunctionLDto(FUNCTION_L_NEW_SUBSCRIPTION); }
    bool isEnableLanguage() const { return GetFunctionLDto(FUNCTION_L_LANGUAGE); }
    bool isEnableAppleSignIn() const { return GetFunctionLDto(FUNCTION_L_APPLE_SIGN_IN); }
    bool isEnableBeginnerReading() const { return GetFunctionLDto(FUNCTION_L_BEGINNER_READING); }
    bool isEnableStoreReview() const { return GetFunctionLDto(FUNCTION_L_STORE_REVIEW); }
    bool isEnableBeginnerImprovement() const { return GetFunctionLDto(FUNCTION_L_BEGINNER_IMPROVEMENT); }
    bool isEnableLeadBanner() const { return GetFunctionLDto(FUNCTION_L_LEAD_BANNER); }
    bool isEnablePrivacyInfo() const { return GetFunctionLDto(FUNCTION_L_PRIVACY_INFO); }
    bool isEnableChallengeTutorial() const { return GetFunctionLDto(FUNCTION_L_CHALLENGE_TUTORIAL); }
    bool isEnableTutorialSelect() const { return GetFunctionLDto(FUNCTION_L_TUTORIAL_SELECT); }
    bool isEnableAppealMovie() const { return GetFunctionLDto(FUNCTION_L_APPEAL_MOVIE); }

    bool isEnableRewardStory() const { return GetFunctionSDto(FUNCTION_L_REWARD_S_STORY); }
    bool isEnableRewardRoulette() const { return GetFunctionSDto(FUNCTION_L_REWARD_S_ROULETTE); }
    bool isEnableRewardCandy() const { return GetFunctionSDto(FUNCTION_L_REWARD_S_CANDY); }
    bool isEnableStoreReviewFinishRead() const {
        return GetFunctionSDto(FUNCTION_L_STORE_REVIEW_S_FINISH_READ);
    }
    bool isEnableBeginnerImprovementTutorialPanel() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_TUTORIAL_PANEL);
    }
    bool isEnableBeginnerImprovementChallengeClear() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_CHALLENGE_CLEAR_POPUP);
    }
    bool isEnableBeginnerImprovementEpsode1Clear() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_EPI1_CLEAR_POPUP);
    }
    bool isEnableBeginnerImprovementBeginnerSetPop() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_BEGINNER_SET_POPUP);
    }
    // Whether a tutorial explains the button for free stories. The button itself doesn't depend on this.
    bool isEnableBeginnerImprovementDailyFreeIcon() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_DAILY_FREE_ICON_TUTORIAL);
    }
    bool isEnableBeginnerImprovementNotificationPermit() const {
        return GetFunctionSDto(FUNCTION_L_BEGINNER_IMPROVEMENT_S_NOTIFICATION_PERMIT_POPUP);
    }
    bool isEnableNewSubscriptionHighPlan() const {
        return GetFunctionSDto(FUNCTION_L_NEW_SUBSCRIPTION_S_HIGH_PLAN);
    }
    bool isEnableLeadBannerTesseraShop() const {
        return GetFunctionSDto(FUNCTION_L_LEAD_BANNER_S_TESSERA_SHOP);
    }

private:
    std::vector<MFunctionLDto> functionLDtoList_;
    std::vector<MFunctionSDto> functionSDtoList_;
};
