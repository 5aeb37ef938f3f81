#include "account/address/address_input_manager.h"

#include "core/storage/session_data.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/closing.h"
#include "shell/web/address_fields.h"
#include "shell/web/web_pages.h"

using enum SessionDataKey;

Task<bool> AddressInputManager::ShowForm(FORM_PAGE page, int num, int deliveryItemId) {
    SessionData::Delete(FINISH_INPUT_FLAG);
    const Closing closing;
    const std::string address =
        fmt::format(CairnConfig::WEBVIEW_PRIVACY_INFO, static_cast<int>(page), deliveryItemId, num);
    const bool isOpen = WebPages::Open(address, closing.Note());
    if (isOpen) co_await closing.Wait();
    const bool isFinished = SessionData::Get<bool>(FINISH_INPUT_FLAG);
    SessionData::Delete(FINISH_INPUT_FLAG);
    co_return isFinished;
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
    Json::Object fields{{"id", deliveryItemId}, {"num", SessionData::Get<int>(PRIVACY_INFO_NUM)}};
    for (const auto& [name, key] : AddressFields::kTexts) fields[name] = SessionData::Get<std::string>(key);
    const Json::Tree reply = co_await CommonWebRequest::Api(CairnConfig::API_ADDRESS_INPUT, fields);
    co_return reply != nullptr;
}
