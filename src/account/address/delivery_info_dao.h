// What the server knows of the reader's post: what was sent or will be, and where to. It stands in no file
// and in no log.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

// An address of the reader's.
struct PrivacyInfoDto : Json::Record {
    int num = Needed("num");
    std::string lastName = Needed("last_name"), firstName = Needed("first_name");  // the family name first
    std::string phoneNumber = Needed("phone_number"), email = Needed("email");
    std::string zipcode = Needed("zipcode");
    std::string address1 = Needed("address1"), address2 = Needed("address2"), address3 = Needed("address3");
};

// Something that the reader has got, and that goes to them by post.
struct DeliveryInfoDto : Json::Record {
    int deliveryItemId = Needed("m_delivery_item_id");
    int num = Needed("num");  // of the address
    std::string name = Needed("name");
    std::string status = Needed("status");                    // as it is shown
    std::string inputLimitDate = Needed("input_limit_date");  // until then the address can be changed
    std::string orderDate = Needed("order_date");             // may be empty
    std::string lastName = Needed("last_name"), firstName = Needed("first_name");
    std::string zipcode = Needed("zipcode");
    // Without the first one, nobody has entered an address.
    std::string address1 = Needed("address1"), address2 = Needed("address2"), address3 = Needed("address3");

    bool HasAddress() const { return !address1.empty(); }
    bool CanBeChanged() const;
};

struct DeliveryInfoDao {
    static constexpr int SUMMARY = 0;  // instead of a page: the newest items

    // Pages count from 1 and have ten items. Nothing when the call fails; the reader knows then.
    static Task<std::optional<DeliveryInfoDao>> Using(int page);

    std::vector<PrivacyInfoDto> privacyInfoList;
    std::vector<DeliveryInfoDto> deliveryInfoList;
    int historyCount = 0;  // items on all pages
};
