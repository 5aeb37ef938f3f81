// The reader's challenges. If a reply has no counts or no time, the previous ones stay. Main thread only.
#pragma once

#include "bonuses/challenges/data/challenge_dto.h"
#include "platform/scene/task.h"
#include "state/user/reader_state.h"

enum class ChallengeKind { Normal, Limited };  // Limited: for a few days only

// The challenges that the reader hasn't cleared yet, and how many they have cleared.
struct ChallengeListDao {
    std::vector<ChallengeListDto> normalChallengeList, limitedChallengeList;
    std::string nowTime;  // the server's time when it replied
    int clearChallengeCount = 0;
    int newClearChallengeCount = 0;  // cleared since the reader last looked

    static Task<bool> Using(ChallengeKind kind);  // loads these challenges; false if the call failed
};
inline ReaderState<ChallengeListDao> challenges;

struct ClearChallengeListDao {
    std::vector<ClearChallengeListDto> clearChallengeList;

    static Task<bool> Using();  // loads the list; false if the call failed
};
inline ReaderState<ClearChallengeListDao> clearedChallengeList;
