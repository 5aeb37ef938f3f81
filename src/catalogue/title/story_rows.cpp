// The rows of TitleStoryTab: their contents, and the actions for taps.

#include "catalogue/title/title_story_tab.h"
#include "interfaces/storydetail.h"
#include "platform/scene/layout.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/user/reader_events.h"

// Leaves out a story that should have buttons but has nothing to offer: it isn't a web story,
// isn't bought, and has neither a price nor a free chapter.
bool TitleStoryTab::IsListed(const MGstoryDto& story) {
    return !HasRowButtons(story) || story.storyType == MGstoryDao::TYPE_WEB ||
           User().isGstoryPurchase(story.gstoryId) || story.exchangePoint > 0 || story.freeChapterId != 0;
}

// `index` is the place in gstoryDtoList_, not the number of the row: a story that is left out
// makes no row, and the later ones keep their index. A seriesNumber of 0 hides the number.
void TitleStoryTab::CreateStory(int index, int seriesNumber) {
    const ListedStory story(gstoryDtoList_[static_cast<std::size_t>(index)]->gstoryId);
    if (!story || !IsListed(*story.story)) return;
    Object& row = *Host().Child("StoryBase")->Get<Template>()->Make(&List());
    row.SetName(RowName(index));
    FillRow(row, story);
    SetShown(row, "Number", seriesNumber > 0);
    SetText(row, "Number/Label", std::to_string(seriesNumber));
    ShowButtons(row, index);
    // Fills only the buttons again when a story is added, since they depend on what the reader
    // owns.
    readerEvents->storyAdded.Add(&row, [this, &row, index] { ShowButtons(row, index); });
    row.Get<Button>()->tap.Add([this, index] { OnTapStory(index); });
}

void TitleStoryTab::FillRow(Object& row, const ListedStory& listed) const {
    const MGstoryDto& story = *listed.story;
    FillTexts(row, story);
    LoadPictures(row, listed);
    SetText(row, "CaptionLabel", story.HasChoiceSale() ? Message::SwoonpickSaleText : "");
    // A prologue follows the setting of the tab. Other stories keep the state that the rating has
    // at this point, except web stories, which show none. This must therefore stay after the calls
    // that fill the row.
    const bool isRated = story.storyType == MGstoryDao::TYPE_PROLOGUE
                             ? kind_.showsPrologueRatings
                             : row.Child("Rating")->IsShown() && story.storyType != MGstoryDao::TYPE_WEB;
    SetShown(row, "Rating", isRated);
    SetShown(row, "RatingCount", isRated);
}

RowButtons TitleStoryTab::ButtonsOf(const MGstoryDto& story) const {
    RowButtons buttons = RowButtonsInMixedList(story, User());
    // In a tab without time sales, the earlier price is cleared unless the story itself has a
    // saleBeforeExchangePoint of 1 or more. There may be no exchange button at all, hence the
    // first test.
    if (buttons.exchangeButton && !kind_.showsTimeSales && story.saleBeforeExchangePoint < 1)
        buttons.exchangeButton->priceBefore = 0;
    return buttons;
}

void TitleStoryTab::ShowButtons(Object& row, int index) {
    const MGstoryDto& story = *gstoryDtoList_[static_cast<std::size_t>(index)];
    // The action keeps the story's id, so it doesn't depend on the list when it runs.
    FillButtons(row, ButtonsOf(story),
                [this, id = story.gstoryId](const StoryAction& action) { Start(RunAction(action, id)); });
}

void TitleStoryTab::OnTapStory(int index) {
    // The callback may run after the tab is gone. The Ref then tests false and nothing is
    // refreshed.
    StoryDetail::Show(gstoryDtoList_[static_cast<std::size_t>(index)]->gstoryId, kind_.route,
                      [self = Ref<TitleStoryTab>(this)] {
                          if (self) self->ShowGstory();
                      });
}

// Takes the action by value, because the task can outlive the reference that the button passes.
Task<> TitleStoryTab::RunAction(StoryAction action, int gstoryId) {
    co_await StoryDetail::RunAction(std::move(action),
                                    {.gstoryId = gstoryId, .route = kind_.route, .reopensStory = true});
}
