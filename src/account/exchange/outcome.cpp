/*
 * Turns the status of a passport exchange into the texts for a popup, and reports the purchases
 * behind it.
 */
#include "account/exchange/outcome.h"

#include "account/exchange/texts.h"
#include "core/device/adjust_settings.h"
#include "state/user/user_dao.h"

namespace {

constexpr int kSubscription = 2;  // value of TesseraAdjustDto::itemType for a subscription

// In the order of STATUS, starting at Success, because FindTexts() uses the status minus 1 as the
// index: Partly, which is 2, gets entry 1.
constexpr PassportOutcome::Texts kTexts[] = {
    {Message::ExchangeTesseraItemsAll, "", Message::ExchangeTesseraItemsAllCaution},
    {Message::ExchangeTesseraItemsSome, Message::ExchangeTesseraItemsSomeMessage,
     Message::ExchangeTesseraItemsSomeCaution},
    {Message::ExchangeTesseraItemsFailed, Message::ExchangeTesseraItemsFailedMessage,
     Message::ExchangeTesseraItemsFailedCaution}};

}  // namespace

const PassportOutcome::Texts* PassportOutcome::FindTexts(int status) {
    const bool isKnown =
        status >= static_cast<int>(STATUS::Success) && status <= static_cast<int>(STATUS::Failed);
    // None and numbers outside the enum give null, so they never reach the array.
    return isKnown ? &kTexts[status - 1] : nullptr;
}

void PassportOutcome::ReportPurchases() {
    // Empties the stored list before the first report, so a second call finds nothing to report
    // again.
    for (const TesseraAdjustDto& purchase : std::exchange(EditUser().tesseraAdList, {})) {
        if (purchase.itemType == kSubscription) continue;
        AdjustSettings::AdjustPurchaseSend(purchase.token, purchase.price);
        AdjustSettings::TrackEventPurchase();
    }
}
