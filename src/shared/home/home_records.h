// Records of the home data that don't belong to a block: notifications, the vote event, rankings.
#pragma once

#include "core/json/record.h"
#include "shared/rewards/daily_free_dto.h"
#include "state/master/config.h"

// A notification that has its own button.
struct NotificationDto : Json::Record {
    int popupId = Needed("npid");              // id of the notification
    int actionType = Needed("type");           // 1: news, 2: hearts, 3: shop, 4: bonuses
    std::string getTime = Needed("now_time");  // date of the notification
};

// A notice that the reader's score with a character has grown.
struct ScoreNoticeListDto : Json::Record {
    int charaId = Needed("m_chara_id");
    int gstoryId = Needed("m_gstory_id");  // the story that has raised the score
    int score = Needed("score");           // points added to the score
};

// A new story of a title on the reader's bookshelf.
struct NewStoryNoticeInfoDto : Json::Record {
    int storyId = Needed("m_gstory_id");
    std::string caption = Needed("caption", NotNull);
    std::string releaseDate = Needed("release_date", NotNull);
};

// An event in which readers vote for characters.
struct MVoteEventDto : Json::Record {
    int activeStatusId = Needed("active_status");  // state; 0: the event is over
    int mVoteId = Needed("m_vote_id");
    std::string voteName = Needed("vote_name");
    std::string imageFileName = Needed("image_file_name");
    int homeButtonFlag = Optional("home_button_flag");  // 1: the home has a button for it
    // A time in which each vote counts several times.
    struct Fever : Json::Record {
        int feverOdds = Needed("fever_odds");
        std::string imageFileName = Needed("fever_image_file_name");
    };
    std::optional<Fever> fever = Nullable("fever_info", IfFits);
    // How many times each vote counts now. 0 or 1: as usual.
    int FeverOdds() const { return fever ? fever->feverOdds : 0; }

    std::string ImgUrl() const {
        return MasterDao::SetPathUrl(imageFileName, MasterDao::KEY::m_vote,
                                     MasterDao::SUB_KEY::image_file_name, 0, 0, mVoteId);
    }
};

// A title, character or story in the rankings, with its rating.
struct RankingDto : Json::Record {
    int id = Needed("id");
    int rangeType = Needed("rt");    // 1: by the week, 2: by the month
    int summaryType = Needed("st");  // 1: a title, 2: a character, 3: a story
    int ratingCount = Needed("rc");
    double ratingAverage = Needed("ra");  // 0 to 5
};
