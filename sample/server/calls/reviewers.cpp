// The pages of reviewers, and the user's own profile.
#include <numeric>

#include "core/net/api_paths.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/reviews.h"

namespace {

using namespace Sample;

// Builds the page of a reviewer, either the user or someone whose review they opened, and saves
// the user's profile and best stories. The page handler first settles whose page it is, then
// gathers that person's reviews and adds the profile, the best stories and the lists, depending on
// what the app asks for. The user's data comes from their saved state and that of others from the
// catalogue. What the handlers for editing and ranking store is read back by the page and by the
// additions to other replies.
constexpr int kOthers = 1, kSelf = 2;    // types of a reviewer's page
constexpr int kReviews = 0, kLiked = 2;  // tabs of a reviewer's page
// The values are those the app sends as "sort_type", so their order matters. "like_sort_type" uses
// kNewest from here too.
enum Order { kNewest, kOldest, kMostLiked, kPrivateFirst };
constexpr int kPublished = 1, kJudged = 2, kRanks = 3;
constexpr int kRefused = 400;

// Icon 0 means that there is no picture and gives an empty name; icon 7 gives
// "contents/profile/7.png".
std::string IconFile(int icon) { return icon == 0 ? "" : fmt::format("contents/profile/{}.png", icon); }

// Here "private_flag" belongs to the review, not to its writer. A writer who isn't in the list
// gets an empty nickname.
Json::Object Record(const Review& review, const std::vector<Reviewer>& reviewers, Request& request) {
    const auto writer = std::ranges::find(reviewers, review.reviewerId, &Reviewer::id);
    const int like = IsMarked(request.user, kLikedReviews, review.id) ? 1 : 0;
    return {{"u_story_review_id", review.id},
            {"m_gstory_id", review.storyId},
            {"rating_number", review.rating},
            {"like_count", LikesOf(request, review)},
            {"like_flag", like},
            {"review_title", review.title},
            {"comment", review.comment},
            {"edit_date", review.date},
            {"spoil_flag", review.isSpoiler ? 1 : 0},
            {"private_flag", review.isPrivate ? 1 : 0},
            {"report_status", review.isHidden ? kJudged : kPublished},
            {"nickname", writer == reviewers.end() ? "" : writer->ShownName()}};
}

// Sorts by date first, whatever the order. The later sorts are stable, so reviews with equally
// many likes, or with the same privacy, stay newest first. An unknown order leaves the list newest
// first.
void Sort(const Request& request, std::vector<Review>& reviews, int order) {
    std::ranges::stable_sort(reviews, std::greater(), &Review::date);
    if (order == kOldest) std::ranges::reverse(reviews);
    const auto likes = [&](const Review& review) { return LikesOf(request, review); };
    if (order == kMostLiked) std::ranges::stable_sort(reviews, std::greater(), likes);
    if (order == kPrivateFirst) std::ranges::stable_sort(reviews, std::greater(), &Review::isPrivate);
}

// The reviews that the user likes. The most recent like is last.
std::vector<Review> Liked(Request& request, const std::vector<Review>& all) {
    std::vector<Review> liked;
    // The outer loop runs over the marks, not over the reviews, because the order of the marks is
    // the order of the likes. A mark whose review isn't in `all` adds nothing.
    for (const auto& [id, mark] : StatePart(request.user, kLikedReviews))
        std::ranges::copy_if(all, std::back_inserter(liked),
                             [&id](const Review& review) { return std::to_string(review.id) == id; });
    return liked;
}

Json::Array Records(const std::vector<Review>& reviews, const std::vector<Reviewer>& reviewers,
                    Request& request) {
    Json::Array records;
    for (const Review& review : reviews) records.push_back(Record(review, reviewers, request));
    return records;
}

// The stories that the reviewer has rated highest.
Json::Array BestStories(std::vector<Review> reviews, const std::vector<Reviewer>& reviewers,
                        Request& request) {
    std::ranges::stable_sort(reviews, std::greater(), &Review::rating);
    Json::Array best;
    std::set<int> stories;
    for (const Review& review : reviews) {
        // A story gets one place, for its highest rating. With ratings of 5 and 4 for story A and
        // 3 for story B, A takes rank 1, the second review of A is skipped and B takes rank 2.
        if (best.size() == kRanks || !stories.insert(review.storyId).second) continue;
        best.push_back(Record(review, reviewers, request));
        // The record is in the list already, so the size is its rank, counted from 1.
        best.back().as_object()["rank"] = best.size();
    }
    return best;
}

// The user's best stories, as they have ranked them, with their reviews.
Json::Array OwnBest(const std::vector<Review>& reviews, const std::vector<Reviewer>& reviewers,
                    Request& request) {
    Json::Array best;
    for (const auto& [story, rank] : StatePart(request.user, kBestStories)) {
        // The keys are story ids that `choose` has written with std::to_string, so they can be
        // turned back into numbers.
        const int id = std::stoi(std::string(story));
        const auto review = std::ranges::find(reviews, id, &Review::storyId);
        // A story can be ranked without a review. Its record then has just the story's id and the
        // rank.
        Json::Object record =
            review == reviews.end() ? Json::Object{{"m_gstory_id", id}} : Record(*review, reviewers, request);
        record["rank"] = rank;
        best.push_back(std::move(record));
    }
    return best;
}

// The stories that a reader has read. For other readers than the user, only those with a review are known.
std::set<int> ReadStories(Request& request, const std::vector<Review>& reviews, bool isSelf) {
    std::set<int> stories;
    for (const Review& review : reviews) stories.insert(review.storyId);
    if (!isSelf) return stories;
    for (const auto& [scenario, mark] : StatePart(request.user, kRead))
        if (const auto place = request.catalogue.FindScenario(std::stoi(std::string(scenario))))
            stories.insert(place->story->id);
    return stories;
}

// Several stories can belong to one title: stories 1 and 2 of title A and story 3 of title B give
// 2. Stories that aren't in the catalogue don't count.
std::size_t TitleCount(const Catalogue& catalogue, const std::set<int>& stories) {
    std::set<int> titles;
    for (const int story : stories)
        if (const auto place = catalogue.FindStory(story)) titles.insert(place->title->id);
    return titles.size();
}

// Adds the real name, last name first, and the birthday. These are personal, so AddProfile calls
// this just for the user's own page.
void AddUser(Request& request, Json::Object& page) {
    const auto name = [&request](const char* part) {
        return Json::TextOf(request.user.StatePartOrNull(part));
    };
    page["name"] = fmt::format("{} {}", name("last_name"), name("first_name"));
    page["birthday"] = BirthdayOf(request.user);
}

// `reviews` must hold this reviewer's reviews and no others, because the likes and counts are
// summed over the whole list.
void AddProfile(Request& request, const Reviewer& reviewer, const std::vector<Review>& reviews, bool isSelf,
                Json::Object& page) {
    const auto likesOf = [&](int sum, const Review& review) { return sum + LikesOf(request, review); };
    const std::set<int> read = ReadStories(request, reviews, isSelf);
    page.insert({{"m_profile_image_id", reviewer.iconId},
                 {"image_file_name", IconFile(reviewer.iconId)},
                 {"nickname", reviewer.name},
                 {"private_flag", reviewer.isPrivate ? 1 : 0},
                 {"total_like_count", std::accumulate(reviews.begin(), reviews.end(), 0, likesOf)},
                 {"review_count", reviews.size()},
                 {"read_story_count", read.size()},
                 {"read_title_count", TitleCount(request.catalogue, read)},
                 {"introduction", reviewer.introduction}});
    if (isSelf) AddUser(request, page);
}

// Both lists of a page take their page number from the same field, so on the first display they
// show the same page of each.
void AddList(const Request& request, const std::string& name, const Json::Array& records,
             Json::Object& page) {
    page[name] = PageOf(records, request.Number("page"));
    page[name + "_max_page"] = PageCount(records);
}

const CallHandler page(CairnConfig::API_REVIEW_USER_PAGE, [](Request& request) -> Json::Object {
    const auto& all = request.catalogue.Read<std::vector<Review>>("reviews");
    auto reviewers = request.catalogue.Read<std::vector<Reviewer>>("reviewers");
    // Must stay the last entry, as the user's own page takes its reviewer from the back of the
    // list. Adding more later could also move the entries and leave the reference `reviewer`
    // dangling.
    reviewers.push_back(OwnProfile(request));
    const auto opened = std::ranges::find(all, request.Number("u_story_review_id"), &Review::id);
    // The user's own reviews aren't in the catalogue, so an id that isn't found there opens the
    // user's own page.
    const bool isSelf = opened == all.end();
    const Reviewer& reviewer =
        isSelf ? reviewers.back() : *std::ranges::find(reviewers, opened->reviewerId, &Reviewer::id);
    // Returns before anything is gathered, so the page of a private reader tells no more than that
    // it is private.
    if (!isSelf && reviewer.isPrivate) return {{"page_type", kOthers}, {"private_flag", 1}};

    std::vector<Review> reviews = isSelf ? OwnReviews(request) : all;
    std::erase_if(reviews, [&reviewer](const Review& review) { return review.reviewerId != reviewer.id; });

    Json::Object page{{"page_type", isSelf ? kSelf : kOthers}};
    if (request.Number("user_info_get_flag") == 1) AddProfile(request, reviewer, reviews, isSelf, page);
    const bool isFirst = request.Number("first_display_flag") == 1;
    const int tab = request.Number("tab_id");
    // The first display brings the best stories and the lists at once; later calls bring just the
    // list of the chosen tab. The best stories come before Sort, so their ties follow the stored
    // order and not the chosen one.
    if (isFirst)
        page["best_story_list"] =
            isSelf ? OwnBest(reviews, reviewers, request) : BestStories(reviews, reviewers, request);
    if (isFirst || tab == kReviews) {
        Sort(request, reviews, request.Number("sort_type"));
        AddList(request, "review_list", Records(reviews, reviewers, request), page);
    }
    if (isSelf && (isFirst || tab == kLiked)) {
        std::vector<Review> liked = Liked(request, all);
        // Liked puts the latest like last, so the newest order is the reverse. Other values leave
        // the oldest like first.
        if (request.Number("like_sort_type") == kNewest) std::ranges::reverse(liked);
        AddList(request, "like_list", Records(liked, reviewers, request), page);
    }
    return page;
});

// Each story has at most one rank, and each rank one story. Rank 0 removes the story from the list.
const CallHandler choose(CairnConfig::API_BEST_STORY_REGIST, [](Request& request) -> Json::Object {
    const int story = request.Number("gstory_id"), rank = request.Number("rank");
    if (rank < 0 || rank > kRanks) return request.Fail(kRefused, "この順位は選べません。");
    // Leaves out both the story's former rank and the former holder of the new rank. With A at 1
    // and B at 2, giving B rank 1 drops both and then adds B, so A has no rank any more. The new
    // list is built apart because the old one is still being read.
    Json::Object others;
    for (const auto& [other, itsRank] : StatePart(request.user, kBestStories))
        if (itsRank != rank && other != std::to_string(story)) others[other] = itsRank;
    if (rank != 0) others[std::to_string(story)] = rank;
    StatePart(request.user, kBestStories) = std::move(others);
    return {};
});

const ReplyAddition rank(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const Json::Object& best = StatePart(request.user, kBestStories);
    const Json::Value* rank = best.if_contains(std::to_string(request.Number("gstory_id")));
    // Rank 0 tells the app that the story isn't among the best, matching the 0 that `choose` takes
    // to remove one.
    return {{"best_story_rank", rank ? *rank : 0}};
});

// Whether the reader may save this birthday. False if they have already confirmed another one in the
// registration form.
bool KeepsBirthday(const Request& request, int birthday) {
    constexpr int kRegistration = 27;  // number of the tutorial
    const int known = BirthdayOf(request.user);
    // A form that sends the known birthday again passes, so the rest of the profile can still be
    // edited after the registration. Just a different date is turned down then.
    return known == 0 || known == birthday || !HasSeenTutorial(request.user, 0, kRegistration);
}

const CallHandler edit(CairnConfig::API_PROFILE_EDIT, [](Request& request) -> Json::Object {
    const std::string nickname = request.Text("nickname"), introduction = request.Text("introduction");
    // The checks of the texts, the picture and the birthday come before the first write, so a
    // refused edit changes nothing.
    if (CheckReviewText(nickname, introduction) != kNoFault)
        return request.Fail(kRefused, "プロフィールを保存できませんでした。");
    const int picture = request.Number("profile_image_id");
    const auto& all = request.catalogue.Read<std::vector<Icon>>("icons");
    const auto icon = std::ranges::find(all, picture, &Icon::id);
    // Picture 0 means none and needs no owner. The test for the end must come before OwnsIcon,
    // which reads the icon that was found.
    if (picture != 0 && (icon == all.end() || !OwnsIcon(request.user, *icon)))
        return request.Refuse("the reader doesn't own this picture");
    const int birthday = request.Number("birthday");
    if (!KeepsBirthday(request, birthday)) return request.Refuse("the birthday can't be changed any more");
    for (const char* name : {"first_name", "last_name"}) request.user.state[name] = request.Text(name);
    // Replaces the whole profile, so a field that is left out here would be lost, the birthday
    // included.
    StatePart(request.user, kProfile) = {{"nickname", nickname},
                                         {"introduction", introduction},
                                         {"profile_image_id", picture},
                                         {"private_flag", request.Number("private_flag")},
                                         {"birthday", birthday}};
    return {{"result_code", 1}};
});

// The profile pictures that the reader has, and those that they can buy.
const CallHandler icons(CairnConfig::API_PROFILE_IMAGE_LIST, [](Request& request) -> Json::Object {
    Json::Array acquired, unacquired;
    for (const Icon& icon : request.catalogue.Read<std::vector<Icon>>("icons")) {
        Json::Object record{
            {"m_get_item_id", icon.ItemId()}, {"title_id", icon.titleId},       {"name", icon.name},
            {"caption", icon.caption},        {"image_url", IconFile(icon.id)}, {"new_flag", 0}};
        // An owned picture carries the id that `edit` expects as "profile_image_id". The others
        // carry the item to buy and its price instead.
        if (OwnsIcon(request.user, icon)) {
            record["m_profile_image_id"] = icon.id;
            acquired.push_back(std::move(record));
        } else {
            record["m_exchange_get_item_id"] = icon.ItemId();
            record["point"] = Icon::kPrice;
            unacquired.push_back(std::move(record));
        }
    }
    return {{"acquired_list", acquired}, {"unacquired_list", unacquired}};
});

const ReplyAddition user(CairnConfig::API_GET_COMMON_USER, [](Request& request) -> Json::Object {
    const Json::Value* name = StatePart(request.user, kProfile).if_contains("nickname");
    // Until a profile has been saved there is no nickname, and the reply stays without this part.
    if (!name) return {};
    return {{"common_user_data", {{"nickname", *name}, {"birthday", BirthdayOf(request.user)}}}};
});

}  // namespace
