// Popup for a purchased set of login bonuses: today's rewards, and how many days remain until the next
// rewards. Presents::ShowPurchasedBonuses opens it.

#include "bonuses/login/present_card.h"
#include "bonuses/login/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shared/rewards/login_bonus_records.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/widgets/fill.h"

namespace {

using Kind = LoginBonusSetItemDto::Kind;

constexpr float kCompleteFooterHeight = -87;  // the footer's y position if there is no next reward
constexpr Color kHeartHeader{1, 195 / 255.0f, 50 / 255.0f, 1};

// Joins the texts for the items of one kind, in the sale's order. A result that isn't empty gets
// one more line break, which parts it from the next kind in ShowPopup; a kind without texts
// returns an empty string and leaves no gap.
std::string LinesOf(const LoginBonusSalesDto& sale, Kind kind) {
    std::string lines;
    for (const LoginBonusSetItemDto& item : sale.items) {
        if (item.itemType != kind) continue;
        // The text for a complete set takes only the count, while the other two take the item's
        // loginCount first and then the count. The format is chosen at run time, so the compiler
        // can't check it: a changed text must keep to these arguments.
        const auto add = [&](const char* daily, const char* total, const char* complete, int count) {
            if (count < 1) return;
            lines += kind == Kind::Complete ? fmt::format(fmt::runtime(complete), count)
                                            : fmt::format(fmt::runtime(kind == Kind::Login ? daily : total),
                                                          item.loginCount, count);
        };
        using namespace Message;
        // With addPoint 10 and addHeart 0, only the text for points is added, because `add`
        // ignores counts below 1.
        add(LoginBonusSetNormalLoginGetPoint, LoginBonusSetTotalLoginGetPoint,
            LoginBonusSetCompleteLoginGetPoint, item.addPoint);
        add(LoginBonusSetNormalLoginGetHeart, LoginBonusSetTotalLoginGetHeart,
            LoginBonusSetCompleteLoginGetHeart, item.addHeart);
    }
    return lines.empty() ? lines : lines + "\n";
}

// The total bonus goes first: with 3 for it and 10 for the complete bonus, the text names 3.
// Counts of 0 or less mean no countdown.
std::string NextReward(const LoginBonusSalesDto& sale) {
    if (sale.countDownTotalBonus > 0)
        return fmt::format(Message::LoginBonusSetCountDownTotalBonus, sale.countDownTotalBonus);
    if (sale.countDownCompleteBonus > 0)
        return fmt::format(Message::LoginBonusSetCountDownCompleteBonus, sale.countDownCompleteBonus);
    return "";
}

class LoginBonusSetPopup : public Component {
public:
    void ShowPopup(const LoginBonusSalesDto& sale) {
        SetText(Host(), "ContentHeader/Label", Message::LoginBonusSet);
        SetText(Host(), "TermLabel", fmt::format(Message::LoginBonusSetTerm, sale.startDate, sale.endDate));
        SetText(Host(), "Label",
                LinesOf(sale, Kind::Login) + LinesOf(sale, Kind::Total) + LinesOf(sale, Kind::Complete) +
                    Message::LoginBonusSetGet);
        SetText(Host(), "NextLabel", NextReward(sale));
        SetText(Host(), "FooterLabel", Message::LoginBonusSetTommorowLogin);
        // LinesOf is never asked for other kinds, so their hearts mustn't change the header
        // either. The range includes Total only while its value lies between the other two.
        const auto hasKind = [](const auto& item) {
            return item.itemType >= Kind::Login && item.itemType <= Kind::Complete;
        };
        const bool hasHeart = std::ranges::any_of(
            sale.items, [&](const auto& item) { return hasKind(item) && item.addHeart > 0; });
        const Object& header = *Host().Child("ContentHeader");
        header.Child("Icon")->Get<Sprite>()->SetPictureName(hasHeart ? "heart" : "coin");
        if (hasHeart) {
            header.Get<Sprite>()->SetColor(kHeartHeader);
            // White is hard to read on yellow.
            header.Child("Label")->Get<Label>()->SetColor(CairnConfig::COLOR_NAVY);
        }
        // Must run after the labels are filled, since it hides the next reward and replaces the
        // footer's text. If there are several such items, the last one's loginCount stays.
        for (const LoginBonusSetItemDto& item : sale.items) {
            if (item.itemType != Kind::Complete) continue;
            SetShown(Host(), "NextLabel", false);
            SetText(Host(), "FooterLabel", fmt::format(Message::LoginBonusSetCompleteLogin, item.loginCount));
            Object& footer = *Host().Child("FooterLabel");
            footer.SetPosition(footer.Position().x, kCompleteFooterHeight);
        }
    }
};

const auto type = ComponentType<LoginBonusSetPopup>("LoginBonusSetPopup");

}  // namespace

// The popup has to be open before it can be filled. `closed` goes to the popup manager; ShowSale
// waits for it before it opens the next set.
void LoginBonuses::ShowPurchasedSet(const LoginBonusSalesDto& sale, std::function<void()> closed) {
    CommonPopupManager::ShowPopup<LoginBonusSetPopup>(CairnConfig::POPUP_LOGIN_BONUS_SET, std::move(closed))
        ->ShowPopup(sale);
}
