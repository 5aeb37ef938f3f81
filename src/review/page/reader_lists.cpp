/*
 * Fills the tables of a reader's page: written comments, liked comments and favourite stories.
 * Both comment lists go through ShowPage and AddReview, the favourites through AddBestStory; each
 * call clears its table, makes rows from the panel's templates and lays them out at the end. In a
 * row, ReviewEntry::Show runs first and the story's heading is written over it, so that order
 * matters.
 */
#include "review/page/reader_lists.h"

#include <boost/algorithm/string/join.hpp>

#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "review/list/review_entry.h"
#include "review/texts.h"
#include "shared/story/story_row.h"
#include "shell/texts/escape_tags.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "shell/widgets/pager.h"

namespace {

constexpr int kRanks = 3;
constexpr char kReviews[] = "ReviewContainer", kLiked[] = "LikeContainer", kBest[] = "BestStoryContainer";

void Clear(const Object& table) {
    // Removes placeholder rows as well as comments. The pager is spared because it is reused and
    // the popup has subscribed to it.
    for (Object* child : table.Children())
        if (!child->Get<Pager>()) child->DestroyNow();
}

Object& Add(const Object& panel, const char* base, Object& table, int place) {
    Object& entry = *panel.Child(base)->Get<Template>()->Make(&table);
    // The padding keeps text order and place order the same, so 00002 comes before 00010.
    entry.SetName(fmt::format("{:05}", place));
    return entry;
}

// Returns the labels that tell the writer why other readers can't see the comment at once.
std::string MarksOf(int privateFlag, int spoilFlag, int reportStatus) {
    // A private comment that is also a spoiler gets both labels, joined by "・"; without a mark the
    // result is empty.
    std::vector<std::string> marks;
    if (privateFlag == 1) marks.emplace_back(Message::StoryReviewUserPagePrivateMark);
    if (spoilFlag == 1) marks.emplace_back(Message::Spoil);
    if (reportStatus == StoryReviewListDao::REPORT_STATUS_JUDGE)
        marks.emplace_back(Message::StoryReviewUserPageJudgeMark);
    return boost::join(marks, "・");
}

void ShowHeading(const Object& info, const ListedStory& story, const std::string& note,
                 const std::function<void(int gstoryId)>& open) {
    // Needs a story that the catalogue has; the callers check this first.
    SetText(info, "Name", story.story->name);
    SetText(info, "Title", story.title->name);
    SetText(info, "Sender", note);
    info.Child("Icon")->GetOrAdd<LazyLoadTexture>()->SetUrl(story.story->ImgUrl());
    // Copies the callback and the ID, since the ListedStory and the ReaderLists may be gone when
    // the icon is tapped.
    info.Child("Icon")->Get<Button>()->tap.Set([open, id = story.story->gstoryId] { open(id); });
}

void FollowSize(ReviewEntry& entry, Object& table) {
    // When an entry grows, the rows below it have to move, or it would overlap them.
    entry.resized.Add(&entry, [rows = table.Get<Table>()] { rows->Reposition(); });
}

void ShowBestReview(ReviewEntry& entry, StoryReviewListDto review, bool isOwn) {
    // A title alone counts as a comment; the replacement text appears when both are empty. Its
    // alignment and colour needn't be reset, because rows are made anew on each refill.
    if (review.reviewTitle.empty() && review.comment.empty()) {
        review.comment = Message::StoryReviewUserPageBestNoReview;
        Label& comment = *entry.Host().Child("Blocks/ReviewComment")->Get<Label>();
        comment.SetAlign(Align::Center);
        comment.SetColor(*Color::Parse("6d6a80"));
    }
    entry.Show(std::move(review), {.isOwn = isOwn, .hasButtons = false});
}

// Shows the rating by all readers, not this reader's own rating.
void ShowAverage(const Object& info, const MGstoryDto& story) {
    // The stars are filled as a fraction of 5, so an average of 4 gives 0.8.
    info.Child("Stars/Filled")->Get<Sprite>()->SetFill(static_cast<float>(story.ratingAverage) / 5);
    SetText(info, "ReviewCount", fmt::format("({})", story.ratingCount));
    for (const char* part : {"LikeIcon", "LikeCount"}) SetShown(info, part, false);
}

}  // namespace

void ReaderLists::ShowReviews(const std::vector<StoryReviewUserPageReviewDto>& reviews, int page,
                              int maxPage) const {
    ShowPage(kReviews, reviews, Message::StoryReviewUserPageReviewNoSet, page, maxPage);
}

void ReaderLists::ShowLiked(const std::vector<StoryReviewUserPageReviewDto>& reviews, int page,
                            int maxPage) const {
    ShowPage(kLiked, reviews, Message::StoryReviewUserPageLikeNoSet, page, maxPage);
}

void ReaderLists::ShowPage(const char* name, const std::vector<StoryReviewUserPageReviewDto>& reviews,
                           const char* noneText, int page, int maxPage) const {
    Object& table = *panel.Child(name);
    Clear(table);
    // Places start at 1. A skipped story leaves a gap in the names, which doesn't change their
    // order.
    for (std::size_t i = 0; i < reviews.size(); ++i) AddReview(table, reviews[i], i + 1);
    if (reviews.empty()) SetText(Add(panel, "NoSetBase", table, 0), "Label", noneText);
    SetShown(table, "Z_Pager", !reviews.empty());
    // The current page stays within the range even if the maximum is lower: page 4 with a maximum
    // of 3 gives 4.
    table.Child("Z_Pager")->Get<Pager>()->Show(page, std::max(page, maxPage));
    table.Get<Table>()->Reposition();
}

// Skips comments on stories that the catalogue no longer has.
void ReaderLists::AddReview(Object& table, const StoryReviewUserPageReviewDto& review,
                            std::size_t index) const {
    const ListedStory story(review.mGstoryId);
    if (!story) return;
    // The user's own page also lists liked comments, which needn't be the user's own, so isSelf
    // alone doesn't decide; the table's name does too.
    const bool isOwn = isSelf && table.Name() == kReviews, isLiked = table.Name() == kLiked;
    ReviewEntry& entry = *Add(panel, "ReviewBase", table, static_cast<int>(index)).Get<ReviewEntry>();
    entry.Show(review.ToListEntry(), {.isOwn = isOwn, .hasButtons = !isOwn});
    FollowSize(entry, table);
    const std::string sender =
        isLiked ? Message::StoryReviewUserPagePoster + EscapeTags(review.nickname) : "";
    const std::string marks = MarksOf(review.privateFlag, review.spoilFlag, review.reportStatus);
    const Object& info = *entry.Host().Child("Blocks/Info");
    const bool isRejected = review.reportStatus == StoryReviewListDao::REPORT_STATUS_REJECT;
    // The note holds marks for the user's own comments and the writer's name for liked ones. A
    // rejected comment of the user's own gets no marks, because the sender is empty in that list.
    ShowHeading(info, story, isOwn && !isRejected ? marks : sender, openStory);
    for (const char* part : {"Stars", "LikeIcon", "LikeCount"}) SetShown(info, part, !isRejected);
}

void ReaderLists::ShowBestStories(const StoryReviewUserPageDao& reader) const {
    Object& table = *panel.Child(kBest);
    Clear(table);
    // Without favourites, the user's own page gets a single row that covers the three places.
    // Otherwise each rank gets a row, empty or filled.
    if (isSelf && reader.bestStoryList.empty()) {
        const Object& none = Add(panel, "BestStoryNoSet", table, 0);
        for (const char* rank : {"1st/Label", "2nd/Label", "3rd/Label"})
            SetText(none, rank, Message::StoryReviewUserPageNoSet);
    } else {
        for (int rank = 1; rank <= kRanks; ++rank) AddBestStory(table, reader.GetBestStoryDto(rank), rank);
    }
    table.Get<Table>()->Reposition();
}

void ReaderLists::AddBestStory(Object& table, const StoryReviewUserPageBestStoryDto* best, int rank) const {
    // A missing favourite becomes ID 0, so it takes the same branch as a story that the catalogue
    // no longer has.
    const ListedStory story(best ? best->mGstoryId : 0);
    if (!story) {
        SetText(Add(panel, "RankNoSet", table, rank), "Badge/Label", std::to_string(rank));
        return;
    }
    ReviewEntry& entry = *Add(panel, "BestStoryBase", table, rank).Get<ReviewEntry>();
    ShowBestReview(entry, best->ToListEntry(), isSelf);
    FollowSize(entry, table);
    const Object& info = *entry.Host().Child("Blocks/Info");
    const std::string marks = MarksOf(best->privateFlag, best->spoilFlag, best->reportStatus);
    // Marks concern the writer, so on another reader's page the note is empty.
    ShowHeading(info, story, isSelf ? marks : "", openStory);
    // Must follow ShowBestReview, so that the average is what remains in the stars.
    ShowAverage(info, *story.story);
    SetShown(info, "Badge", true);
    SetText(info, "Badge/Label", std::to_string(rank));
}
