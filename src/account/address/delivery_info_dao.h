// Items that the reader gets by post, and the reader's addresses. Don't store or log this data.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

// One of the reader's postal addresses.
struct PrivacyInfoDto : Json::Record {
    int num = Needed("num");  // number in the reader's list of addresses
    std::string lastName = Needed("last_name"), firstName = Needed("first_name");
    std::string phoneNumber = Needed("phone_number"), email = Needed("email");
    std::string zipcode = Needed("zipcode");
    std::string address1 = Needed("address1"), address2 = Needed("address2"), address3 = Needed("address3");
};

struct DeliveryInfoDto : Json::Record {
    int deliveryItemId = Needed("m_delivery_item_id");
    int num = Needed("num");  // number of the address that it is sent to
    std::string name = Needed("name");
    std::string status = Needed("status");  // state of the delivery, as a text for the reader
    std::string inputLimitDate = Needed("input_limit_date");  // until then, the reader can change the address
    std::string orderDate = Needed("order_date");             // may be empty
    std::string lastName = Needed("last_name"), firstName = Needed("first_name");
    std::string zipcode = Needed("zipcode");
    std::string address1 = Needed("address1"), address2 = Needed("address2"), address3 = Needed("address3");

    bool HasAddress() const { return !address1.empty(); }
    bool CanChangeAddress() const;
};

struct DeliveryInfoDao {
    static constexpr int NEWEST_ITEMS_PAGE = 0;

    // Loads a page of ten items from the server; the first page is 1. Returns nothing if the call failed; the
    // reader has been told.
    static Task<std::optional<DeliveryInfoDao>> Using(int page);

    std::vector<PrivacyInfoDto> privacyInfoList;
    std::vector<DeliveryInfoDto> deliveryInfoList;
    int historyCount = 0;  // number of items on all pages
};
