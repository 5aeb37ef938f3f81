// The part of the home data that the header and footer show. The home updates it after each reply.
#pragma once

#include "state/user/reader_state.h"

// Dates are the server's texts, and empty until it sends them.
struct HomeNotices {
    // ChallengeNowDate: the server's time when it sent these dates.
    std::string ChallengeStartDate, ChallengeEndDate, ChallengeNowDate;
    std::string CampaignLatestDate;
    // Dates of the latest news for all readers, and of the latest news for this reader only. "0" if there are
    // none.
    std::string NewsTopicsDate, UserNewsTopicsDate;
    std::string NewsTopicsType;  // type of the latest news; decides which news page opens
    bool ProfileImageBadgeFlag = false;
    // New messages have arrived for the reader's birthday (Your...), or for a character's birthday (His...).
    bool YourBdMessageFlag = false, HisBdMessageFlag = false;
    bool NormalMessageFlag = false;  // a character has sent another message
    // GachaAppealFlag: show the balloon for events. MicrointeractionStartFlag: show animations for offers.
    // FreeGachaFlag: the reader can play an event free of charge.
    bool GachaAppealFlag = false, MicrointeractionStartFlag = false, FreeGachaFlag = false;
    bool BookshelfNewFlag = false;
};
inline ReaderState<HomeNotices> homeNotices;
