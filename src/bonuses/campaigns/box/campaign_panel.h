// The present box, which a button in the header opens. It shows items from campaigns, and gifts to receive.
// Each scene has its own box, which opens again when the reader returns from a story that they started there.
#pragma once

#include "platform/ui/ui.h"
#include "shared/rewards/campaign_title_list_dao.h"
#include "state/user/reader_state.h"

class GiftTab;

class CampaignPanel : public Component {
public:
    enum Tab { RECEIVE_ITEM_TAB = 1, GIFT_TAB };  // RECEIVE_ITEM_TAB: items from campaigns

    static void AddTo(Object& bars);  // adds the box to a new scene's header and footer
    // Opens this scene's box with the gifts. `closed` runs when the reader closes the box, even if they read
    // a story in between.
    static void ShowGifts(std::function<void()> closed = {});

    void CheckCampaignBatch();   // shows a badge on the header's button if there is something new
    void OntapCampaignButton();  // opens the box
    void OntapCloseCampaignButton();
    void OnTapReceiveItemTab() { OnTapTab(RECEIVE_ITEM_TAB); }
    void OnTapGiftTab() { OnTapTab(GIFT_TAB); }
    void OnTapReceiveAll();
    void OnTapRunningCampaigns();  // opens the list of titles with campaigns
    void OnTapCouponButton();

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    enum class State { Closed, Opening, Open, Closing };

    Object& Part(std::string_view name) const { return *Host().Child(fmt::format("Sheet/Box/{}", name)); }
    Object& HeaderButton() const { return *Host().Parent()->Child("Header/CampaignButton"); }
    GiftTab& Gifts() const;
    float ScreenHeight() const;  // in layout units
    Vec3 OpenPosition() const;
    Vec3 ClosedPosition() const;
    void FitListsToScreen() const;
    Task<> SlideIn();
    Task<> SlideOut();
    Task<> StartTask();
    void ListTitlesWithItems();  // newest first
    void OnTapTab(Tab tab);      // also removes the badge of the previous tab
    void SelectTab(Tab tab);
    void ShowBadges();
    void SetReceiveItemList();  // shows `campaignList_`
    void OnTapTitle(int titleId, const std::string& date) const;
    void ShowNoData(const char* text) const;
    void AfterPlayback();
    bool Reopen();  // returns false if the reader hasn't left the box for a story or page

    State state_ = State::Closed;
    Tab tab_ = RECEIVE_ITEM_TAB;
    std::vector<CampaignTitleListDao::TitleDate> campaignList_;
    std::set<Tab> tabsWithNewEntries_;
    static inline ReaderState<std::function<void()>> onGiftsClosed_;
};
