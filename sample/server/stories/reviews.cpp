/*
 * Combines the reviews, ratings and icons in the catalogue with what the user has written, rated,
 * liked and bought. The user's part stays in their own state and is added when a number is read,
 * so the catalogue's counts don't change. Rate keeps the stars and the user's review in step, and
 * the icon ware writes the marks that OwnsIcon and OwnProfile rely on.
 */
#include "sample/server/stories/reviews.h"

#include "core/json/number.h"
#include "sample/server/stories/wares.h"
#include "sample/server/text_in.h"

namespace Sample {

namespace {

constexpr char kStars[] = "stars";  // story -> 1 to 5
constexpr char kIcons[] = "icons";  // icon -> 1 if the user has bought it
constexpr std::size_t kPageSize = 5, kPhoneDigits = 10;

// Uses at(), which throws if a field is missing, so a saved review must have all the fields read
// here.
Review Own(const Json::Object& written, int story) {
    Review review{};
    review.id = kOwnReviewIdOffset + story;
    review.storyId = story;
    review.title = Json::TextOf(written.at("review_title"));
    review.comment = Json::TextOf(written.at("comment"));
    review.date = Json::TextOf(written.at("edit_date"));
    review.rating = written.at("rating_number").to_number<int>();
    review.isSpoiler = written.at("spoil_flag") == 1;
    review.isPrivate = written.at("private_flag") == 1;
    return review;
}

}  // namespace

std::vector<Review> OwnReviews(const Request& request) {
    std::vector<Review> reviews;
    for (const auto& [story, written] : StatePart(request.user, kOwnReviews))
        reviews.push_back(Own(written.as_object(), std::stoi(story)));
    return reviews;
}

Reviewer OwnProfile(const Request& request) {
    Reviewer reviewer{};
    const Json::Object& profile = StatePart(request.user, kProfile);
    reviewer.name = TextIn(profile, "nickname");
    if (reviewer.name.empty()) reviewer.name = "NO NAME";
    reviewer.introduction = TextIn(profile, "introduction");
    const auto& icons = request.catalogue.Read<std::vector<Icon>>("icons");
    const auto icon = std::ranges::find(icons, Json::NumberIn(profile, "profile_image_id"), &Icon::id);
    // An icon that has left the catalogue, or that the user doesn't own, is shown as 0.
    reviewer.iconId = icon != icons.end() && OwnsIcon(request.user, *icon) ? icon->id : 0;
    reviewer.isPrivate = Json::NumberIn(profile, "private_flag") == 1;
    return reviewer;
}

int BirthdayOf(const User& user) { return Json::NumberIn(StatePart(user, kProfile), "birthday"); }

void Rate(Request& request, int story, int stars) {
    const std::string id = std::to_string(story);
    StatePart(request.user, kStars)[id] = stars;
    // The review has its own copy of the rating, which must change too. If there is no review,
    // none is created.
    if (Json::Value* written = StatePart(request.user, kOwnReviews).if_contains(id))
        written->as_object()["rating_number"] = stars;
}

int StarsOf(const Request& request, int story) {
    return Json::NumberIn(StatePart(request.user, kStars), std::to_string(story));
}

Rating RatingOf(const Request& request, const Story& story) {
    const int stars = StarsOf(request, story.id);
    if (stars == 0) return {story.ratingCount, story.ratingAverage};
    // With 4 ratings that average 4.0 and 5 stars from the user, this gives 5 ratings and (16 + 5)
    // / 5 = 4.2.
    const int count = story.ratingCount + 1;
    return {count, (story.ratingAverage * story.ratingCount + stars) / count};
}

int LikesOf(const Request& request, const Review& review) {
    return review.likes + (IsMarked(request.user, kLikedReviews, review.id) ? 1 : 0);
}

// Rejects a few insults, and numbers as long as phone numbers, which may be personal data.
TextFault CheckReviewText(const std::string& title, const std::string& comment) {
    if (title.empty() || comment.empty()) return kEmpty;
    // The line break keeps the end of the title and the start of the comment from forming a word
    // or a long number together.
    const std::string text = title + "\n" + comment;
    for (const char* word : {"馬鹿", "バカ", "死ね"})
        if (text.find(word) != text.npos) return kBadWords;
    std::size_t digits = 0;
    for (const char letter : text) {
        // Hyphens neither count nor end a number, so 12-3456-7890 has ten digits and is rejected
        // at the last one. Other characters start the count again.
        if (letter == '-') continue;
        digits = letter >= '0' && letter <= '9' ? digits + 1 : 0;
        if (digits >= kPhoneDigits) return kPersonal;
    }
    return kNoFault;
}

bool OwnsIcon(const User& user, const Icon& icon) { return !icon.isSold || IsMarked(user, kIcons, icon.id); }

// Registers icons as wares during static initialization. `give` refers to the request, so it must
// run while the request exists, but it has its own copy of the icon's id.
static const WareProvider icons([](Request& request, int item) -> std::optional<Ware> {
    const auto& icons = request.catalogue.Read<std::vector<Icon>>("icons");
    const auto icon = std::ranges::find(icons, item, &Icon::ItemId);
    if (icon == icons.end()) return std::nullopt;
    return Ware{
        .name = icon->name,
        .price = Icon::kPrice,
        .isOwned = OwnsIcon(request.user, *icon),
        .give = [&request, id = icon->id] { StatePart(request.user, kIcons)[std::to_string(id)] = 1; }};
});

Json::Array PageOf(const Json::Array& records, int page) {
    Json::Array shown;
    // Page 2 starts at index 5. Pages below 1 are treated as page 1, and a page after the end is
    // empty.
    const std::size_t start = (static_cast<std::size_t>(std::max(1, page)) - 1) * kPageSize;
    for (std::size_t i = start; i < start + kPageSize && i < records.size(); ++i) shown.push_back(records[i]);
    return shown;
}

// Rounds up: 11 records give 15 / 5 = 3 pages, and no records give 0.
std::size_t PageCount(const Json::Array& records) { return (records.size() + kPageSize - 1) / kPageSize; }

}  // namespace Sample
