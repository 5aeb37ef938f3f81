// Popup that sells a bundle: stories and room items for one price in points. Other features open it with
// Shop::ShowBundle.
#pragma once

#include "interfaces/myroom.h"
#include "platform/ui/ui.h"
#include "shop/bundles/bundle_detail_dao.h"

class BundleDetailPopup : public Component {
public:
    // Loads and shows the bundle. If that fails, or if the bundle is no longer sold, closes the popup. The
    // popup also closes for a purchase. Afterwards it opens again. `reopenedPopupClosed` runs when that popup
    // closes.
    void ShowBundleDetailPopup(int bundleId, std::function<void()> reopenedPopupClosed = {});

    void OnBundlePointButton();  // opens the popup to buy the bundle

private:
    Task<> ShowBundlePopupTask();
    // If the bundle is no longer sold, says so, closes the popup and returns false.
    bool SetDetail(BundleDetailDao detail);
    Task<> UpdateAfterSale();
    void SetInformationPanel();
    void SetButton();
    void SetBundleItemList();
    void CreateStoryButton(int gstoryId);
    void CreateClosetItem(const ClosetItemDto& item, int category);
    void OnTapStory(int gstoryId);
    void OfferRoomItem(ClosetItemDto item, Room::TAB tab);

    // Closes the popup, and returns a function that opens it again, with current data.
    std::function<void()> CloseForNow();
    Object& ScrolledContents() const;

    int bundle_ = 0;
    BundleDetailDao detail_;
    std::function<void()> reopenedPopupClosed_;
};
