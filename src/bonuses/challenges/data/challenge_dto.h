// Challenges, as the server sends them.
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

// The screen or popup that a tap on a challenge opens.
struct TransitionInfoDto : Json::Record {
    enum class Type {
        None,
        StoryDetail,
        Shop,
        TapChallenge,  // a question; answering it clears the challenge
        TitleScene,
        Transfer,         // the popup to transfer an account
        DailyFree,        // the character of the day
        Notification,     // the notification settings
        Tessera,          // information about the passport account
        BeginnerSaleP2P,  // a web page about a sale for beginners, with a tutorial
        BeginnerSaleSw,   // a web page about a sale for beginners, without a tutorial
        BookshelfNew,
    };
    Type transitionType = Needed("transition_type");
    int gstoryId = Needed("m_gstory_id");
    int titleId = Needed("m_title_id");
    int charaId = Needed("m_chara_id");                // the page's character; 0 for none
    std::string explainText = Needed("explain_text");  // question (TapChallenge) or web page (BeginnerSale…)
};

struct ChallengeDto : Json::Record {
    int challengeId = Needed("m_challenge_id");
    std::string challengeName = Needed("challenge_name");
    std::string challengeDetails = Needed("challenge_details");
    int addPoint = Needed("add_point");  // reward in points
    int addHeart = Needed("add_heart");
    std::string imgUrl = Needed("image_file_name");      // file of the reward's picture
    std::string labelMessage = Needed("label_message");  // describes the reward

    std::string ImgUrl() const {
        return MasterDao::SetPathUrl(imgUrl, MasterDao::KEY::m_challenge_clear_bonus,
                                     MasterDao::SUB_KEY::bonus_item_image_file_name);
    }
};

// A challenge that the reader hasn't cleared yet.
struct ChallengeListDto : ChallengeDto {
    std::string startDate = Needed("start_date");
    std::string limitTime = Needed("limit_time");   // when the challenge ends; may be empty
    int maxClearCount = Needed("max_clear_count");  // how often the task must be done
    int nowClearCount = Needed("now_clear_count");  // how often it has been done
    std::optional<TransitionInfoDto> transitionInfo = Nullable("transition_info");
};

// A challenge that the reader has cleared.
struct ClearChallengeListDto : ChallengeDto {
    static constexpr int NEWLY_CLEARED = 1;  // a `challengeStatus`: cleared since the reader last looked

    int challengeStatus = Needed("challenge_status");
    std::string clearDate = Needed("clear_date");
};
