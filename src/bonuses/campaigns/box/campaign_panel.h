// The present box, which a button in the header opens. It shows items from campaigns, and gifts to receive.
// Each scene has its own box, which opens again when the reader returns from a story that they started there.
#pragma once

#include "platform/ui/ui.h"
#include "shared/rewards/campaign_title_list_dao.h"
#include "state/user/reader_state.h"

class GiftTab;

class CampaignPanel : public Component {
public:
    enum Tab { RECEIVE_ITEM_TAB = 1, GIFT_TAB };  // items from campaigns; gifts

    static void AddTo(Object& bars);  // adds the box to a new scene's header and footer
    // Opens this scene's box with the gifts. `closed` runs when the reader closes the box, even if they read
    // a story in between.
    static void ShowGifts(std::function<void()> closed = {});

    void CheckCampaignBatch();   // shows a badge on the header's button if there is something new
    void OntapCampaignButton();  // opens the box
    void OntapCloseCampaignButton();
    void OnTapReceiveItemTab() { OnTapTab(RECEIVE_ITEM_TAB); }  // items from campaigns
    void OnTapGiftTab() { OnTapTab(GIFT_TAB); }
    void OnTapReceiveAll();
    void OnTapRunningCampaigns();  // opens the list of titles with campaigns
    void OnTapCouponButton();      // opens the list of the reader's coupons

protected:
    void OnCreate() override;
    void OnUpdate() override;  // looks for new entries while the box is closed

private:
    enum class State { Closed, Opening, Open, Closing };

    // A part of the box, such as "Header".
    Object& Part(std::string_view name) const { return *Host().Child(fmt::format("Sheet/Box/{}", name)); }
    // The button that opens the box.
    Object& HeaderButton() const { return *Host().Parent()->Child("Header/CampaignButton"); }
    GiftTab& Gifts() const;
    float ScreenHeight() const;   // layout units
    Vec3 OpenPosition() const;    // where the open box is on the screen
    Vec3 ClosedPosition() const;  // where the closed box is, outside the screen
    void FitListsToScreen() const;
    Task<> SlideIn();  // shows the box, then loads its contents
    Task<> SlideOut();
    Task<> StartTask();       // runs when the box opens: loads and shows its contents
    void FillCampaignList();  // lists titles from whose campaigns the reader has an item, newest first
    void OnTapTab(Tab tab);   // opens the tapped tab; the previous one loses its badge
    void SelectTab(Tab tab);
    void ShowBadges();                                            // marks the tabs that have new entries
    void SetReceiveItemList();                                    // fills the tab with items from campaigns
    void OnTapTitle(int titleId, const std::string& date) const;  // `date`: date of the title's newest item
    void ShowNoData(const char* text) const;                      // shows this text instead of a list
    void AfterPlayback();  // opens the box again if the reader started a story there
    bool Reopen();         // opens the box again if the reader left it for a story or page; else false

    State state_ = State::Closed;
    Tab tab_ = RECEIVE_ITEM_TAB;
    std::vector<CampaignTitleListDao::TitleDate> campaignList_;  // titles with the date of their newest item
    std::set<Tab> tabsWithNewEntries_;                           // tabs that get a badge
    static inline ReaderState<std::function<void()>> onGiftsClosed_;  // called once when the box closes
};
