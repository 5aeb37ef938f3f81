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
    // Keeps the loaded data. If the bundle is no longer sold, says so, closes the popup and returns false.
    bool SetDetail(BundleDetailDao detail);
    Task<> UpdateAfterSale();              // waits for the sale's end, then updates the price
    void SetInformationPanel();            // shows the bundle's name, text and picture
    void SetButton();                      // shows the price, or why the bundle can't be bought
    void SetBundleItemList();              // lists the bundle's stories and room items
    void CreateStoryButton(int gstoryId);  // adds a story to the list
    void CreateClosetItem(const ClosetItemDto& item, int category);  // adds a room item to the list
    void OnTapStory(int gstoryId);                          // opens the story's popup instead of this one
    void OfferRoomItem(ClosetItemDto item, Room::TAB tab);  // offers this item alone, or the whole bundle

    // Closes the popup, and returns a function that opens it again, with current data.
    std::function<void()> CloseForNow();
    Object& ScrolledContents() const;

    int bundle_ = 0;  // the bundle's id
    BundleDetailDao detail_;
    std::function<void()> reopenedPopupClosed_;  // runs when the popup that opens after a purchase closes
};
