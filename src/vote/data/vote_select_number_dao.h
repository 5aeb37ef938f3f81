// The character that the reader is about to vote for, and the numbers of tickets to choose from. Main thread
// only.
#pragma once

#include "platform/scene/task.h"
#include "state/user/reader_state.h"
#include "vote/data/vote_records.h"

struct VoteSelectNumberDao : Json::Record {
    std::optional<VoteActiveStatusDto> voteStatus = Nullable("active_status");
    // Numbers of tickets to choose from; 0: all that the reader has.
    std::vector<int> ticketRangeList = Nullable("ticket_range_list");
    std::string charaImageFileName = Optional("chara_img_url");
    std::string charaName = Optional("chara_name");
    std::string charaTitle = Optional("chara_title");  // name of the title that the character belongs to
    // The group in whose ranking the vote counts; 0: only in the ranking of all characters.
    int groupId = Optional("group_id");
    std::string groupName = Optional("group_name");
    int feverOdds = Optional("fever_odds");  // votes that each ticket gives; 0 means 1
    std::string feverImageFileName = Optional("fever_image_file_name");
    std::string imageFileName = Optional("image_file_name");  // picture behind the number of votes

    std::string PictureUrl(MasterDao::KEY key, const std::string& file) const {
        return VotePictureUrl(key, file, voteStatus ? voteStatus->mVoteId : 0);
    }
    int VotesFor(int tickets) const { return tickets * VotesPerTicket(feverOdds); }

    // Loads the data. False if the call failed or the reply is incomplete: then the old data stays, and the
    // reader has been told.
    static Task<bool> Using(int voteId, int charaId, int groupId);
};
inline ReaderState<VoteSelectNumberDao> voteSelection;
