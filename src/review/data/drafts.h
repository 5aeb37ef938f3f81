// Texts that the reader has written and the server hasn't accepted yet.
#pragma once

#include "review/texts.h"

// A comment on a story, and the rating.
struct ReviewDraft {
    int gstoryId = 0;
    int ratingNumber = 5;  // stars, from 1 to 5
    std::string reviewTitle, reviewComment;
    bool isSpoiler = false;
    bool isPrivate = false;
};

// A report about another reader's comment.
struct ReportDraft {
    static constexpr std::array REASONS{
        Message::StoryReviewReportReasonTypeLabel1, Message::StoryReviewReportReasonTypeLabel2,
        Message::StoryReviewReportReasonTypeLabel3, Message::StoryReviewReportReasonTypeLabel4};

    int reviewId = 0;
    int reportType = 0;                   // the reason, from 1; 0: none chosen
    std::string reportComment;            // the reader's explanation
    std::string userName, reviewComment;  // writer and text of the reported comment

    const char* Reason() const {
        return reportType > 0 ? REASONS.at(static_cast<std::size_t>(reportType - 1)) : "";
    }
};

// The reader's profile for other readers, and the name that stories use.
struct ProfileDraft {
    std::string nickname, familyName, givenName;
    int birthday = 0;  // such as 20010203
    std::string introduction;
    bool isPrivate = false;
    int imageId = 0;  // ID of the icon; 0: none
};
