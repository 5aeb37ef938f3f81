// A vote, as the server sends it. Readers spend tickets to vote for their favourite characters.
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

// Which parts of the event are open, with the server's numbers. Information: only a web page about the event.
enum class VoteStatus { Over, Open, VotingOnly, RankingOnly, Closed, Information };
inline bool IsVotingOpen(VoteStatus status) {
    return status == VoteStatus::Open || status == VoteStatus::VotingOnly;
}
inline bool IsRankingOpen(VoteStatus status) {
    return status == VoteStatus::Open || status == VoteStatus::RankingOnly;
}

// URL of one of the vote's pictures. `key`: the kind of record that names it, such as m_vote_chara. If `file`
// is empty: URL of their folder, with a slash at the end.
inline std::string VotePictureUrl(MasterDao::KEY key, const std::string& file, int voteId) {
    using enum MasterDao::SUB_KEY;
    return MasterDao::SRC_DOMAIN() + MasterDao::GetVoteSrcFilePath(key, image_file_name, voteId) +
           MasterDao::SetCacheType(key, image_file_name, file);
}

// Number of votes for each ticket. If the server hasn't sent it, `feverOdds` is 0, which means 1.
inline int VotesPerTicket(int feverOdds) { return feverOdds == 0 ? 1 : feverOdds; }

struct MVoteDto : Json::Record {
    VoteStatus activeStatusId = Needed("active_status");
    int mVoteId = Needed("m_vote_id");
    int ticketNumber = Needed("get_ticket_number");  // tickets that the reader gets with this visit
    std::string voteName = Needed("vote_name");
    std::string imageFileName = Needed("image_file_name");  // a picture of the vote; not used
    std::string ticketName = Needed("ticket_name");         // the event's own name for its tickets
    Color bgColor = Needed("background_color");
    std::string ticketIconFileName = Needed("ticket_icon_file_name");  // path on the server

    std::string TicketIconUrl() const { return MasterDao::SetPathUrl(ticketIconFileName); }
};

// A period in which each ticket gives more votes.
struct MFeverDto : Json::Record {
    int feverOdds = Needed("fever_odds");                         // votes that each ticket gives; 0 means 1
    std::string imageFileName = Needed("fever_image_file_name");  // picture that announces the period
};

// Files with pictures of the buttons, and of one header.
struct MImageInfoDto : Json::Record {
    std::string voteButtonImage = Needed("vote_button");
    std::string rankingButtonImage = Needed("ranking_button");
    std::string exchangeButtonImage = Needed("exchange_button");
    // Button that shows the number of tickets and opens their history.
    std::string ticketButtonImage = Needed("vote_ticket_tap_button_image");
    std::string ticketExchangeHeaderImage = Needed("vote_ticket_exchange_text_image");
};

struct MVoteAnnounceBannerDto : Json::Record {
    std::string imageFileName = Needed("image_file_name");
    int actionType = Needed("type");          // a value of BannerActions: what a tap does
    std::string actionData = Needed("data");  // the action's argument: a name, an ID or a URL
};

// News about the vote: a headline that opens a web page.
struct MVoteNewsTopicDto : Json::Record {
    std::string displayDate = Needed("display_date");  // such as 2026-12-20
    std::string voteTopicsTitle = Needed("topics_title");
    std::string linkUrl = Needed("link_url");
};

// A picture that opens a page about the vote.
struct MVoteHelpTopicDto : Json::Record {
    std::string imageFileName = Needed("image_file_name");
    std::string linkUrl = Needed("link_url");
};

// A character for whom the reader has voted, with a thank-you comment.
struct MVoteInfoDto : Json::Record {
    std::string imageFileName = Needed("image_file_name");
    std::string name = Needed("chara_name");
    std::string comment = Needed("chara_comment");
    int currentRank = Needed("current_rank");  // 0: no rank yet
    int charaId = Needed("chara_id");
    // Group in which the reader last voted for this character; 0: none.
    int lastVoteGroupId = Needed("last_m_vote_group_id");
};

// The vote's id, and which parts of it are open. Sent with the list of characters and with the numbers of
// tickets to choose from.
struct VoteActiveStatusDto : Json::Record {
    VoteStatus activeStatus = Needed("active_status");
    int mVoteId = Needed("m_vote_id");
};

// A group of characters with a ranking of its own.
struct MVoteGroupDto : Json::Record {
    int key = Json::To<int>(Json::Value(KeyInParent()));  // the group's ID
    std::string groupName = Optional("group_name");
    std::string details = Optional("details");  // heading above the description
    std::string description = Optional("description");
};

struct MVoteTitleDto : Json::Record {
    int key = Json::To<int>(Json::Value(KeyInParent()));  // the title's ID
    std::string titleName = Needed("title_name");
};

// One character for whom the reader can vote, not a list.
struct VoteInfoListDto : Json::Record {
    int voteCharaId = Needed("chara_id");
    std::vector<int> voteTitleIdList = Needed("m_vote_title_id_list", IfFits);
    std::string charaName = Needed("chara_name");
    std::string releaseDate = Needed("release_date");  // when the character was added, for sorting
    std::string imageFileName = Needed("image_file_name");
    std::vector<int> voteGroupIdList = Needed("m_vote_group_id_list", IfFits);
};
