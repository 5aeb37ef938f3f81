/*
 * Builds a card of day cells and plays the giving of today's present. A popup adds its days first,
 * then blank cells if it wants them, and calls StartAnimation last, which lays out the grid, hides
 * today's amount from the balance and starts a task. The task waits, stamps today's cell, shows
 * the present with its effect, and finally releases the amount. AddDay remembers today's cell for
 * the scrolling and the stamp. A tap sets a flag that the waiting loops check in each frame, so
 * skipping shortens the steps but leaves none out.
 */
#include "bonuses/login/stamp_card.h"

#include "bonuses/login/texts.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/fit_text.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/lists/flow.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/header/header_counter.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"

namespace {

constexpr float kUntilCount = 0.75f;      // seconds from the present's text until the balances count up
constexpr float kUntilStoryGuide = 2.5f;  // seconds until the text about the bookshelf appears

constexpr float kLongestGain = 276;  // layout units; maximum width of the present's text

void LoadPicture(Object& place, const std::string& url) {
    if (!url.empty()) place.GetOrAdd<LazyLoadTexture>()->SetUrl(url);
}

}  // namespace

// An index without a child, such as -1, hides them all. AddDay therefore replaces unknown numbers
// before it calls this.
void ShowOnlyChildAt(const Object& parent, int index) {
    for (int i = 0; Object * child : parent.Children()) child->SetShown(i++ == index);
}

// Counts day cells and blank cells alike, which FillWithBlankCells relies on.
Object* StampCard::MakeCell() {
    Object* cell = Host().First<Template>()->Make();
    cell->SetName(fmt::format("StampCell{}", ++cellCount_));
    return cell;
}

void StampCard::ShowBackground(const std::string& url, bool hasTitle) {
    if (url.empty()) return;
    const auto hideTitle = [this, hasTitle](Texture&) {
        if (hasTitle) SetShown(Host(), "Title", false);
    };
    FadeInPicture(*Host().Child("Ground"), url, Host().Child("Sky"), hideTitle);
}

void StampCard::AddDay(const Day& day, int today) {
    Object& cell = *MakeCell();
    const Object& looks = *cell.Child("Looks");
    const bool isKnown = day.background >= 0 && day.background < static_cast<int>(looks.ChildCount());
    ShowOnlyChildAt(looks, isKnown ? day.background : 0);
    SetText(cell, "DayLabel", day.label);
    SetText(cell, "ItemLabel", day.present);
    SetShown(cell, "StoryLabel", day.givesStory);
    // Only earlier days are stamped here. Today's stamp stays hidden until Stamp() plays it.
    SetShown(cell, "Stamp", day.number < today);
    LoadPicture(*cell.Child("Icon"), day.pictureUrl);
    SetShown(cell, "Today", day.number == today);
    if (day.number == today) todaysCell_ = &cell;
}

void StampCard::FillWithBlankCells(int cellCount) {
    while (cellCount_ < cellCount) {
        const Object& cell = *MakeCell();
        // "Blank" is a child of the cell too, so it must be shown after this loop.
        for (Object* child : cell.Children()) child->SetShown(false);
        SetShown(cell, "Blank", true);
    }
}

CurrencyAmount StampCard::StartAnimation(std::optional<TodaysPresent> gain) {
    // Gives the cells their positions, which ScrollToToday reads next.
    Host().First<Grid>()->Reposition();
    if (todaysCell_) ScrollToToday();
    if (!gain) return {};
    const CurrencyAmount amount = gain->amount;
    // Hides the amount before returning it, because ShowCard then ends its own hiding of the same
    // amount. In the other order, the balance could show the present too early.
    hiddenGain_.emplace(amount);
    Start(GiveTodaysPresent(*std::move(gain)));
    return amount;
}

// Scrolls so far that the row before today's is also visible.
void StampCard::ScrollToToday() const {
    // Positions fall towards the bottom. With cells 100 high and today's at -300, the offset is
    // 200; in the first row it would be -100, which becomes 0.
    const float offset = -todaysCell_->Position().y - Host().First<Grid>()->CellSize().y;
    auto* list = Host().First<ScrollView>();
    // std::clamp needs an upper bound that isn't below the lower one, so a negative MaxOffset
    // becomes 0.
    list->MoveTo(std::clamp(offset, 0.0f, std::max(0.0f, list->MaxOffset())));
}

Task<> StampCard::GiveTodaysPresent(TodaysPresent gain) {
    // Runs beside this task, so its time counts from the start and includes `delay`.
    if (gain.givesStory) Start(PointToBookshelf());
    co_await WaitUnlessSkipped(delay);
    if (todaysCell_) co_await Stamp();
    ShowPresent(gain);
    effect_ = gain.effect;
    if (effect_) effect_->SetShown(true);
    // A tap before this point found no effect to end, so it is ended now.
    if (isSkipped_) EndEffect();
    HeaderCounter::ShowForGain(Host(), gain.amount);
    // The daily card's longer animation adds 1.25 seconds, which makes 2 in all.
    co_await WaitUnlessSkipped(kUntilCount + countUpDelay);
    hiddenGain_.reset();
}

Task<> StampCard::Stamp() {
    Object& stamp = *todaysCell_->Child("Stamp");
    stamp.SetShown(true);
    auto* animator = stamp.Get<Animator>();
    animator->Play("Stamp");
    while (animator->IsPlaying() && !isSkipped_) co_await NextFrame{};
    animator->Finish();
}

void StampCard::ShowPresent(const TodaysPresent& gain) const {
    if (gain.text.empty() && gain.pictureUrl.empty()) return;
    const Object& place = *Host().Child("Gain");
    SetShown(Host(), "Gain", true);
    SetText(place, "Row/Label", gain.text);
    FitText(*place.Child("Row/Label")->Get<Label>(), kLongestGain);
    SetShown(place, "Row/Point", gain.amount.points > 0);
    // If the text names only the points, a heart beside it would mislead: 10 points and 2 hearts
    // show "10" with the point icon alone.
    SetShown(place, "Row/Heart", gain.amount.hearts > 0 && !(gain.namesPointsOnly && gain.amount.points > 0));
    SetShown(place, "Row/Icon", !gain.pictureUrl.empty() && gain.amount.points + gain.amount.hearts == 0);
    LoadPicture(*place.Child("Row/Icon"), gain.pictureUrl);
    Object& row = *place.Child("Row");
    // The row must be arranged before it is measured. If its content is then centred at x = 30,
    // the row moves 30 to the left.
    row.Get<Flow>()->Reposition();
    const auto bounds = ContentBounds(row, place);
    if (bounds) row.SetPosition(row.Position().x - bounds->Center().x, row.Position().y);
    place.Get<Animator>()->Play("Show");
}

Task<> StampCard::PointToBookshelf() {
    co_await WaitUnlessSkipped(kUntilStoryGuide);
    SetTextOrHide(*Host().Child("Gain/Above"), "StoryGuide", Message::LoginBonusStoryGuide);
}

// Checks the clock in each frame instead of sleeping for the whole time, so that a tap can end the
// wait early.
Task<> StampCard::WaitUnlessSkipped(float seconds) const {
    for (const double end = Clock::Now() + seconds; Clock::Now() < end && !isSkipped_;) co_await NextFrame{};
}

void StampCard::OnTapResultSkip() {
    isSkipped_ = true;
    EndEffect();
}

void StampCard::EndEffect() const {
    if (!effect_) return;
    for (Animator* animator : effect_->All<Animator>()) animator->Finish();
}

static const auto type = ComponentType<StampCard>("StampCard")
                             .Field("delay", &StampCard::delay)
                             .Method("OnTapResultSkip", &StampCard::OnTapResultSkip);
