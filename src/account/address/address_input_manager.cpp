#include "account/address/address_input_manager.h"

#include "account/address/texts.h"
#include "core/json/number.h"
#include "platform/at_start.h"
#include "shell/calls/spend.h"
#include "shell/resident/resident_object.h"
#include "shell/web/web_pages.h"
#include "shell/web/web_view_popup.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"
#include "state/user/reader_events.h"
#include "state/user/reader_state.h"
#include "state/user/user_dao.h"

namespace {

// Seconds before each attempt to send an address.
constexpr float kPauses[] = {0, 10, 60, 600};

// An address that the reader has entered for an item that comes with a story. The popup that sells the story
// sends the address to the server. If the popup closes before that has succeeded, SendLeft() does it.
struct Typed {
    Json::Object address;
    Ref<Object> popup;
    TaskHandle sending;
};
ReaderState<std::map<int, Typed>> typed;  // key: ID of the item

bool IsPaid(int item) {
    return std::ranges::any_of(User().purchaseGstoryList.Ids(), [item](int id) {
        const auto story = MasterDao::MGstoryDao()->GetAnyDto(id);
        return story && story->deliveryItemId == item;
    });
}

Task<> SendLeft(int item) {
    for (const float pause : kPauses) {
        co_await Seconds{pause};
        while (typed->contains(item) && typed->at(item).popup) co_await NextFrame{};
        if (!typed->contains(item)) co_return;
        const Json::Object sent = typed->at(item).address;
        const Json::Tree taken =
            co_await CommonWebRequest::AsynchronousAPI(CairnConfig::API_ADDRESS_INPUT, sent);
        const bool isNewest = typed->contains(item) && typed->at(item).address == sent;
        if (!taken || !isNewest) continue;
        typed->erase(item);
        co_return;
    }
}

const AtStart bindings([] {
    readerEvents->storyAdded.Add([] {
        for (auto& [item, each] : *typed)
            if (IsPaid(item) && !each.sending.IsRunning()) each.sending = Resident().Start(SendLeft(item));
    });
});

}  // namespace

Task<PostalAddress> AddressInputManager::ShowForm(FORM_PAGE page, int num, int deliveryItemId) {
    const Choice<PostalAddress> address;
    WebViewPopup& form = WebPages::Open(
        fmt::format(CairnConfig::WEBVIEW_PRIVACY_INFO, static_cast<int>(page), deliveryItemId, num),
        address.AsCallback());
    form.postalAddress = address;
    SetText(form.Host(), "Loading", Message::PrivacyInfoLoading);
    form.HideCloseButton();
    return address.Wait();
}

Task<PostalAddress> AddressInputManager::AskBeforePurchase(int deliveryItemId, Ref<Object> popup) {
    if (deliveryItemId < 1) co_return Json::Object();
    PostalAddress address = co_await ShowForm(FORM_PAGE::FIRST, 0, deliveryItemId);
    if (!address) co_return address;
    (*address)["id"] = deliveryItemId;
    (*typed)[deliveryItemId] = {*address, popup};
    co_return address;
}

Task<bool> AddressInputManager::Using(Json::Object address) {
    if (address.empty()) co_return true;
    const int item = Json::NumberIn(address, "id");
    if (typed->contains(item)) typed->at(item).address = address;  // SendLeft() must send the latest address
    const Payment sent = co_await CommonWebRequest::Spend(CairnConfig::API_ADDRESS_INPUT, std::move(address));
    if (sent) typed->erase(item);
    co_return sent.wentThrough;
}

Task<bool> AddressInputManager::EditAddress(FORM_PAGE page, int num, int deliveryItemId) {
    const PostalAddress address = co_await ShowForm(page, num, deliveryItemId);
    if (!address) co_return false;
    const bool isDeleted = page == FORM_PAGE::DELETE;
    Json::Object fields = isDeleted ? Json::Object() : *address;
    fields["id"] = deliveryItemId;
    fields["num"] = num;
    fields[isDeleted ? "isDelete" : "isUpdate"] = 1;
    co_await Using(std::move(fields));
    co_return true;  // the server may have the change even if its reply was lost
}
