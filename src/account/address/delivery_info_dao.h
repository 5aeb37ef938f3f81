// Items that the reader gets by post, and the reader's addresses. Don't store or log this data.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

// One of the reader's postal addresses.
struct PrivacyInfoDto : Json::Record {
    int num = Needed("num");  // number in the reader's list of addresses
    std::string lastName = Needed("last_name"), firstName = Needed("first_name");  // family name, given name
    std::string phoneNumber = Needed("phone_number"), email = Needed("email");
    std::string zipcode = Needed("zipcode");
    std::string address1 = Needed("address1"), address2 = Needed("address2"), address3 = Needed("address3");
};

// An item that is sent to the reader by post.
struct DeliveryInfoDto : Json::Record {
    int deliveryItemId = Needed("m_delivery_item_id");
    int num = Needed("num");                // number of the address that it is sent to
    std::string name = Needed("name");      // the item's name
    std::string status = Needed("status");  // state of the delivery, as a text for the reader
    std::string inputLimitDate = Needed("input_limit_date");  // until then, the reader can change the address
    std::string orderDate = Needed("order_date");             // may be empty
    // The recipient's family and given name.
    std::string lastName = Needed("last_name"), firstName = Needed("first_name");
    std::string zipcode = Needed("zipcode");
    // `address1` is empty if the reader hasn't entered an address.
    std::string address1 = Needed("address1"), address2 = Needed("address2"), address3 = Needed("address3");

    bool HasAddress() const { return !address1.empty(); }
    bool CanChangeAddress() const;  // true until `inputLimitDate`
};

// The reader's items and addresses, as the server sends them.
struct DeliveryInfoDao {
    static constexpr int NEWEST_ITEMS_PAGE = 0;  // page number that loads the newest items

    // Loads a page of ten items from the server; the first page is 1. Returns nothing if the call failed; the
    // reader has been told.
    static Task<std::optional<DeliveryInfoDao>> Using(int page);

    std::vector<PrivacyInfoDto> privacyInfoList;    // the reader's addresses
    std::vector<DeliveryInfoDto> deliveryInfoList;  // the items on the page
    int historyCount = 0;                           // number of items on all pages
};
