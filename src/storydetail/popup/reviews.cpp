/*
 * Shows the readers' reviews of a story and lets the reader rank the story among the favourites.
 * SetReview rebuilds the list from the loaded details and copies the stored rank to
 * bestStoryRank_, which the icon and the panel of ranks display. SelectBest changes that rank on
 * the screen at once and leaves the new choice in pendingRank_, from where SetBestStoryTask sends
 * it. A single task does the sending, so requests go out one after another.
 */
#include "interfaces/review.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/story/can_be_rated.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/texts/escape_tags.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "shell/widgets/sns_share.h"
#include "state/master/function_dao.h"
#include "storydetail/popup/story_detail_popup.h"
#include "storydetail/texts.h"

namespace {

constexpr int REVIEW_DISPLAY_NUMBER = 2;  // if there are more reviews than this, a link opens all of them
// Lines left for the comment itself. The title takes one more line, hence the + 1 where the limit
// is used.
constexpr int REVIEW_DEFAULT_LINE = 5;
constexpr float kNextHeight = 28;  // units; height of the button that shows the rest of a long comment

// Whether the story has a list of comments. Hidden stories have one, too, although their rating isn't shown.
bool HasList(int storyType) { return CanBeRated(storyType) || storyType == MGstoryDao::TYPE_CAPITALIZATION; }

// The text that replaces a comment, such as one with spoilers; null if the comment is shown.
const char* CoverOf(const StoryReviewListDto& review) {
    using namespace StoryReviewListDao;
    // The report status is tested before the spoiler flag, so a rejected review with spoilFlag 1
    // shows the message about the rejection.
    if (review.reportStatus == REPORT_STATUS_REJECT) return Message::StoryReviewUserPageRejectMessage;
    if (review.reportStatus == REPORT_STATUS_JUDGE) return Message::StoryReviewJudgeMessage;
    return review.spoilFlag == 1 ? Message::StoryReviewSpoilMessage : nullptr;
}

void FillReview(const Object& entry, const StoryReviewListDto& review) {
    SetText(entry, "Name", review.nickname);
    SetText(entry, "LikeCount", fmt::format("{} {}", Message::Like, review.likeCount));
    SetText(entry, "Date", review.editDate);
    // Without the cast this would be an integer division: a rating of 4 fills 0.8 of the stars,
    // not 0.
    entry.Child("Stars/Filled")->Get<Sprite>()->SetFill(static_cast<float>(review.ratingNumber) / 5);
    const std::string icon = MasterDao::MProfileImageDao()->GetProfileImage(review.imageId);
    // Without a picture, the icon that the template brings along stays.
    if (!icon.empty()) entry.Child("Icon")->GetOrAdd<LazyLoadTexture>()->SetUrl(icon);
    const char* cover = CoverOf(review);
    Label& text = *entry.Child("ReviewComment")->Get<Label>();
    // Title and comment are written by readers, so they are escaped; otherwise their own tags
    // could act as markup, as the [b] added here does.
    text.SetText(
        cover ? cover
              : fmt::format("[b]{}[/b]\n{}", EscapeTags(review.reviewTitle), EscapeTags(review.comment)));
    // Count the lines before the limit leaves some out.
    const bool isLong = !cover && text.LineCount() > REVIEW_DEFAULT_LINE + 1;
    // With a title of one line, 5 lines of comment make 6 and fit; 6 lines make 7, so one is cut
    // off and the Next button appears. A cover text never gets that button.
    text.SetMaxLines(REVIEW_DEFAULT_LINE + 1);
    // Positions below the entry's top are negative, so subtracting y adds the label's distance
    // from the top. A label at y = -40 that is 60 high ends at 100: Next goes to -100, and the
    // entry is 100 high, or 128 with the button. The size must be read after the line limit is
    // set.
    const float bottom = text.Size().y - text.Host().Position().y;
    entry.Child("Next")->SetPosition(0, -bottom);
    SetShown(entry, "Next", isLong);
    entry.Get<Widget>()->SetHeight(bottom + (isLong ? kNextHeight : 0));
}

}  // namespace

// Shows the reviews, and the story's rank among the reader's favourites.
void StoryDetailPopup::SetReview() {
    const bool isOn = FunctionDao::Singleton().isEnableReview();
    Object& tab = Section("ReviewTab");
    Object& table = *tab.Child("ReviewTable");
    table.DestroyChildren();
    const auto& reviews = Detail().reviewList;
    tab.SetShown(isOn && !reviews.empty() && mGstoryDto->storyType != MGstoryDao::TYPE_WEB);
    SetText(tab, "ReviewLabel", fmt::format(Message::ReviewNumber, Detail().reviewTotalNumber));
    SetShown(tab, "ReviewLabel/ReviewSeeMore", Detail().reviewTotalNumber > REVIEW_DISPLAY_NUMBER);
    for (const StoryReviewListDto& review : reviews) {
        const Object& entry = *tab.Child("ReviewBase")->Get<Template>()->Make(&table);
        FillReview(entry, review);
        // The entry has just been made, so each rebuild gives it one handler. The button opens the
        // full list of reviews, not this review alone.
        entry.Child("Next")->Get<Button>()->tap.Add([this] { OnTapReview(); });
    }
    table.Get<Table>()->Reposition();
    tab.Get<Table>()->Reposition();
    SetText(Section("ReviewButton"), "Label", fmt::format(Message::CheckReview, Detail().reviewTotalNumber));
    // Unlike the tab above, this button doesn't depend on reviewList, so it is also there for a
    // story without reviews.
    Section("ReviewButton").SetShown(isOn && HasList(mGstoryDto->storyType));

    SetShown(Section("ButtonArea"), "BestStoryButton", isOn);
    Section("ButtonArea").SetShown(mGstoryDto->storyType != MGstoryDao::TYPE_WEB);
    bestStoryRank_ = Detail().bestStoryRank;
    ChangeBestStoryIcon();
}

void StoryDetailPopup::OnTapReview() {
    Review::ShowList(gstoryId);
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_BUTTON_TAP, EventLogDao::CurrentScreenName(),
                                     EventName(), "RecommendCommentButton",
                                     fmt::format("|story={}|", gstoryId)));
}

void StoryDetailPopup::ChangeBestStoryIcon() {
    const Object& button = *Section("ButtonArea").Child("BestStoryButton");
    // Rank 0 means that the story isn't among the favourites, so there is no number to show.
    SetShown(button, "Icon", bestStoryRank_ != 0);
    SetText(button, "Icon/Label", std::to_string(bestStoryRank_));
}

void StoryDetailPopup::OnTapBestStory() {
    Object& panel = *Sheet().Child("BestPanel");
    panel.SetShown(!panel.IsShown());
    // Rank 0 has an entry of its own, Best0, which is marked when no rank is set.
    for (int rank = 0; rank <= 3; ++rank)
        SetShown(panel, fmt::format("List/Best{}/Chosen", rank), rank == bestStoryRank_);
    if (panel.IsShown()) TweenAlpha::Begin(panel, 0, 1, {.duration = 0.2f});
}

// Closes the panel even if the rank stays the same. pendingRank_ holds one choice, and a newer one
// overwrites it: if the reader picks 1, then 2 and 3 while the request for 1 is running, the
// server gets 1 and then 3.
void StoryDetailPopup::SelectBest(int rank) {
    SetShown(Sheet(), "BestPanel", false);
    if (rank == bestStoryRank_) return;
    pendingRank_ = {gstoryId, rank, std::exchange(bestStoryRank_, rank)};
    ChangeBestStoryIcon();
    // A running task looks at pendingRank_ again after its request, so a second task isn't needed
    // and could overtake the first.
    if (!bestStoryTask_.IsRunning()) bestStoryTask_ = Start(SetBestStoryTask());
}

// Sends the rank that the reader chose. If the request fails, shows the old rank again, unless the reader has
// chosen another one.
Task<> StoryDetailPopup::SetBestStoryTask() {
    while (pendingRank_) {
        // Emptied before the request, so that a value found here afterwards is a newer choice.
        const RankChange now = *std::exchange(pendingRank_, {});
        const Json::Tree data = co_await CommonWebRequest::Api(
            CairnConfig::API_BEST_STORY_REGIST, {{"gstory_id", now.story}, {"rank", now.rank}}, false);
        // Goes back to the loop's test, which sends a newer choice or ends the task. The old rank
        // must not be put back when the popup has moved on, because bestStoryRank_ then belongs to
        // another story.
        if (data || pendingRank_ || now.story != gstoryId) continue;
        bestStoryRank_ = now.previousRank;
        ChangeBestStoryIcon();
    }
}

// GetOrAdd lets repeated taps use the same SNSShare.
void StoryDetailPopup::OnTapShereButton() { GetOrAdd<SNSShare>()->ShareSNS(Detail().gstoryInfo->gstoryName); }
