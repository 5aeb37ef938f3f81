/*
 * Draws one comment as a card and handles taps on it. Show stores the comment and its options,
 * then fills the writer, the likes and the text from that copy. Taps change the copy or the labels
 * and redraw just the part concerned. Whenever the visible text blocks change, FitHeight measures
 * the card again and fires resized, so that listeners can react to the new height. A like changes
 * the copy only after the server call has gone through.
 */
#include "review/list/review_entry.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/content_bounds.h"
#include "review/texts.h"
#include "shell/calls/spend.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/master/master_dao.h"

namespace {

constexpr float kMargin = 14;   // layout units between the card's edges and its contents
constexpr float kIconGap = 14;  // layout units between the heart's centre and the text

}  // namespace

void ReviewEntry::Show(StoryReviewListDto review, DisplayOptions options) {
    review_ = std::move(review);
    options_ = options;
    // ShowText comes last because it ends by measuring the card, which needs the other parts to be
    // filled.
    ShowWriter();
    ShowLikes();
    ShowText();
}

void ReviewEntry::ShowWriter() {
    const Object& info = *Host().Child("Blocks/Info");
    SetText(info, "Name", review_.nickname);
    SetText(info, "Date", review_.editDate);
    // The cast avoids an integer division: 4 stars give a fill of 0.8 instead of 0.
    info.Child("Stars/Filled")->Get<Sprite>()->SetFill(static_cast<float>(review_.ratingNumber) / 5);
    const std::string icon = MasterDao::MProfileImageDao()->GetProfileImage(review_.imageId);
    if (!icon.empty()) info.Child("Icon")->GetOrAdd<LazyLoadTexture>()->SetUrl(icon);
}

void ReviewEntry::ShowText() {
    const Object& blocks = *Host().Child("Blocks");
    SetText(blocks, "ReviewTitle", review_.reviewTitle);
    Label& comment = *blocks.Child("ReviewComment")->Get<Label>();
    comment.SetText(review_.comment);
    comment.SetMaxLines(maxLines);
    // Has to be asked after the text and the line limit are set, as the answer depends on both.
    const bool isLong = comment.IsTruncated();
    const bool isReported = review_.reportFlag == 1;
    SetText(blocks, "Buttons/Report/Label",
            isReported ? Message::StoryReviewReported : Message::StoryReviewReport);
    blocks.Child("Buttons/Report")->Get<Button>()->SetEnabled(!isReported);

    // One state wins, in the order rejected, judged, spoiler, readable. Another reader's comment
    // that is being judged and has a spoiler thus shows only "Judge". On the user's own comment,
    // judging and spoilers hide nothing, but a rejection still does.
    const bool isRejected = review_.reportStatus == StoryReviewListDao::REPORT_STATUS_REJECT;
    const bool isJudged = !options_.isOwn && review_.reportStatus == StoryReviewListDao::REPORT_STATUS_JUDGE;
    const bool isSpoiler = !options_.isOwn && review_.spoilFlag == 1;
    const bool isReadable = !isRejected && !isJudged && !isSpoiler;
    SetShown(blocks, "Reject", isRejected);
    SetShown(blocks, "Judge", !isRejected && isJudged);
    SetShown(blocks, "Spoil", !isRejected && !isJudged && isSpoiler);
    SetShown(blocks, "ReviewTitle", isReadable && !review_.reviewTitle.empty());
    SetShown(blocks, "ReviewComment", isReadable);
    SetShown(blocks, "Buttons", isReadable && options_.hasButtons);
    SetShown(blocks, "Next", isReadable && isLong);
    SetShown(blocks, "PickUpBatch", isReadable && review_.pickupFlag == 1);
    FitHeight();
}

// Reposition comes first, so that the bounds reflect the blocks now shown. Contents 200 units high
// give a card of 200 + 2 * 14 = 228. Without any bounds the height stays as it was, but resized
// still fires.
void ReviewEntry::FitHeight() {
    Table& blocks = *Host().Child("Blocks")->Get<Table>();
    blocks.Reposition();
    if (const auto bounds = ContentBounds(blocks.Host(), blocks.Host()))
        Get<Widget>()->SetHeight(bounds->height + 2 * kMargin);
    resized.Fire();
}

// The expansion isn't stored, so a later ShowText applies maxLines again.
void ReviewEntry::OnTapNext() {
    Host().Child("Blocks/ReviewComment")->Get<Label>()->SetMaxLines(0);
    SetShown(Host(), "Blocks/Next", false);
    FitHeight();
}

// Clears the flag in this card's copy only, which makes ShowText treat the comment as readable;
// nothing is sent to the server.
void ReviewEntry::OnTapSpoil() {
    review_.spoilFlag = 0;
    ShowText();
}

void ReviewEntry::ShowLikes() {
    const Object& info = *Host().Child("Blocks/Info");
    SetText(info, "LikeCount", fmt::format("{} {}", Message::Like, review_.likeCount));
    const Label& count = *info.Child("LikeCount")->Get<Label>();
    Object& heart = *info.Child("LikeIcon");
    // Keeps the heart left of the number however wide it gets, so the text must be set first. With
    // the label at x = 300 and a text 60 wide, the heart moves to 300 - 60 - 14 = 226.
    heart.SetPosition(count.Host().Position().x - count.TextSize().x - kIconGap, heart.Position().y);

    const Object& like = *Host().Child("Blocks/Buttons/Like");
    const Color color = review_.likeFlag == 1 ? CairnConfig::COLOR_PINK : CairnConfig::COLOR_GRAY;
    like.Get<Widget>()->SetColor(color);
    for (const char* part : {"Label", "Icon"}) like.Child(part)->Get<Widget>()->SetColor(color);
}

void ReviewEntry::OnTapLike() {
    // Sets the flag and tests its old value in one step, so further taps are ignored until
    // ApplyLike clears it.
    if (std::exchange(isSendingLike_, true)) return;
    // Runs on the scene, so that the call isn't cancelled if another tab hides the comment.
    CommonSceneManager::StartOnScene(SendLike(this, review_.reviewId));
}

// The same call adds a like or removes it.
Task<> ReviewEntry::SendLike(Ref<ReviewEntry> entry, int reviewId) {
    const Payment given = co_await CommonWebRequest::Spend(CairnConfig::API_REVIEW_LIKE,
                                                           {{"u_story_review_id", reviewId}}, {}, false);
    // The card may be gone after the wait, hence the test. The ID was passed by value, so the call
    // itself doesn't need the card.
    if (entry) entry->ApplyLike(given.wentThrough);
}

void ReviewEntry::ApplyLike(bool isDone) {
    // Cleared before the result is tested, so that the reader can try again after a failed call.
    isSendingLike_ = false;
    if (!isDone) return;
    // The flag flips first, and the count follows its new value: 0 and 7 become 1 and 8, and the
    // next tap restores them. The lower bound keeps a count of 0 from becoming -1.
    review_.likeFlag = review_.likeFlag == 1 ? 0 : 1;
    review_.likeCount = std::max(0, review_.likeCount + (review_.likeFlag == 1 ? 1 : -1));
    ShowLikes();
}

// Registered names can differ from the members: "lines" sets maxLines.
static const auto type = ComponentType<ReviewEntry>("ReviewEntry")
                             .Field("lines", &ReviewEntry::maxLines)
                             .Method("OnTapNext", &ReviewEntry::OnTapNext)
                             .Method("OnTapSpoil", &ReviewEntry::OnTapSpoil)
                             .Method("OnTapLike", &ReviewEntry::OnTapLike)
                             .Method("OnTapReport", &ReviewEntry::OnTapReport);
