// The vote that the reader visits, as the server last described it. It lives as long as the run: the popups
// and the other screens of the vote read it, too. Main thread only.
#pragma once

#include "platform/scene/task.h"
#include "state/user/reader_state.h"
#include "vote/data/vote_records.h"

struct VoteHomeDao {
    std::optional<MVoteDto> vote;
    std::vector<MVoteAnnounceBannerDto> banners;
    std::vector<MVoteNewsTopicDto> news;
    std::vector<MVoteHelpTopicDto> help;
    std::vector<MVoteInfoDto> recentVotes;
    std::optional<MFeverDto> fever;
    std::optional<MImageInfoDto> images;
    int totalTicketCount = 0;       // of the reader
    bool updateTicketFlag = false;  // somebody else has changed them: the vote's home asks for their number

    std::string Picture(MasterDao::KEY key, const std::string& file) const {
        return VotePicture(key, file, vote ? vote->mVoteId : 0);
    }

    static Task<bool> Using();  // anew; false when the server hasn't answered with a vote
    static Task<> UpdateTicketNumber(int voteId);
};
inline ReaderState<VoteHomeDao> voteHome;
