// The ranking of a vote. The server may omit data that hasn't changed since the reader last saw it; the old
// data stays. Main thread only.
#pragma once

#include "platform/scene/task.h"
#include "state/user/reader_state.h"
#include "vote/data/vote_records.h"

// A character in the rankings.
struct VoteRankingCharaDto : Json::Record {
    int key = Json::To<int>(Json::Value(KeyInParent()));  // the character's ID
    std::string name = Optional("chara_name");
    std::string imageFileName = Optional("image_file_name");
};

// A title (series of stories) that characters belong to.
struct VoteRankingTitleDto : Json::Record {
    int key = Json::To<int>(Json::Value(KeyInParent()));  // the title's ID
    std::string name = Optional("vote_title_name");
};

// A character's place in a ranking.
struct VoteCharaRankingDto : Json::Record {
    int currentRank = Optional("current_rank");
    int previousRank = Optional("previous_rank");  // 0: none
    int mVoteCharaId = Optional("m_vote_chara_id");
    int mVoteTitleId = Optional("m_vote_title_id");
    int summaryTotalCount = Optional("summary_total_count");  // number of votes

    enum RANK_TYPE { UP, DOWN, KEEP };  // how a rank has changed
    // Whether the character has risen or fallen.
    RANK_TYPE RankType() const {
        if (previousRank == 0 || currentRank < previousRank) return UP;
        return currentRank > previousRank ? DOWN : KEEP;
    }
};

// All rankings of a vote.
struct VoteRankingMasterDao {
    using Ranking = std::vector<VoteCharaRankingDto>;

    int voteId = 0;                // the vote that the other fields belong to
    VoteStatus activeStatus{};     // which parts of the vote are open
    std::string latestUpdateDate;  // when the votes were last counted
    std::vector<VoteRankingCharaDto> charas;
    std::vector<MVoteGroupDto> groups;
    std::vector<VoteRankingTitleDto> titles;  // the series of stories that the characters belong to
    Ranking totalRanking;                     // the ranking of all characters
    std::map<int, Ranking> groupRankings;     // by group ID

    const Ranking& RankingOf(int group) const;  // `group` 0: all characters

    // Loads the ranking. False if the call failed and no ranking was loaded before.
    static Task<bool> Using(int voteId);
};
inline ReaderState<VoteRankingMasterDao> voteRanking;  // the rankings that were loaded last
