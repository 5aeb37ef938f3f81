// Popup with all items that were sent to the reader by post, page by page.

#include "account/address/address_input_manager.h"
#include "account/address/delivery_info_dao.h"
#include "account/address/mailed_item.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/pager.h"

namespace {

// The first load, a tap on the pager and a finished edit all go through OnTapPager(). StartTask()
// then loads the page, and SetLayout() replaces the rows.
class TesseraItemContainer : public Component {
public:
    // Has to match the number of items that the server puts on a page, since the number of pages
    // is worked out from it.
    static constexpr int PAGE_MAX = 10;  // items on a page

    void OnTapPager(int page) { StartOnce(StartTask(page)); }

protected:
    void OnCreate() override {
        list_ = Host().Child("ScrollPanel/List");
        Host().First<Pager>()->chosen.Add(this, [this](int page) { OnTapPager(page); });
        OnTapPager(nowPage_);
    }

private:
    // If a page fails to load, the previous one stays.
    Task<> StartTask(int page) {
        const auto info = co_await DeliveryInfoDao::Using(page);
        if (!info) co_return;
        // Set only after a successful load. If page 3 fails while page 2 is on show, this stays 2,
        // and a reload after an edit fetches page 2.
        nowPage_ = page;
        SetLayout(*info);
    }

    void SetLayout(const DeliveryInfoDao& info) {
        list_->DestroyChildren();
        const bool hasPages = info.historyCount > 0;
        SetShown(Host(), "PagerBar", hasPages);
        // Without any items the list stays empty and the pager hidden.
        if (!hasPages) return;
        for (const DeliveryInfoDto& item : info.deliveryInfoList) {
            Object& row = *Host().Child("ScrollPanel/ItemBase")->Get<Template>()->Make(list_.Get());
            row.SetName(std::to_string(list_->ChildCount()));
            // The numbers are copied because the reply that `item` belongs to is gone by the time
            // of a tap.
            ShowMailedItem(row, item,
                           [this, num = item.num, id = item.deliveryItemId] { Start(EditAddress(num, id)); });
            // Hides the whole line if the date is unknown, where the smaller popup shows a
            // placeholder.
            SetShown(row, "PurchasedDate", !item.orderDate.empty());
        }
        // Rounds up: 20 items make 2 pages, 21 make (21 + 9) / 10 = 3.
        const int pages = (info.historyCount + PAGE_MAX - 1) / PAGE_MAX;
        // Keeps the current page within the pager's range if the total has shrunk: on page 3 with
        // 20 items left, it still gets 3 pages.
        Host().First<Pager>()->Show(nowPage_, std::max(nowPage_, pages));
        list_->Get<Table>()->Reposition();
        list_->Nearest<ScrollView>()->ResetPosition();
    }

    Task<> EditAddress(int num, int deliveryItemId) {
        using enum AddressInputManager::FORM_PAGE;
        const bool isEdited = co_await AddressInputManager::EditAddress(UPDATE, num, deliveryItemId);
        if (isEdited) OnTapPager(nowPage_);
    }

    Ref<Object> list_;
    int nowPage_ = 1;
};

const auto type = ComponentType<TesseraItemContainer>("TesseraItemContainer");

}  // namespace
