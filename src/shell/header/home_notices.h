// What the home data say to the header and the footer. The home fills it in whenever they come.
#pragma once

#include "state/user/reader_state.h"

// Dates are the server's texts, empty until it sends them.
struct HomeNotices {
    std::string ChallengeStartDate, ChallengeEndDate, ChallengeNowDate;
    std::string CampaignLatestDate;
    std::string NewsTopicsDate,
        UserNewsTopicsDate;      // "0" where there is none; the second one's are for this reader
    std::string NewsTopicsType;  // the page of the news that the mark is for
    bool ProfileImageBadgeFlag = false;
    bool YourBdMessageFlag = false, HisBdMessageFlag = false;  // birthdays: the reader's, a character's
    bool NormalMessageFlag = false;
    bool GachaAppealFlag = false, MicrointeractionStartFlag = false, FreeGachaFlag = false;
    bool BookshelfNewFlag = false;
};
inline ReaderState<HomeNotices> homeNotices;
