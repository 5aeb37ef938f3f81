/*
 * Builds a card for each review whose title is known, and keeps the cards and bookmarks in step
 * with the reader's actions. Fill stores the bookmarks first and then makes the cards, which read
 * them. A tap on a bookmark only sends a request; the cards change when bookmarkChanged arrives,
 * wherever the change was made. Owners connect to two events, to lay out their own tables and to
 * learn which story was opened.
 */
#include "home/blocks/reviews/review_cards.h"

#include "core/net/cairn_config.h"
#include "home/texts.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/story/favorite_update_dao.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/fit_card.h"
#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"
#include "state/user/reader_events.h"

namespace {
constexpr float kMargin = 14;  // units between a card's edge and its contents

// Changes the bookmark on the server. Screens that show it are updated by readerEvents->bookmarkChanged.
Task<> OnFavoriteEvent(int gstoryId, int mark) {
    co_await FavoriteUpdateDao::Using(CairnConfig::API_STORY_FAVORITE, gstoryId, mark);
}
}  // namespace

void ReviewCards::Fill(const std::vector<RecommendReviewListDto>& reviews, const char* route) {
    route_ = route;
    readerEvents->bookmarkChanged.Add(this,
                                      [this](int gstoryId, int mark) { UpdateBookmark(gstoryId, mark); });
    // Must come before the cards are made, because ShowFavorite uses at(), which throws for an
    // unknown story. If a story has several reviews, the flag of the last one counts for all its
    // cards.
    for (const auto& review : reviews) favorites_[review.GstoryId] = review.FavoriteFlag;
    const Template& shape = *Host().Parent()->First<Template>();
    for (const auto& review : reviews) CreateBanner(shape, review);
    Get<Table>()->Reposition();
}

void ReviewCards::CreateBanner(const Template& shape, const RecommendReviewListDto& review) {
    const auto title = MasterDao::MTitleDao()->GetDto(review.TitleId);
    if (!title) return;
    Object& card = *shape.Make(&Host());
    cards_.push_back({&card, review.GstoryId});
    // The card is already in the list, so the names start at "001".
    card.SetName(fmt::format("{:03}", cards_.size()));
    const Object& info = *card.Child("Blocks/Info");
    ShowJacket(*info.Child("Jacket"), review.StoryIconUrl, title->ImgUrl(), title->bgColor1);
    SetText(info, "StoryTitle", review.StoryTitle);
    SetText(info, "LikeCount", fmt::format("{} {}", Message::Like, review.LikeCount));
    // The cast keeps this from being a division of integers. A rating of 4 fills 0.8 of the stars.
    info.Child("Stars/Filled")->Get<Sprite>()->SetFill(static_cast<float>(review.RatingNumber) / 5);
    SetText(info, "Read/Label", Message::HomeRecommendPopupRead);
    SetText(card, "Blocks/ReviewTitle", review.ReviewTitle);
    SetText(card, "Blocks/ReviewComment", review.ReviewComment);
    SetText(card, "Blocks/Next/Label", Message::StoryReviewReadNext);
    ShowFavorite(card, review.GstoryId);
    // The lines are counted before ShowComment sets its limit. With the default of 2, a comment of
    // two lines is shown whole, and one of three is cut and gets the button.
    ShowComment(card, card.Child("Blocks/ReviewComment")->Get<Label>()->LineCount() <= DEFAULT_COMMENT_LINE);

    // The review is copied into the action, because the list it comes from can be cleared or
    // loaded again while the card exists.
    for (const char* place : {"Jacket", "Read"})
        info.Child(place)->Get<Button>()->tap.Add([this, review] { ShowPopupStoryDetail(review); });
    info.Child("FavoriteButton")->Get<Button>()->tap.Add([this, id = review.GstoryId] {
        TaskHandle& marking = bookmarkRequests_[id];
        // There is one handle for each story, so further taps are ignored while its request runs,
        // also on another card of the same story.
        if (marking.IsRunning()) return;
        // Runs on the scene, so that the request continues if this page or popup closes.
        marking = CommonSceneManager::StartOnScene(OnFavoriteEvent(id, favorites_[id]));
    });
    card.Child("Blocks/Next")->Get<Button>()->tap.Add([this, &card] {
        ShowComment(card, true);
        Get<Table>()->Reposition();
        // Sent last, when this table already has its new height, because listeners lay out the
        // tables around it.
        resized.Fire();
    });
}

// A limit of 0 lines means no limit. The card is fitted last, since its height depends on the text
// and on whether the button is shown.
void ReviewCards::ShowComment(Object& card, bool isWhole) {
    card.Child("Blocks/ReviewComment")->Get<Label>()->SetMaxLines(isWhole ? 0 : DEFAULT_COMMENT_LINE);
    SetShown(card, "Blocks/Next", !isWhole);
    FitCard(card, kMargin);
}

float ReviewCards::PositionOf(int gstoryId) const {
    const auto card = std::ranges::find(cards_, gstoryId, &Card::gstoryId);
    // Positions below the top have a negative y, so a card at -320 gives 320. A card that is gone
    // gives 0, like a story without one.
    return card == cards_.end() || !card->object ? 0 : -card->object->Position().y;
}

void ReviewCards::ShowFavorite(const Object& card, int gstoryId) const {
    const bool isMarked = favorites_.at(gstoryId) == 1;
    SetText(card, "Blocks/Info/FavoriteButton/Label",
            isMarked ? Message::RemoveFromCart : Message::AddToCart);
    card.Child("Blocks/Info/FavoriteButton/MarkSprite")
        ->Get<Sprite>()
        ->SetPictureName(isMarked ? "pin_on" : "pin");
}

void ReviewCards::UpdateBookmark(int gstoryId, int mark) {
    // The event also comes for stories that aren't shown here. Without this check, the next line
    // would add them to the map.
    if (!favorites_.contains(gstoryId)) return;
    favorites_[gstoryId] = mark;
    // Goes through all cards, since several can belong to the same story.
    for (const Card& card : cards_)
        if (card.object && card.gstoryId == gstoryId) ShowFavorite(*card.object, gstoryId);
}

void ReviewCards::ShowPopupStoryDetail(const RecommendReviewListDto& review) {
    // Fired before the story's popup opens, so that a listener has stored the id by then.
    opened.Fire(review.GstoryId);
    StoryDetail::Show(review.GstoryId, route_);
    Start(SearchCommentDao::AddHistory(review.GstoryId, review.StoryReviewId, review.ReviewGetType));
}

static const auto type =
    ComponentType<ReviewCards>("ReviewCards").Field("lines", &ReviewCards::DEFAULT_COMMENT_LINE);
