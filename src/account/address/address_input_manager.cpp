#include "account/address/address_input_manager.h"

#include "account/address/texts.h"
#include "core/storage/session_data.h"
#include "doors/account.h"
#include "shell/calls/spend.h"
#include "shell/popups/closing.h"
#include "shell/web/address_fields.h"
#include "shell/web/web_pages.h"
#include "shell/web/web_view_popup.h"
#include "shell/widgets/fill.h"

using namespace SessionDataKey;

namespace {

void Forget() {
    SessionData::Delete(FINISH_INPUT_FLAG, PRIVACY_INFO_NUM);
    for (const auto& [name, key] : AddressFields::kTexts) SessionData::Delete(key);
}

// What the reader has left out is null.
Json::Object Entered() {
    Json::Object fields;
    for (const auto& [name, key] : AddressFields::kTexts) {
        const auto text = SessionData::Get<std::string>(key);
        fields[name] = text.empty() ? Json::Value() : Json::Value(text);
    }
    return fields;
}

Task<bool> Post(Json::Object fields) {
    Forget();
    const Payment sent = co_await CommonWebRequest::Spend(CairnConfig::API_ADDRESS_INPUT, std::move(fields));
    co_return sent.hasCounted;
}

}  // namespace

Task<bool> AddressInputManager::ShowForm(FORM_PAGE page, int num, int deliveryItemId) {
    Forget();
    const Closing closing;
    const std::string address =
        fmt::format(CairnConfig::WEBVIEW_PRIVACY_INFO, static_cast<int>(page), deliveryItemId, num);
    WebViewPopup& form = WebPages::Open(address, closing.Note());
    SetText(form.Host(), "Loading", Message::PrivacyInfoLoading);
    form.LeaveClosingToPage();
    co_await closing.Wait();
    co_return SessionData::Take(FINISH_INPUT_FLAG);
}

Task<bool> AddressInputManager::AskBeforePurchase(int deliveryItemId) {
    if (deliveryItemId < 1) co_return true;
    const bool isFinished = co_await ShowForm(FORM_PAGE::FIRST, 0, deliveryItemId);
    co_return isFinished;
}

Task<> AddressInputManager::Using(int deliveryItemId) {
    if (deliveryItemId > 0) co_await Register(deliveryItemId);
}

Task<bool> AddressInputManager::Register(int deliveryItemId) {
    Json::Object fields = Entered();
    fields["id"] = deliveryItemId;
    fields["num"] = SessionData::Get<int>(PRIVACY_INFO_NUM);
    return Post(std::move(fields));
}

Task<bool> AddressInputManager::Edit(FORM_PAGE page, int num, int deliveryItemId) {
    const bool isFinished = co_await ShowForm(page, num, deliveryItemId);
    if (!isFinished) co_return false;
    const bool isDeleted = page == FORM_PAGE::DELETE;
    Json::Object fields = isDeleted ? Json::Object() : Entered();
    fields["id"] = deliveryItemId;
    fields["num"] = num;
    fields[isDeleted ? "isDelete" : "isUpdate"] = 1;
    co_await Post(std::move(fields));
    co_return true;  // the server may have it, even when its answer was lost
}
