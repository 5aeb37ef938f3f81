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

    enum RANK_TYPE { UP, DOWN, KEEP };
    RANK_TYPE RankType() const {
        if (previousRank == 0 || currentRank < previousRank) return UP;
        return currentRank > previousRank ? DOWN : KEEP;
    }
};

struct VoteRankingMasterDao {
    using Ranking = std::vector<VoteCharaRankingDto>;

    int voteId = 0;
    VoteStatus activeStatus{};
    std::string latestUpdateDate;  // when the votes were last counted
    std::vector<VoteRankingCharaDto> charas;
    std::vector<MVoteGroupDto> groups;
    std::vector<VoteRankingTitleDto> titles;
    Ranking totalRanking;                  // the ranking of all characters
    std::map<int, Ranking> groupRankings;  // by group ID

    const Ranking& RankingOf(int group) const;  // `group` 0: all characters

    // Loads the ranking. False if the call failed and no ranking was loaded before.
    static Task<bool> Using(int voteId);
};
inline ReaderState<VoteRankingMasterDao> voteRanking;
