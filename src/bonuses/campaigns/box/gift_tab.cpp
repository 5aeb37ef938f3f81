/*
 * Shows the reader's gifts as rows, each with its own button to receive it. Loading the list,
 * receiving one gift and receiving all of them take the same path: ReceiveGifts sends the IDs, an
 * answer replaces `gifts_`, and SetGiftList builds the rows again from it. The IDs that later taps
 * send come from that same list.
 */
#include "bonuses/campaigns/box/gift_tab.h"

#include "bonuses/campaigns/texts.h"
#include "bonuses/gifts/box/gift_get_popup.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

namespace {

void TellWhy(const char* message) {
    constexpr int kFontSize = 20;
    CommonPopupManager::ShowSmallPopupMessage(message, {}, kFontSize);
}

}  // namespace

void GiftTab::GetGiftBoxPopupList() { StartOnce(ReceiveGifts({})); }

void GiftTab::OnTapReceiveAll() {
    std::vector<int> ids;
    for (const GiftDto& gift : gifts_) ids.push_back(gift.uStockId);
    // Without gifts nothing is sent, because an empty list of IDs would only load the list again.
    if (!ids.empty()) StartOnce(ReceiveGifts(std::move(ids)));
}

Task<> GiftTab::ReceiveGifts(std::vector<int> stockIds) {
    const std::optional<GiftDao> answer = co_await GiftDao::Using(std::move(stockIds));
    // Without an answer `gifts_` keeps its previous entries, but the rows are still rebuilt from
    // them and `onListed` still runs.
    if (answer) {
        gifts_ = answer->giftBoxPopupList;
        ShowAcquiredMessagePopup(*answer);
    }
    SetGiftList();
}

void GiftTab::ShowAcquiredMessagePopup(const GiftDao& answer) const {
    using enum GiftDao::ReturnStatus;
    if (answer.giftsAcquiredStatus == ACQUIRED_SUCCESS)
        GiftGetPopup::Open(answer.acquiredPointsCount, answer.acquiredHeartsCount);
    if (answer.giftsAcquiredStatus == NOT_ACQUIRED_AMOUNT_LIMIT)
        TellWhy(Message::NotAcquiredAmountLimitMessage);
    if (answer.giftsAcquiredStatus == NOT_ACQUIRED_EXCEED_TIME_LIMIT)
        TellWhy(Message::NotAcquiredExceedTimeLimitMessage);
}

void GiftTab::Clear() const {
    // The template must survive, because CreateGiftButton makes the next rows from it.
    for (Object* row : Host().Child("Table")->Children())
        if (!row->Get<Template>()) row->DestroyNow();
}

void GiftTab::SetGiftList() {
    Clear();
    for (const GiftDto& gift : gifts_) CreateGiftButton(gift);
    Host().Child("Table")->Get<Table>()->Reposition();
    Get<ScrollView>()->ResetPosition();
    if (onListed) onListed(gifts_.size());
}

void GiftTab::CreateGiftButton(const GiftDto& gift) {
    Object& row = *Host().First<Template>()->Make();
    row.SetName(std::to_string(gift.uStockId));
    SetText(row, "SendLabel", gift.sendInfo);
    SetText(row, "ItemLabel", gift.itemName);
    SetText(row, "LimitLabel", fmt::format(Message::GiftGetLimitLabel, gift.receiveEndDate));
    FadeInPicture(*row.Child("Icon"), gift.IconFilePath());
    // The ID is copied into the callback, since `gift` refers to an element of `gifts_`, which the
    // next answer replaces.
    row.Child("GetButton")->Get<Button>()->tap.Add([this, id = gift.uStockId] {
        StartOnce(ReceiveGifts({id}));
    });
}

static const auto type = ComponentType<GiftTab>("GiftTab");
