// The part of the home data that the header and footer show. The home updates it after each reply.
#pragma once

#include "state/user/reader_state.h"

// Dates are the server's texts, and empty until it sends them.
struct HomeNotices {
    std::string ChallengeStartDate, ChallengeEndDate, ChallengeNowDate;
    std::string CampaignLatestDate;
    std::string NewsTopicsDate,
        UserNewsTopicsDate;      // "0" if there are none; the second date is for news to this reader only
    std::string NewsTopicsType;  // the news page that the badge announces
    bool ProfileImageBadgeFlag = false;                        // show a badge for the profile
    bool YourBdMessageFlag = false, HisBdMessageFlag = false;  // birthdays: the reader's, a character's
    bool NormalMessageFlag = false;                            // a character has sent a message
    // In this order: show the balloon for events, show animations for offers, and offer a free event play.
    bool GachaAppealFlag = false, MicrointeractionStartFlag = false, FreeGachaFlag = false;
    bool BookshelfNewFlag = false;
};
inline ReaderState<HomeNotices> homeNotices;
