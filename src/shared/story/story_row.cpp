/*
 * Fills a story's row from catalogue data and from the buttons that were chosen for the reader.
 * ListedStory looks up the story and its title, FillTexts and LoadPictures show them, and
 * FillButtons connects each shown button to the caller's `onTap`. Widths depend on the texts, so
 * texts are set before anything is measured or placed.
 */
#include "shared/story/story_row.h"

#include "platform/ui/fit_text.h"
#include "shared/story/can_be_rated.h"
#include "shell/texts/message.h"
#include "shell/widgets/badge.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"

namespace {

// All sizes are in units.
constexpr float kNameWidth = 280, kNoteWidth = 328;
constexpr float kBandPlace = 29;  // from the end of the name to the middle of the "new" band
// The margins are for both sides of the text together.
constexpr float kButtonsRight = 218, kButtonGap = 8, kButtonMargins = 24;
constexpr float kWidestButton = 162;  // so that two buttons fit next to the picture

// Makes a button as wide as its text, with its right edge at `right`. Returns the right edge for the next
// button.
float PlaceButton(Object& button, float right) {
    auto* widget = button.Get<Widget>();
    // Read before the width is changed below, because it is the lower limit for the new width. It
    // must not exceed kWidestButton, or std::clamp has no valid range.
    const float least = widget->Size().x;
    widget->SetWidth(kWidestButton);  // to measure the text
    const float text = button.Child("Label")->Get<Label>()->TextSize().x;
    const float width = std::clamp(text + kButtonMargins, least, kWidestButton);
    widget->SetWidth(width);
    // The position is the button's middle. A text of 100 with a smaller least width gives 124, so
    // with `right` at 218 the middle is at 156 and the next button ends at 86.
    button.SetPosition(right - width / 2, button.Position().y);
    return right - width - kButtonGap;
}

// Shows either the plain label or the sale's three texts. A price of 100 before and 80 now gives a
// discount of 20.
void FillSale(const Object& button, const RowButton& offer) {
    const bool isSale = offer.priceBefore > 0;
    SetShown(button, "Label", !isSale);
    SetShown(button, "SaleObject", isSale);
    const Object& sale = *button.Child("SaleObject");
    SetText(sale, "BeforePointLabel", fmt::format(Message::ExchangePointText, offer.priceBefore));
    SetText(sale, "AfterPointLabel", fmt::format(Message::SaleAfterPoint, offer.price));
    SetText(sale, "DiscountLabel", fmt::format(Message::SaleDiscountPoint, offer.priceBefore - offer.price));
}

// Works from right to left: the exchange button's width decides where the read button ends.
void PlaceButtons(const Object& row) {
    const float next = PlaceButton(*row.Child("ExchangeButton"), kButtonsRight);
    PlaceButton(*row.Child("ReadButton"), next);
}

}  // namespace

void ShowRowNote(const Object& row, const std::string& text) {
    ShowBadge(row, "DisplayLabel", text, kNoteWidth);
}

void FillTexts(const Object& row, const MGstoryDto& story) {
    ShowRowNote(row, story.detail);

    Label& name = *row.Child("Story")->Get<Label>();
    name.SetText(story.name);
    FitText(name, kNameWidth);
    Object& band = *row.Child("NewBand");
    band.SetShown(story.newStoryFlag);
    // Uses the name's width after FitText, so this has to stay below the two calls that set and
    // fit the name.
    band.SetPosition(name.Host().Position().x + name.Size().x + kBandPlace, band.Position().y);
    ShowRating(row, story);
}

void ShowRating(const Object& row, const MGstoryDto& story) {
    SetShown(row, "Rating", CanBeRated(story.storyType));
    SetShown(row, "RatingCount", CanBeRated(story.storyType));
    // The fill is a share of the five stars: an average of 3.5 gives 0.7.
    row.Child("Rating/Filled")->Get<Sprite>()->SetFill(static_cast<float>(story.ratingAverage) / 5);
    SetText(row, "RatingCount", fmt::format(Message::ReviewCount, story.ratingCount));
}

ListedStory::ListedStory(Json::Shared<MGstoryDto> known) : story(std::move(known)) {
    // Without a story there is no title id to look up. `title` then stays null and the object
    // converts to false.
    if (story) title = MasterDao::MTitleDao()->GetDto(story->titleId);
}

ListedStory::ListedStory(int gstoryId) : ListedStory(MasterDao::MGstoryDao()->GetDto(gstoryId)) {}

ListedStory ListedStory::IncludingHidden(int gstoryId) {
    return ListedStory(MasterDao::MGstoryDao()->GetAnyDto(gstoryId));
}

// Reads both the story and the title, so call it only with a ListedStory that converts to true.
void LoadPictures(const Object& row, const ListedStory& story) {
    ShowJacket(*row.Child("Jacket"), story.story->ImgUrl(), story.title->ImgUrl(), story.title->bgColor1);
}

void FillButtons(Object& row, const RowButtons& buttons, const OnRowTap& onTap) {
    const bool hasExchange = buttons.exchangeButton.has_value();
    const auto set = [&](const char* name, const std::optional<RowButton>& button, bool isShown) {
        Object& object = *row.Child(name);
        object.SetShown(isShown);
        // A hidden button may have no value, so it must not be read after this point.
        if (!isShown) return;
        SetText(object, "Label", button->label);
        // The action and `onTap` are copied into the handler, because a tap can come long after
        // `buttons` and the caller's function are gone.
        object.Get<Button>()->tap.Set([onTap, action = button->action] { onTap(action); });
    };
    // If the read button is the only one, it gets the main button's look.
    set("ReadButton", buttons.readButton, buttons.readButton && hasExchange);
    set("ReadAloneButton", buttons.readButton, buttons.readButton && !hasExchange);
    set("ExchangeButton", buttons.exchangeButton, hasExchange);
    // Comes after the labels are set, since PlaceButton measures them. Without an exchange button
    // there is nothing to line up.
    if (hasExchange) {
        FillSale(*row.Child("ExchangeButton"), *buttons.exchangeButton);
        PlaceButtons(row);
    }
    SetText(row, "Remaining", buttons.waitOrSaleText);
}
