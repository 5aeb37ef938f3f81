// Reviews and ratings of stories, by the sample's reviewers and by the user.
#pragma once

#include "sample/records/review.h"
#include "sample/server/readers/belongings.h"

namespace Sample {

bool OwnsIcon(const User& user, const Icon& icon);

// Keys in the user's state.
inline constexpr char kLikedReviews[] = "review_likes";  // review -> 1; the most recent like is last
inline constexpr char kOwnReviews[] = "reviews";         // story -> the user's own review
inline constexpr char kProfile[] = "profile";            // nickname, introduction, picture and birthday
inline constexpr char kBestStories[] = "best_stories";   // story -> its rank among the user's best three

// The id of a user's own review is this number plus the story's id.
inline constexpr int kOwnReviewIdOffset = 100000;
std::vector<Review> OwnReviews(const Request& request);
Reviewer OwnProfile(const Request& request);
int BirthdayOf(const User& user);  // such as 20010203; 0 if the user hasn't entered it

// Readers rate a story when they finish it, or with a review. The latest rating counts.
void Rate(Request& request, int story, int stars);
int StarsOf(const Request& request, int story);  // 1 to 5; 0 if they haven't rated it
// A story's rating by all readers, including the user.
struct Rating {
    int count;
    double average;
};
Rating RatingOf(const Request& request, const Story& story);
int LikesOf(const Request& request, const Review& review);  // includes the user's like

// The app's numbers for what is wrong with a review's text. kPersonal: it may contain personal data.
enum TextFault { kNoFault = 1, kEmpty, kBadWords, kPersonal };
TextFault CheckReviewText(const std::string& title, const std::string& comment);

// Pages count from 1.
Json::Array PageOf(const Json::Array& records, int page);
std::size_t PageCount(const Json::Array& records);

}  // namespace Sample
