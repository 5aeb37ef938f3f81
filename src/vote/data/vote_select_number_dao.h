// Whom the reader is about to vote for, and what the server offers for it. Main thread only.
#pragma once

#include "platform/scene/task.h"
#include "state/user/reader_state.h"
#include "vote/data/vote_records.h"

struct VoteSelectNumberDao : Json::Record {
    std::optional<VoteActiveStatusDto> event = Nullable("active_status");
    std::vector<int> ticketRangeList =
        Nullable("ticket_range_list");  // to choose from; 0: all that they have
    std::string charaImageFileName = Optional("chara_img_url");
    std::string charaName = Optional("chara_name");
    std::string charaTitle = Optional("chara_title");
    int groupId = Optional("group_id");  // 0: among all
    std::string groupName = Optional("group_name");
    int feverOdds = Optional("fever_odds");
    std::string feverImageFileName = Optional("fever_image_file_name");
    std::string imageFileName = Optional("image_file_name");  // behind what the tickets are worth

    std::string Picture(MasterDao::KEY key, const std::string& file) const {
        return VotePicture(key, file, event ? event->mVoteId : 0);
    }
    int VotesFor(int tickets) const { return tickets * OddsOf(feverOdds); }

    // False when the server hasn't said what state the event is in: the reader has been told why, and what
    // was known before stays.
    static Task<bool> Using(int voteId, int charaId, int groupId);
};
inline ReaderState<VoteSelectNumberDao> voteSelection;
