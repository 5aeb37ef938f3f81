// What readers write, until the server has looked it over and taken it.
#pragma once

#include "review/texts.h"

struct ReviewDraft {
    int gstoryId = 0;
    int ratingNumber = 5;  // stars, from 1
    std::string reviewTitle, reviewComment;
    bool isSpoiler = false;
    bool isPrivate = false;  // nobody else is to see it
};

// What the reader has against somebody's review.
struct ReportDraft {
    static constexpr std::array REASONS{
        Message::StoryReviewReportReasonTypeLabel1, Message::StoryReviewReportReasonTypeLabel2,
        Message::StoryReviewReportReasonTypeLabel3, Message::StoryReviewReportReasonTypeLabel4};

    int reviewId = 0;
    int reportType = 0;  // the reason, from 1; 0: none chosen
    std::string reportComment;
    std::string userName, reviewComment;  // of the review

    const char* Reason() const {
        return reportType > 0 ? REASONS.at(static_cast<std::size_t>(reportType - 1)) : "";
    }
};

// The user as other readers are to see her, and as stories are to call her.
struct ProfileDraft {
    std::string nickname, familyName, givenName;
    int birthday = 0;  // 20010203
    std::string introduction;
    bool isPrivate = false;
    int imageId = 0;  // of her icon; 0: none
};
