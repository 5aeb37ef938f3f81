// The latest data of the vote that the reader is visiting, kept until the app ends, for all its screens and
// popups. Main thread only.
#pragma once

#include "shell/calls/spend.h"
#include "state/user/reader_state.h"
#include "vote/data/vote_records.h"

struct VoteHomeDao {
    std::optional<MVoteDto> vote;  // empty before the first reply
    std::vector<MVoteAnnounceBannerDto> banners;
    std::vector<MVoteNewsTopicDto> news;
    std::vector<MVoteHelpTopicDto> help;
    std::vector<MVoteInfoDto> recentVotes;  // characters that the reader has voted for lately
    std::vector<MVoteInfoDto> comments;     // all characters that the reader has voted for
    std::optional<MFeverDto> fever;         // set while each ticket gives more votes than usual
    std::optional<MImageInfoDto> images;
    int totalTicketCount = 0;       // tickets that the reader has
    bool updateTicketFlag = false;  // the number of tickets has changed elsewhere; VoteHomeScene reloads it

    std::string PictureUrl(MasterDao::KEY key, const std::string& file) const {
        return VotePictureUrl(key, file, vote ? vote->mVoteId : 0);
    }

    // Loads the vote. Fields that the reply omits keep their values, unless they belong to another vote.
    // False if neither this call nor an earlier one has loaded a vote.
    static Task<bool> Using();
    static Task<> LoadComments();
    static Task<> UpdateTicketNumber(int voteId);  // loads `totalTicketCount`
    // Finds out after a lost reply whether a payment went through: then the number of the reader's tickets
    // has changed by `by`.
    static PaymentCheck TicketPaymentCheck(int by, int voteId);
};
inline ReaderState<VoteHomeDao> voteHome;
