// What the sample's readers say of its stories, and the user among them. Several calls hand it out.
#pragma once

#include "sample/records/review.h"
#include "sample/server/readers/belongings.h"

namespace Sample {

bool IsOwned(const User& user, const Icon& icon);

// Parts of the user's state.
inline constexpr char kLikes[] = "review_likes";  // review -> 1, the newest like last
inline constexpr char kWritten[] = "reviews";     // story -> the user's own review
inline constexpr char kProfile[] = "profile";     // how other readers see the user
inline constexpr char kBest[] = "best_stories";   // story -> its rank among the user's three best ones

inline constexpr int kFirstOwn = 100000;  // the ids of the user's reviews: this and the story's
std::vector<Review> OwnReviews(const Request& request);
Reviewer Myself(const Request& request);
int BirthdayOf(const User& user);  // such as 20010203; 0: they haven't told

// Stars are given after a story or with a comment: the last ones count for both.
void Rate(Request& request, int story, int stars);
int StarsOf(const Request& request, int story);  // 0: none yet
// With what the reader has given.
struct Rating {
    int count;
    double average;
};
Rating RatingOf(const Request& request, const Story& story);
int LikesOf(const Request& request, const Review& review);

enum TextFault { kGood = 1, kEmpty, kBadWords, kPersonal };
TextFault Check(const std::string& title, const std::string& comment);

// Lists go out in pages, from 1.
Json::Array PageOf(const Json::Array& records, int page);
std::size_t PageCount(const Json::Array& records);

}  // namespace Sample
