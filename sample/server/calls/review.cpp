// A story's reviews. The user's own reviews are stored here, but no other reader sees them.
#include "sample/server/stories/reading.h"
#include "sample/server/stories/reviews.h"

namespace {

using namespace Sample;

// Serves a story's reviews to the app and takes in what the reader does with them: liking,
// reporting and writing. A listing merges the catalogue's reviews with the reader's own public
// ones from their saved state, sorts them and turns them into JSON records; the story page gets a
// short extract by the same path. Likes, reports and own reviews are kept in separate parts of the
// user's state, and the records read the marks back, so a change shows in the next listing. A
// review is accepted only for a finished story.
constexpr int kNewestFirst = 0;  // a "sort_type"; all others sort by likes
constexpr std::size_t kFewOnes = 2;
constexpr int kPublished = 1, kJudged = 2;
// Types of the call that checks a text. With kProfileRules, the app only requests the rules.
constexpr int kReview = 1, kProfileCheck = 3, kProfileRules = 4, kReport = 5;
constexpr int kRefused = 400;
constexpr char kPolicy[] =
    "[b]みんなが気持ちよく読めるように[/b]\n\n"
    "・物語の好きなところを、自分の言葉で書いてください。\n"
    "・結末にふれるときは「ネタバレ」をつけてください。\n"
    "・電話番号や住所など、個人情報は書かないでください。\n"
    "・ほかの読者や作者を傷つける言葉は掲載できません。";

constexpr char kProfilePolicy[] =
    "[b]安心して自己紹介できるように[/b]\n\n"
    "・ニックネームは、ギフトを贈りあうお友達にも見えます。\n"
    "・自己紹介は、あなたのページに表示されます。\n"
    "・本名や住所、電話番号など、個人情報は書かないでください。\n"
    "・見せたくないときは、プロフィールを非公開にできます。\n"
    "・ほかの人になりすましたり、傷つけたりする言葉は使えません。";

constexpr char kReports[] = "review_reports";  // key in the user's state: review -> the user's report

// Counts as switched on if the setting is missing, since the default is 1. The flag just informs
// the app; the handlers below don't ask for it.
const ReplyAddition feature(CairnConfig::API_GET_MASTER_CHECK, [](Request& request) -> Json::Object {
    const int isOn = request.Setting("reviews", 1);
    return {{"common_master_data",
             {{"m_function_l", Json::Array{{{"m_function_l_id", 4}, {"enable_flag", isOn}}}}}}};
});

// A writer who isn't in `reviewers` gets an empty name, icon 0 and the private flag, so the record
// is complete even then.
Json::Object Record(const Review& review, const std::vector<Reviewer>& reviewers, Request& request) {
    const auto writer = std::ranges::find(reviewers, review.reviewerId, &Reviewer::id);
    const bool isKnown = writer != reviewers.end();
    return {{"u_review_id", review.id},
            {"image_id", isKnown ? writer->iconId : 0},
            {"nickname", isKnown ? writer->ShownName() : ""},
            {"profile_private_flag", !isKnown || writer->isPrivate ? 1 : 0},
            {"like_flag", IsMarked(request.user, kLikedReviews, review.id) ? 1 : 0},
            {"report_flag", IsMarked(request.user, kReports, review.id) ? 1 : 0},
            {"total_like_count", LikesOf(request, review)},
            {"spoil_flag", review.isSpoiler ? 1 : 0},
            {"report_status", review.isHidden ? kJudged : kPublished},
            {"rating_number", review.rating},
            {"edit_date", review.date},
            {"review_title", review.title},
            {"comment", review.comment},
            {"pickup_flag", review.isHighlighted ? 1 : 0}};
}

// Works on copies of the catalogue's lists, because it adds to them and drops the reviews of other
// stories. Both sorts are stable: on a tie the catalogue's order stays, and the user's review,
// added last, comes after the others.
Json::Array ReviewsOf(int story, int order, Request& request) {
    auto reviews = request.catalogue.Read<std::vector<Review>>("reviews");
    auto reviewers = request.catalogue.Read<std::vector<Reviewer>>("reviewers");
    // Record looks up the writer of the user's own review in this list. Without this entry, that
    // review would look like one by an unknown, private reader.
    reviewers.push_back(OwnProfile(request));
    for (const Review& own : OwnReviews(request))
        if (!own.isPrivate) reviews.push_back(own);
    std::erase_if(reviews, [story](const Review& review) { return review.storyId != story; });
    if (order == kNewestFirst)
        std::ranges::stable_sort(reviews, std::greater(), &Review::date);
    else
        std::ranges::stable_sort(reviews, std::greater(),
                                 [&](const Review& review) { return LikesOf(request, review); });
    Json::Array records;
    for (const Review& review : reviews) records.push_back(Record(review, reviewers, request));
    return records;
}

// Null if the user hasn't reviewed the story. The pointer leads into the user's state, so use it
// before that part of the state changes.
const Json::Object* OwnReview(Request& request, int story) {
    const Json::Value* own = StatePart(request.user, kOwnReviews).if_contains(std::to_string(story));
    return own ? own->if_object() : nullptr;
}

// A story counts as finished once its last chapter is marked as read; earlier chapters aren't
// looked at. An unknown story is never finished.
bool HasFinished(Request& request, int story) {
    const auto place = request.catalogue.FindStory(story);
    if (!place) return false;
    return IsMarked(request.user, kRead, place->story->LastChapter().scenarioId);
}

const CallHandler list(CairnConfig::API_REVIEW_LIST, [](Request& request) -> Json::Object {
    const int story = request.Number("m_gstory_id"), order = request.Number("sort_type");
    // Pages count from 1, so 0 or -3 becomes 1.
    const int page = std::max(1, request.Number("page"));
    const Json::Array records = ReviewsOf(story, order, request);
    const Json::Object* own = OwnReview(request, story);
    // A copy, so that the fields added below go into the reply and not into the saved review.
    // Without a review the object starts empty, but still gets the profile and the clear flag.
    Json::Object mine = own ? *own : Json::Object();
    // The rating is saved apart from the review, so it has to be added here. If it is 0, the field
    // is left out.
    if (const int stars = StarsOf(request, story); stars != 0) mine["rating_number"] = stars;
    const Reviewer myself = OwnProfile(request);
    mine["nickname"] = myself.name;
    mine["image_id"] = myself.iconId;
    mine["introduction"] = myself.introduction;
    mine["profile_private_flag"] = myself.isPrivate ? 1 : 0;
    mine["story_clear_flag"] = HasFinished(request, story) ? 1 : 0;
    return {{"review_list", PageOf(records, page)}, {"max_page", PageCount(records)}, {"my_review", mine}};
});

constexpr char kNoReview[] = "there is no such review";
// Also finds the user's own reviews, private ones included, so these can be liked and reported
// like the catalogue's.
bool IsWritten(const Request& request) {
    auto all = request.catalogue.Read<std::vector<Review>>("reviews");
    std::ranges::copy(OwnReviews(request), std::back_inserter(all));
    return std::ranges::count(all, request.Number("u_story_review_id"), &Review::id) > 0;
}

const CallHandler like(CairnConfig::API_REVIEW_LIKE, [](Request& request) -> Json::Object {
    if (!IsWritten(request)) return request.Refuse(kNoReview);
    const std::string review = request.Text("u_story_review_id");
    // A second call takes the like back, so the flag in the reply goes from 1 to 0. stable_erase
    // keeps the order of the other likes, which reviewers.cpp reads as their order in time; a
    // plain erase could move the last entry into the gap.
    Json::Object& likes = StatePart(request.user, kLikedReviews);
    const auto given = likes.find(review);
    if (given == likes.end())
        likes[review] = 1;
    else
        likes.stable_erase(given);
    return {{"like_flag", likes.contains(review) ? 1 : 0}};
});

const CallHandler check(CairnConfig::API_REVIEW_CHECK, [](Request& request) -> Json::Object {
    const int type = request.Number("check_type");
    // A report without a chosen type counts as empty input. With a type, it goes on to the branch
    // below that answers without checking a text.
    if (type == kReport && request.Number("report_type") == 0)
        return {{"result_code", static_cast<int>(kEmpty)}, {"review_policy", kPolicy}};
    if (type == kProfileCheck) {
        const std::string nickname = request.Text("nickname"), introduction = request.Text("introduction");
        return {{"result_code", static_cast<int>(CheckReviewText(nickname, introduction))},
                {"review_policy", kPolicy}};
    }
    // Unknown types end here too. They get the rules for reviews and no fault.
    if (type != kReview) {
        const char* rules = type == kProfileRules ? kProfilePolicy : kPolicy;
        return {{"result_code", static_cast<int>(kNoFault)}, {"review_policy", rules}};
    }
    const std::string title = request.Text("review_title"), comment = request.Text("review_comment");
    return {{"result_code", static_cast<int>(CheckReviewText(title, comment))}, {"review_policy", kPolicy}};
});

// Checks the texts again, because they may differ from those that the app had checked before.
const CallHandler write(CairnConfig::API_REVIEW_REGIST, [](Request& request) -> Json::Object {
    const int story = request.Number("m_gstory_id");
    const std::string title = request.Text("review_title"), comment = request.Text("review_comment");
    // Both tests come before the first write, so a refused review leaves the saved one as it was.
    if (!HasFinished(request, story) || CheckReviewText(title, comment) != kNoFault)
        return request.Fail(kRefused, "コメントを投稿できませんでした。");
    // The story's id is the key, so the user has at most one review for each story, and writing
    // again replaces the earlier one with all its fields.
    StatePart(request.user, kOwnReviews)[std::to_string(story)] = {
        {"review_title", title},
        {"comment", comment},
        {"spoil_flag", request.Number("spoil_flag")},
        {"private_flag", request.Number("private_flag")},
        {"report_status", kPublished},
        {"edit_date", Dates::DayText(request.now)}};
    // A rating outside the range is moved to its nearest end: 0 becomes 1, and 9 becomes 5.
    Rate(request, story, std::clamp(request.Number("rating_number"), 1, 5));
    // The id is derived from the story, 12 giving the offset plus 12. It therefore stays the same
    // when the review is written again.
    return {{"u_review_id", kOwnReviewIdOffset + story}};
});

const CallHandler report(CairnConfig::API_REVIEW_REPORT, [](Request& request) -> Json::Object {
    if (!IsWritten(request)) return request.Refuse(kNoReview);
    const std::string review = request.Text("u_story_review_id");
    // Reporting the same review again replaces the first report.
    StatePart(request.user, kReports)[review] = {{"type", request.Number("report_type")},
                                                 {"comment", request.Text("report_comment")}};
    return {{"report_flag", 1}};
});

const ReplyAddition inStory(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    // Order 1 isn't kNewestFirst, so the most liked reviews come first.
    const Json::Array records = ReviewsOf(request.Number("gstory_id"), 1, request);
    // Keeps the end of the range below within the array: of 1 review it shows 1, of 5 it shows 2,
    // while the total still says 5.
    const std::size_t shown = std::min(kFewOnes, records.size());
    return {{"review_list", Json::Array(records.begin(), records.begin() + shown)},
            {"review_total_number", records.size()}};
});

}  // namespace
