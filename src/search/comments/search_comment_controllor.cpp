/*
 * Shows readers' reviews as cards, from one of two lists: recommended or new. A choice by tab or
 * menu ends in Choose, which hides the old cards and starts Load. Load waits for SearchCommentDao,
 * then SetComment rebuilds the cards from the list that selectTab_ names, and the scroll view
 * appears again. isFilled_ tells OnEnable whether there is still something to load, and loadTask_
 * holds the current load, so that a new choice can stop it.
 */
#include "search/comments/search_comment_controllor.h"

#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/tween.h"
#include "search/screen/ui_controller.h"
#include "search/texts.h"
#include "shell/calls/event_log_config.h"
#include "shell/texts/message.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/tab_look.h"

namespace SearchTop {
namespace {

constexpr float kGap = 10;  // units below the comment

}  // namespace

void SearchCommentControllor::OnCreate() {
    const bool isRenewed = UIController::IsInRenewedHome();
    tabs->SetShown(!isRenewed);
    sort->Host().SetShown(isRenewed);
    sort->SetItems({Message::SearchTabSortRecommend, Message::SearchTabSortNewer});
    SetShown(sort->Host(), "Arrow", false);  // the texts contain arrows
    // Selected before the handler below is added, so this first choice doesn't reach Choose. It
    // matches the initial value of selectTab_.
    sort->Select(Message::SearchTabSortRecommend);
    sort->changed.Add(this, [this] {
        sort->SelectedText() == Message::SearchTabSortNewer ? OnNewTab() : OnRecommendTab();
    });
    ShowTabs();
}

void SearchCommentControllor::OnEnable() {
    // Loads again if the last load brought no cards or hasn't come to its end.
    if (!isFilled_) loadTask_ = Start(Load());
}

void SearchCommentControllor::Choose(int tab) {
    // Choosing the current tab again keeps its cards and starts no request.
    if (tab == selectTab_) return;
    selectTab_ = tab;
    ShowTabs();
    // Hides the cards of the other tab at once. Load sets the alpha back to 1 when the new ones
    // are in place.
    TweenAlpha::Set(cards->Host().Nearest<ScrollView>()->Host(), 0);
    SearchCommentDao::Reset();
    // An earlier load may still be waiting for its reply. If it went on, it would fill the cards a
    // second time.
    loadTask_.Stop();
    loadTask_ = Start(Load());
}

Task<> SearchCommentControllor::Load() {
    // Stays false while the request runs, so a load that is stopped halfway counts as not done.
    isFilled_ = false;
    co_await SearchCommentDao::Using();
    SetComment();
    TweenAlpha::Set(cards->Host().Nearest<ScrollView>()->Host(), 1);
}

void SearchCommentControllor::ShowTabs() const {
    SetTabActive(*tabs->Child("NewTab"), selectTab_ == SearchCommentDao::TAB_NEW);
    SetTabActive(*tabs->Child("RecommendTab"), selectTab_ == SearchCommentDao::TAB_RECOMMEND);
}

void SearchCommentControllor::SetComment() {
    // The template is a child of the table, too, and has to survive, because AddCard copies it.
    for (Object* card : cards->Host().Children())
        if (!card->Get<Template>()) card->DestroyNow();
    if (selectTab_ == SearchCommentDao::TAB_NEW) {
        for (const auto& each : SearchCommentDao::LatestReviewList())
            AddCard({each.GstoryId, each.StoryReviewId, SearchCommentDao::kLatestReviewGetType,
                     each.StoryTitle, each.StoryIconUrl, each.ReviewTitle, each.ReviewComment, each.EditDate,
                     each.LikeCount, each.RatingNumber});
    } else {
        // Recommended reviews are shown without a date and have their own ReviewGetType, while all
        // new ones share one constant.
        for (const auto& each : SearchCommentDao::RecommendReviewList())
            AddCard({each.GstoryId, each.StoryReviewId, each.ReviewGetType, each.StoryTitle,
                     each.StoryIconUrl, each.ReviewTitle, each.ReviewComment, "", each.LikeCount,
                     each.RatingNumber});
    }
    // The template counts as a child: with three cards there are 4 children, without any there is
    // 1.
    isFilled_ = cards->Host().ChildCount() > 1;
    cards->Reposition();
    cards->Host().Nearest<ScrollView>()->ResetPosition();
}

// Most texts in `card` are references to the caller's data and are used only during this call. The
// handler for the picture therefore copies the three numbers that it needs.
void SearchCommentControllor::AddCard(const Card& card) {
    Object& banner = *cards->Host().First<Template>()->Make(&cards->Host());
    SetText(banner, "StoryTitle", card.storyTitle);
    SetText(banner, "Date", card.date);
    SetText(banner, "LikeCount", fmt::format("{} {}", Message::Like, card.likeCount));
    // A rating of 4 fills 4 / 5 = 0.8 of the stars. Without the cast, the integer division would
    // give 0.
    banner.Child("Rating/Filled")->Get<Sprite>()->SetFill(static_cast<float>(card.ratingNumber) / 5);
    SetText(banner, "ReviewTitle", card.title);
    SetText(banner, "ReviewComment", card.comment);
    SetText(banner, "NextButton/Label", Message::StoryReviewReadNext);
    // Counted before ShowComment limits the lines. A review of four lines is shown whole, one of
    // five is folded.
    const bool isLong = banner.Child("ReviewComment")->Get<Label>()->LineCount() > DEFAULT_COMMENT_LINE;
    ShowComment(banner, !isLong);
    banner.Child("NextButton")->Get<Button>()->tap.Add(this, [this, &banner] {
        ShowComment(banner, true);
        // The card has grown, so the cards after it have to move.
        cards->Reposition();
    });

    const Object& picture = *banner.Child("Picture");
    FadeInPicture(*picture.Child("Texture"), card.iconUrl, picture.Child("Loading"));
    picture.Get<Button>()->tap.Add(
        this, [this, story = card.gstoryId, review = card.storyReviewId, type = card.reviewGetType] {
            ShowPopupStoryDetail(story, review, type);
        });
}

// Shows the whole comment or its first lines, and adapts the card's height.
void SearchCommentControllor::ShowComment(Object& banner, bool isWhole) {
    // The order matters: the label's size is read only after its line limit is set, where 0 means
    // no limit. Positions run downwards into the negative. For a comment at y = -100 that is 60
    // high, `end` is -100 - 60 - 10 = -170. With a button 40 high, the folded card puts it at -170
    // - 20 + 10 = -180 and is 170 + 40 = 210 high; the whole comment needs only 170.
    Label& comment = *banner.Child("ReviewComment")->Get<Label>();
    comment.SetMaxLines(isWhole ? 0 : DEFAULT_COMMENT_LINE);
    Object& next = *banner.Child("NextButton");
    next.SetShown(!isWhole);
    const float end = comment.Host().Position().y - comment.Size().y - kGap;
    const float height = next.Get<Widget>()->Size().y;
    next.SetPosition(next.Position().x, end - height / 2 + kGap);
    banner.Get<Widget>()->SetHeight(-end + (isWhole ? 0 : height));
}

void SearchCommentControllor::ShowPopupStoryDetail(int gstoryId, int storyReviewId, int reviewGetType) {
    StoryDetail::Show(gstoryId, EventLogConfig::ROUTE_SEARCH_COMMENT_CONTROLLER);
    // Runs as a task of its own, so the popup doesn't wait for the history to be sent.
    Start(SearchCommentDao::AddHistory(gstoryId, storyReviewId, reviewGetType));
}

static const auto type = ComponentType<SearchCommentControllor>("SearchTop.SearchCommentControllor")
                             .Field("tabs", &SearchCommentControllor::tabs)
                             .Field("sort", &SearchCommentControllor::sort)
                             .Field("cards", &SearchCommentControllor::cards)
                             .Method("OnNewTab", &SearchCommentControllor::OnNewTab)
                             .Method("OnRecommendTab", &SearchCommentControllor::OnRecommendTab);

}  // namespace SearchTop
