// The cards of login bonus series: for beginners, for readers who return, and for continuous logins.

#include "bonuses/login/present_card.h"
#include "bonuses/login/stamp_card.h"
#include "bonuses/login/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shared/rewards/login_bonus_records.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"

namespace {

// A beginner series of 7 days gets 2 blank cells, and one of 10 days gets none.
constexpr int kBeginnerCells = 9, kContinueCells = 15;  // minimum number of cells

// A count of 0 or less leaves the bare name, so that no "×0" appears in the text of today's
// present.
std::string NameItem(const BeginnerLoginBonusItemDto& item) {
    return item.addItemCount > 0 ? fmt::format("{}×{}", item.name, item.addItemCount) : item.name;
}

StampCard::TodaysPresent GainOf(const BeginnerLoginBonusItemDto& item) {
    StampCard::TodaysPresent gain{.amount = {item.addPoint, item.addHeart},
                                  .text = NameItem(item),
                                  .pictureUrl = item.ImageUrl(),
                                  .givesStory = item.storyFlag == 1};
    // The order of these two lines decides which text stays. With 5 hearts and 10 points, the text
    // ends as "10pt", though `amount` still holds both.
    if (item.addHeart > 0) gain.text = fmt::format("×{}", item.addHeart);
    if (item.addPoint > 0) gain.text = fmt::format("{}pt", item.addPoint);
    return gain;
}

// `caption` returns the text for a day's present.
template <class Series, class Caption>
CurrencyAmount FillSeries(const Object& popup, const Series& series, int cells, Caption caption) {
    auto& card = *popup.Get<StampCard>();
    // A series without items has nothing to show, so its card closes at once. The empty amount
    // tells ShowCard that this card has taken over nothing from the hidden balance.
    if (series.items.empty()) {
        CommonPopupManager::Close(popup);
        return {};
    }
    const auto& info = series.bonusInfo;
    SetText(popup, "TermLabel", fmt::format("{} ~ {}", info.startDate, info.endDate));
    // Points into `series.items`. That is fine because GainOf copies what the animation needs
    // before this function returns.
    const BeginnerLoginBonusItemDto* today = nullptr;
    for (const BeginnerLoginBonusItemDto& item : series.items) {
        card.AddDay({.number = item.getNumber,
                     .background = item.bonusType,
                     .label = fmt::format(Message::LoginBonusDayLabel, item.getNumber),
                     .present = caption(item),
                     .pictureUrl = item.ImageUrl(),
                     .givesStory = item.storyFlag == 1},
                    info.getLoginCount);
        // No item may match: in a series of 7 days with a login count of 8, all seven cells are
        // stamped, `today` stays null, and the card opens without a present.
        if (item.getNumber == info.getLoginCount) today = &item;
    }
    // All cells must exist before StartAnimation, which lays out the grid once and scrolls by the
    // result.
    card.FillWithBlankCells(cells);
    return card.StartAnimation(today ? std::optional(GainOf(*today)) : std::nullopt);
}

// Puts the name into a longer text only if the item gives points or hearts and the name contains
// the matching unit. With addPoint 10, "10pt" is wrapped in the text for points, but a name
// without "pt" isn't. Points are checked before hearts.
std::string NameGain(const ContinueLoginBonusItemDto& item) {
    const std::string& name = item.displayName;
    if (item.addPoint > 0 && name.find("pt") != name.npos)
        return fmt::format(Message::ContinueLoginBonusGetItemPoint, name);
    if (item.addHeart > 0 && name.find("個") != name.npos)
        return fmt::format(Message::ContinueLoginBonusGetItemHeart, name);
    return name;
}

class BeginnerLoginBonusPopup : public Component, public PresentCard<BeginnerLoginBonusDto> {
public:
    CurrencyAmount SetData(const BeginnerLoginBonusDto& series) override {
        const auto caption = [](const auto& item) {
            return fmt::format("{} ×{}", item.name, item.addItemCount);
        };
        return FillSeries(Host(), series, kBeginnerCells, caption);
    }
};

class ComeBackBonusPopup : public Component, public PresentCard<ComeBackBonusDto> {
public:
    CurrencyAmount SetData(const ComeBackBonusDto& series) override {
        const auto caption = [](const auto& item) { return fmt::format("×{}", item.addItemCount); };
        // With a minimum of 0 cells, no blank ones are added, so this card is just as long as its
        // series.
        return FillSeries(Host(), series, 0, caption);
    }
};

class ContinueLoginBonusPopup : public Component, public PresentCard<ContinueLoginBonusDto> {
public:
    CurrencyAmount SetData(const ContinueLoginBonusDto& bonus) override {
        auto& card = *Get<StampCard>();
        // Kept because the reader can tap the button long after SetData has returned. Without a
        // page the button is hidden.
        page_ = bonus.webviewUrl;
        SetText(Host(), "TermLabel", fmt::format(Message::ContinueLoginBonusSetTerm, bonus.text));
        SetShown(Host(), "DetailButton", !page_.empty());
        card.ShowBackground(bonus.ImageUrl(), true);
        std::optional<StampCard::TodaysPresent> gain;
        // These items are numbered by their position, starting with 1, so their order decides the
        // day. With a loginCount of 3, the first two cells are stamped and the third item is
        // today's present.
        for (int number = 0; const ContinueLoginBonusItemDto& item : bonus.items) {
            card.AddDay({.number = ++number,
                         .label = fmt::to_string(number),
                         .present = item.displayName,
                         .pictureUrl = item.ImageUrl()},
                        bonus.loginCount);
            if (number == bonus.loginCount)
                gain = {.amount = {item.addPoint, item.addHeart},
                        .text = NameGain(item),
                        .pictureUrl = item.ImageUrl()};
        }
        // Has to follow the loop, in which AddDay finds today's cell. There is none if loginCount
        // is 0 or greater than the number of items; `gain` is then empty too.
        if (const Object* today = card.TodaysCell()) SetShown(*today, "Next", true);
        card.FillWithBlankCells(kContinueCells);
        return card.StartAnimation(std::move(gain));
    }

    void OnDetailButton() { WebPages::Open(page_); }

private:
    std::string page_;
};

const auto beginner = ComponentType<BeginnerLoginBonusPopup>("BeginnerLoginBonusPopup");
const auto comeBack = ComponentType<ComeBackBonusPopup>("ComeBackBonusPopup");
const auto carryOn = ComponentType<ContinueLoginBonusPopup>("ContinueLoginBonusPopup")
                         .Method("OnDetailButton", &ContinueLoginBonusPopup::OnDetailButton);

}  // namespace
