// A bundle: stories and things for a character's room that the reader takes together for points. Others open
// it with Shop::ShowBundle.
#pragma once

#include "interfaces/myroom.h"
#include "platform/ui/ui.h"
#include "shop/bundles/bundle_detail_dao.h"

struct MGstoryDto;

class BundleDetailPopup : public Component {
public:
    // Loads the bundle, and closes itself where that fails or where it isn't sold any more.
    // `reopened` runs when it is closed after it has led to a purchase and come back.
    void ShowBundleDetailPopup(int bundleId, std::function<void()> reopened = {});

    void OnBundlePointButton();

private:
    Task<> ShowBundlePopupTask();
    bool Take(BundleDetailDao detail);  // false: it isn't sold any more, and has closed
    Task<> FollowSale();
    void SetInformationPanel();
    void SetButton();
    void SetBundleItemList();
    void CreateStoryButton(int gstoryId);
    void CreateClosetItem(const ClosetItemDto& item, int category);
    void OnTapStory(int gstoryId);
    void OfferThing(ClosetItemDto item, Room::TAB tab);
    std::function<void()> Reopen();  // closes it until the reader is back
    Object& Sections() const;

    int bundle_ = 0;
    BundleDetailDao detail_;
    std::function<void()> reopened_;
};
