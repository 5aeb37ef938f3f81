// Popup with the latest items that were sent to the reader by post, and the reader's addresses, which they
// can change here.

#include "account/address/address_input_manager.h"
#include "account/address/delivery_info_dao.h"
#include "account/address/mailed_item.h"
#include "account/address/texts.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"

namespace {

// Everything on show comes from ShowPopupTesseraAdress(), which loads the newest page and rebuilds
// both lists. It runs when the popup is created, after an edit here, and after the list of all
// items closes. The popup keeps no copy of the data, so a change becomes visible through the next
// load.
class TesseraAdressPopup : public Component {
public:
    // The loaded page can hold more items than this; ShowItems() leaves out the rest.
    static constexpr std::size_t ITEM_DISPLAY_NUMBER = 2;

    // Opens the list of all items that were sent by post.
    void OnTapSeeMore() {
        using namespace PopupLayoutManager;
        // Updates this popup afterwards, because the reader can also change addresses in the list.
        const auto reload = [self = Ref<TesseraAdressPopup>(this)] {
            // This popup may be gone by the time the list closes, so the callback holds a Ref and
            // checks it instead of using a bare pointer.
            if (self) self->Start(self->ShowPopupTesseraAdress());
        };
        CommonPopupManager::ShowPopup("Prefabs/Popup/TesseraItemContainer", reload, LAYOUT_TYPE::headerA,
                                      SIZE_TYPE::verticalLarge);
    }

protected:
    void OnCreate() override {
        list_ = Host().Child("ScrollPanel/List");
        Start(ShowPopupTesseraAdress());
    }

private:
    using Page = AddressInputManager::FORM_PAGE;

    Task<> ShowPopupTesseraAdress() {
        const auto answer = co_await DeliveryInfoDao::Using(DeliveryInfoDao::NEWEST_ITEMS_PAGE);
        // After a failed load both lists are empty, so old rows disappear and the notices for
        // empty lists show.
        const DeliveryInfoDao info = answer.value_or(DeliveryInfoDao());
        ShowItems(info.deliveryInfoList);
        ShowAddresses(info.privacyInfoList);
        // The count covers all pages, not just the loaded one. With 2 items everything is visible
        // already and the button stays hidden; with 3 it appears.
        SetShown(*list_, "SeeMore", info.historyCount > static_cast<int>(ITEM_DISPLAY_NUMBER));
        // The tables inside have been arranged by ShowItems() and ShowAddresses(). The outer one
        // comes after them because it depends on their final contents.
        list_->Get<Table>()->Reposition();
        list_->Nearest<ScrollView>()->ResetPosition();
        list_->Nearest<Panel>()->SetAlpha(1);
    }

    void ShowItems(const std::vector<DeliveryInfoDto>& items) {
        const Object& rows = *list_->Child("Items");
        // Removes the rows of the previous load; without this, a reload after an edit would add
        // the same items again.
        rows.DestroyChildren();
        // The smaller number wins: one item gives one row, five items give two.
        for (std::size_t i = 0; i < std::min(items.size(), ITEM_DISPLAY_NUMBER); ++i) {
            const DeliveryInfoDto& item = items[i];
            Object& row = *Host().Child("ScrollPanel/ItemBase")->Get<Template>()->Make(list_->Child("Items"));
            row.SetName(std::to_string(i + 1));
            // Copies both numbers, because `item` belongs to the reply that
            // ShowPopupTesseraAdress() holds, and that is gone when the reader taps.
            ShowMailedItem(row, item, [this, num = item.num, id = item.deliveryItemId] {
                Start(EditAddress(Page::UPDATE, num, id));
            });
            // Replaces the text that ShowMailedItem() has just written, which would end after the
            // label. So this has to come after that call.
            if (item.orderDate.empty())
                SetText(row, "PurchasedDate",
                        fmt::format(Message::TesseraPurcasedDate, Message::TesseraPurcasedDateUnknown));
            // Either the warning or the address shows, not both.
            SetShown(row, "AdressUnsetCaution", !item.HasAddress());
            SetShown(row, "DeliveryAdressDetail", item.HasAddress());
        }
        SetShown(*list_, "ItemNone", items.empty());
        rows.Get<Table>()->Reposition();
    }

    void ShowAddresses(const std::vector<PrivacyInfoDto>& addresses) {
        const Object& rows = *list_->Child("Adresses");
        rows.DestroyChildren();
        for (const PrivacyInfoDto& address : addresses) {
            Object& row =
                *Host().Child("ScrollPanel/AdressBase")->Get<Template>()->Make(list_->Child("Adresses"));
            row.SetName(std::to_string(rows.ChildCount()));
            SetText(row, "AdressNumber", fmt::format(Message::TesseraEachAdressTitle, address.num));
            SetText(row, "UserName", fmt::format("{} {}", address.lastName, address.firstName));
            SetText(row, "PostCode", address.zipcode);
            SetText(row, "DeliveryAdressDetail", address.address1 + address.address2 + address.address3);
            SetText(row, "PhoneNumber", fmt::format(Message::TesseraPhoneNumber, address.phoneNumber));
            SetText(row, "EmailAdress", address.email);
            // This helper is used within the loop pass and may capture by reference. The tap
            // handler inside it lives longer, so it copies the page and the address number.
            const auto edit = [&](const char* button, Page page) {
                row.Child(button)->Get<Button>()->tap.Add(
                    [this, page, num = address.num] { Start(EditAddress(page, num, 0)); });
            };
            // Both buttons lead to EditAddress() with item 0, because the change concerns the
            // address itself and not the delivery of an item.
            edit("LeftButton", Page::UPDATE);
            edit("RightButton", Page::DELETE);
        }
        SetShown(*list_, "AdressNone", addresses.empty());
        rows.Get<Table>()->Reposition();
    }

    Task<> EditAddress(Page page, int num, int deliveryItemId) {
        const bool isEdited = co_await AddressInputManager::EditAddress(page, num, deliveryItemId);
        // True can also mean that the server's reply was lost. Loading again shows what the server
        // really has. If the reader has left the form, nothing needs an update.
        if (isEdited) co_await ShowPopupTesseraAdress();
    }

    Ref<Object> list_;
};

const auto type = ComponentType<TesseraAdressPopup>("TesseraAdressPopup")
                      .Method("OnTapSeeMore", &TesseraAdressPopup::OnTapSeeMore);

}  // namespace
