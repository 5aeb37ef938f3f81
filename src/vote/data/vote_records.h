// What the server says of a vote: readers send their tickets to the characters whom they love most.
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

// What is open, as the server numbers it.
enum class VoteStatus { Over, Open, VotingOnly, RankingOnly, Closed, Information };
inline bool IsVotingOpen(VoteStatus status) {
    return status == VoteStatus::Open || status == VoteStatus::VotingOnly;
}
inline bool IsRankingOpen(VoteStatus status) {
    return status == VoteStatus::Open || status == VoteStatus::RankingOnly;
}

// The address of one of its pictures. Without a file it is that of the folder, and ends in a slash.
inline std::string VotePicture(MasterDao::KEY key, const std::string& file, int voteId) {
    using enum MasterDao::SUB_KEY;
    return MasterDao::SRC_DOMAIN() + MasterDao::GetVoteSrcFilePath(key, image_file_name, voteId) +
           MasterDao::SetCacheType(key, image_file_name, file);
}

// Votes count so many times. Without a word of it, once.
inline int OddsOf(int feverOdds) { return feverOdds == 0 ? 1 : feverOdds; }

struct MVoteDto : Json::Record {
    VoteStatus activeStatusId = Needed("active_status");
    int mVoteId = Needed("m_vote_id");
    int ticketNumber = Needed("get_ticket_number");  // handed over with this visit
    std::string voteName = Needed("vote_name");
    std::string imageFileName = Needed("image_file_name");
    std::string ticketName = Needed("ticket_name");
    Color bgColor = Needed("background_color");
    std::string ticketIconFileName = Needed("ticket_icon_file_name");

    std::string TicketIconUrl() const { return MasterDao::SetPathUrl(ticketIconFileName); }
};

struct MFeverDto : Json::Record {
    int feverOdds = Needed("fever_odds");
    std::string imageFileName = Needed("fever_image_file_name");
};

// Pictures of the buttons.
struct MImageInfoDto : Json::Record {
    std::string voteButton = Needed("vote_button");
    std::string rankingButton = Needed("ranking_button");
    std::string exchangeButton = Needed("exchange_button");
    std::string ticketTapButton = Needed("vote_ticket_tap_button_image");
    std::string ticketExchangeText = Needed("vote_ticket_exchange_text_image");
};

struct MVoteAnnounceBannerDto : Json::Record {
    std::string imageFileName = Needed("image_file_name");
    int actionType = Needed("type");
    std::string actionData = Needed("data");
};

struct MVoteNewsTopicDto : Json::Record {
    std::string displayDate = Needed("display_date");  // 2026-12-20
    std::string voteTopicsTitle = Needed("topics_title");
    std::string linkUrl = Needed("link_url");
};

struct MVoteHelpTopicDto : Json::Record {
    std::string imageFileName = Needed("image_file_name");
    std::string linkUrl = Needed("link_url");
};

// A character whom the reader has voted for lately, with a word of thanks.
struct MVoteInfoDto : Json::Record {
    std::string imageFileName = Needed("image_file_name");
    std::string name = Needed("chara_name");
    std::string comment = Needed("chara_comment");
    int currentRank = Needed("current_rank");  // 0: none
    int charaId = Needed("chara_id");
    int lastVoteGroupId = Needed("last_m_vote_group_id");  // 0: none
};

// What the event is, in the other replies.
struct VoteActiveStatusDto : Json::Record {
    VoteStatus activeStatus = Needed("active_status");
    int mVoteId = Needed("m_vote_id");
};

// Characters of one group also compete among themselves.
struct MVoteGroupDto : Json::Record {
    int key = Json::To<int>(Json::Value(OwnKey()));
    std::string groupName = Optional("group_name");
    std::string details = Optional("details");
    std::string description = Optional("description");
};

struct MVoteTitleDto : Json::Record {
    int key = Json::To<int>(Json::Value(OwnKey()));
    std::string titleName = Needed("title_name");
};

// One whom readers can vote for.
struct VoteInfoListDto : Json::Record {
    int voteCharaId = Needed("chara_id");
    std::vector<int> voteTitleIdList = Needed("m_vote_title_id_list", IfFits);
    std::string charaName = Needed("chara_name");
    std::string releaseDate = Needed("release_date");
    std::string imageFileName = Needed("image_file_name");
    std::vector<int> voteGroupIdList = Needed("m_vote_group_id_list", IfFits);
};
