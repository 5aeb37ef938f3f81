// What was sent to the reader last, and their addresses, which can be changed here.
#pragma once

#include "account/address/delivery_info_dao.h"
#include "account/address_input_manager.h"
#include "platform/ui/ui.h"

class TesseraAdressPopup : public Component {
public:
    static constexpr std::size_t ITEM_DISPLAY_NUMBER = 2;

    void OnTapSeeMore();  // all that was sent

protected:
    void OnCreate() override;

private:
    using Page = AddressInputManager::FORM_PAGE;

    Task<> ShowPopupTesseraAdress();
    void ShowItems(const std::vector<DeliveryInfoDto>& items);
    void ShowAddresses(const std::vector<PrivacyInfoDto>& addresses);
    Task<> EditAddress(Page page, int num, int deliveryItemId);

    Ref<Object> list_;
};
