// The reader's challenges. What the server has once said of their number and of the time stays until it says
// otherwise. Main thread only.
#pragma once

#include "bonuses/challenges/data/challenge_dto.h"
#include "platform/scene/task.h"
#include "state/user/reader_state.h"

enum class ChallengeKind { Normal, Limited };  // the latter only for some days

struct ChallengeListDao {
    std::vector<ChallengeListDto> normalChallengeList, limitedChallengeList;
    std::string nowTime;             // the server's clock
    int clearChallengeCount = 0;     // all that the reader has cleared
    int newClearChallengeCount = 0;  // those not yet seen; both lists tell it

    static Task<bool> Using(ChallengeKind kind);  // false when the server hasn't answered
};
inline ReaderState<ChallengeListDao> challenges;

struct ClearChallengeListDao {
    std::vector<ClearChallengeListDto> clearChallengeList;

    static Task<bool> Using();
};
inline ReaderState<ClearChallengeListDao> clearedChallengeList;
