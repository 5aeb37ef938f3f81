/*
 * Shows once what a passport exchange has brought. OnStart() reads the result from the user data,
 * picks the texts by its status, reports the purchases and fills the currency and item lists. Then
 * it clears the result, because the labels hold all that the popup needs from there on. With a
 * status that has no texts, the popup closes without showing or reporting anything.
 */
#include "account/exchange/outcome.h"
#include "account/exchange/texts.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

constexpr Color kTint{240 / 255.0f, 240 / 255.0f, 240 / 255.0f, 1};  // for every second row

// Popup that shows what the reader has received for purchases with their passport account, with a list of the
// items. Its frame (LAYOUT_TYPE::simpleA) contains the button that closes it.
class TesseraExchangeLargePopup : public Component {
public:
    void OnCloseButton() {
        // Needed for the early exit in OnStart(), which gets here before its own reset.
        EditUser().ResetTesseraPurchaseInfo();
        CommonPopupManager::Close(Host());
    }

protected:
    void OnCreate() override { list_ = Host().Child("ScrollPanel/List"); }
    void OnStart() override;  // not OnCreate(), which runs before the popup has its frame

private:
    void ShowCurrency();
    void ShowItems();

    Ref<Object> list_;
};

void TesseraExchangeLargePopup::OnStart() {
    const int status = User().tesseraExchangeStatus;
    const PassportOutcome::Texts* texts = PassportOutcome::FindTexts(status);
    // Has to come before anything that uses `texts`, which is null here.
    if (!texts) return OnCloseButton();
    Host().Child("Template/Button")->Get<Button>()->tap.Set([this] { OnCloseButton(); });
    PassportOutcome::ReportPurchases();
    using enum PassportOutcome::STATUS;
    const bool isAll = status == static_cast<int>(Success), isNothing = status == static_cast<int>(Failed);
    SetText(*list_, "StatusLabel", texts->status);
    SetText(*list_, "MessageLabel", texts->message);
    SetText(*list_, "InfoLabel", texts->caution);
    // After a full success there is nothing left for the reader to do, so the status and the lists
    // are enough.
    for (const char* part : {"MessageLabel", "InfoLabel"}) SetShown(*list_, part, !isAll);
    // After a failure there is nothing to list. The two calls below still fill these parts, but
    // they stay hidden.
    for (const char* part : {"Currency", "LineTop", "Item", "LineBottom", "CautionLabel"})
        SetShown(*list_, part, !isNothing);
    ShowCurrency();
    ShowItems();
    // Comes after the tables inside have been filled and arranged, and after the parts above have
    // been shown or hidden.
    list_->Get<Table>()->Reposition();
    // Has to stay last, since the methods above read the result from the user data.
    EditUser().ResetTesseraPurchaseInfo();
}

void TesseraExchangeLargePopup::ShowCurrency() {
    const Object& rows = *list_->Child("Currency");
    const int points = User().tesseraExchangePoint, hearts = User().tesseraExchangeHeart;
    SetText(rows, "Point/Count", fmt::format(Message::ExchangePointText, points));
    SetText(rows, "Heart/Count", fmt::format(Message::AddHeartLabel, hearts));
    // A currency with an amount of 0 is left out. With 50 points and no hearts, just the points
    // show; the notice needs both to be 0.
    SetShown(rows, "Point", points != 0);
    SetShown(rows, "Heart", hearts != 0);
    SetShown(rows, "NoCurrency", points == 0 && hearts == 0);
    rows.Get<Table>()->Reposition();
}

void TesseraExchangeLargePopup::ShowItems() {
    Object& rows = *list_->Child("Item");
    SetShown(rows, "NoItem", !User().GetTesseraItemFlag());
    int number = 0;
    for (const TesseraItemDto& item : User().tesseraItemInfoList) {
        Object& row = *Host().Child("ScrollPanel/ItemBase")->Get<Template>()->Make(&rows);
        // The leading zeros keep the names in the order of the list even when compared as text:
        // "010" comes after "009", whereas "10" would come before "9".
        row.SetName(fmt::format("{:03}", ++number));
        SetText(row, "Label", fmt::format(Message::ExchangeTesseraItem, item.itemName));
        SetText(row, "Count", fmt::format(Message::ShopBonusItemAddNumber, item.count));
        // The number has been raised above, so the first, third and fifth rows get the tint.
        if (number % 2 == 1) row.Get<Widget>()->SetColor(kTint);
    }
    rows.Get<Table>()->Reposition();
}

const auto type = ComponentType<TesseraExchangeLargePopup>("TesseraExchangeLargePopup")
                      .Method("OnCloseButton", &TesseraExchangeLargePopup::OnCloseButton);

}  // namespace
