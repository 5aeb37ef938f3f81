// The vote that the reader visits, as the server last described it. It lives as long as the run: the popups
// and the other screens of the vote read it, too. Main thread only.
#pragma once

#include "shell/calls/spend.h"
#include "state/user/reader_state.h"
#include "vote/data/vote_records.h"

struct VoteHomeDao {
    std::optional<MVoteDto> vote;
    std::vector<MVoteAnnounceBannerDto> banners;
    std::vector<MVoteNewsTopicDto> news;
    std::vector<MVoteHelpTopicDto> help;
    std::vector<MVoteInfoDto> recentVotes;
    std::vector<MVoteInfoDto> comments;  // of all whom the reader has voted for
    std::optional<MFeverDto> fever;
    std::optional<MImageInfoDto> images;
    int totalTicketCount = 0;       // of the reader
    bool updateTicketFlag = false;  // somebody else has changed them: the vote's home asks for their number

    std::string Picture(MasterDao::KEY key, const std::string& file) const {
        return VotePicture(key, file, vote ? vote->mVoteId : 0);
    }

    // Asks anew. What a reply leaves out stays as it was for this vote. False when nothing is known of it.
    static Task<bool> Using();
    static Task<> LoadComments();
    static Task<> UpdateTicketNumber(int voteId);
    static PaymentCheck TicketsChange(int by, int voteId);
};
inline ReaderState<VoteHomeDao> voteHome;
