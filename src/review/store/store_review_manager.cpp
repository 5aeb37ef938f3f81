/*
 * Asks the reader to rate the app in the store, and counts finished stories to find the moment for
 * it. CheckReviewStoryEnd() only counts and answers; the question itself is left to
 * RequestReview(). Both first ask checkStoreReview(), so neither does anything more once Rate()
 * has set its flag.
 */
#include "review/store/store_review_manager.h"

#include "core/device/open_url_bridge.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "review/texts.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/master/function_dao.h"

using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::SetData;

namespace {

constexpr int FONT_SIZE = 14;  // small, because the long text must fit a landscape screen

void Rate() {
    OpenURLBridge::OpenURL(CairnConfig::STORE_URL.Get());
    // Set as soon as the store is opened, since nothing here learns whether a rating was given.
    SetData(PrefsDataKey::STORE_REVIEWED_FLAG, "1");
    CommonPopupManager::ClosePopup();
}

}  // namespace

Task<> StoreReviewManager::RequestReview() {
    if (!checkStoreReview()) co_return;
    const CloseSignal closing;
    const MessagePopup::Format buttons(Message::StoreReviewPopupWriteReview, Rate, Message::Cancel,
                                       CommonPopupManager::ClosePopup, MessagePopup::DelayedButton::Left);
    CommonPopupManager::ShowSmallPopupMessage(Message::StoreReviewPopup, closing.AsCallback(), FONT_SIZE,
                                              buttons);
    // Keeps the caller waiting until the popup has closed, whichever button was tapped.
    co_await closing.Wait();
}

bool StoreReviewManager::checkStoreReview() {
    const FunctionDao& functions = FunctionDao::Singleton();
    return functions.isEnableStoreReview() && functions.isEnableStoreReviewFinishRead() &&
           GetData(PrefsDataKey::STORE_REVIEWED_FLAG).empty();
}

bool StoreReviewManager::CheckReviewStoryEnd(int gStoryId) {
    if (!checkStoreReview()) return false;
    const std::string key = fmt::format(PrefsDataKey::STORE_REVIEW_STORY_COUNT, gStoryId);
    // A missing entry is an empty text, which atoi() reads as 0, so the first time counts as 1.
    // With "9" stored, the count reaches 10, the entry is deleted, and the next time is 1 again.
    const int count = std::atoi(GetData(key).c_str()) + 1;
    if (count >= COUNT_STORY_END)
        Tacet::TcPermanentData::Delete(key);
    else
        SetData(key, std::to_string(count));
    return count >= COUNT_STORY_END;
}
