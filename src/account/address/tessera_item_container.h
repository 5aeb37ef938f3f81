// All that was sent to the reader by post, page by page.
#pragma once

#include "account/address/delivery_info_dao.h"
#include "platform/ui/ui.h"

class TesseraItemContainer : public Component {
public:
    static constexpr int PAGE_MAX = 10;  // items on a page

    void OnTapPager(int page);

protected:
    void OnCreate() override;

private:
    Task<> StartTask(int page);
    void SetLayout(const DeliveryInfoDao& info);
    Task<> EditAddress(int num, int deliveryItemId);

    Ref<Object> list_;
    int nowPage_ = 1;
    bool isRoll_ = false;  // a page is on its way
};
