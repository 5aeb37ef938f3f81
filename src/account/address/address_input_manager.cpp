#include "account/address/address_input_manager.h"

#include "account/address/texts.h"
#include "shell/calls/spend.h"
#include "shell/web/web_pages.h"
#include "shell/web/web_view_popup.h"
#include "shell/widgets/fill.h"

Task<EnteredAddress> AddressInputManager::ShowForm(FORM_PAGE page, int num, int deliveryItemId) {
    const Choice<EnteredAddress> address;
    WebViewPopup& form = WebPages::Open(
        fmt::format(CairnConfig::WEBVIEW_PRIVACY_INFO, static_cast<int>(page), deliveryItemId, num),
        address.Note());
    form.address = address;
    SetText(form.Host(), "Loading", Message::PrivacyInfoLoading);
    form.LeaveClosingToPage();
    return address.Wait();
}

Task<EnteredAddress> AddressInputManager::AskBeforePurchase(int deliveryItemId) {
    if (deliveryItemId < 1) co_return Json::Object();
    EnteredAddress address = co_await ShowForm(FORM_PAGE::FIRST, 0, deliveryItemId);
    if (address) (*address)["id"] = deliveryItemId;
    co_return address;
}

Task<bool> AddressInputManager::Using(Json::Object address) {
    if (address.empty()) co_return true;
    const Payment sent = co_await CommonWebRequest::Spend(CairnConfig::API_ADDRESS_INPUT, std::move(address));
    co_return sent.hasCounted;
}

Task<bool> AddressInputManager::Edit(FORM_PAGE page, int num, int deliveryItemId) {
    const EnteredAddress address = co_await ShowForm(page, num, deliveryItemId);
    if (!address) co_return false;
    const bool isDeleted = page == FORM_PAGE::DELETE;
    Json::Object fields = isDeleted ? Json::Object() : *address;
    fields["id"] = deliveryItemId;
    fields["num"] = num;
    fields[isDeleted ? "isDelete" : "isUpdate"] = 1;
    co_await Using(std::move(fields));
    co_return true;  // the server may have it, even when its answer was lost
}
