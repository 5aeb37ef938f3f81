// The present box, which a button in the header opens. It shows items from campaigns, and gifts to receive.
// Each scene has its own box, which opens again when the reader returns from a story that they started there.
#pragma once

#include "platform/ui/ui.h"
#include "shared/rewards/campaign_title_list_dao.h"
#include "state/user/reader_state.h"

class GiftTab;  // the tab with gifts

class CampaignPanel : public Component {
public:
    enum Tab { RECEIVE_ITEM_TAB = 1, GIFT_TAB };  // items from campaigns; gifts

    static void AddTo(Object& bars);  // adds the box to a new scene's header and footer
    // Opens this scene's box with the gifts. `closed` runs when the reader closes the box, even if they read
    // a story in between.
    static void ShowGifts(std::function<void()> closed = {});

    void CheckCampaignBatch();   // adds a badge to the button if there is something new
    void OntapCampaignButton();  // opens the box
    void OntapCloseCampaignButton();
    void OnTapReceiveItemTab() { ChooseTab(RECEIVE_ITEM_TAB); }
    void OnTapGiftTab() { ChooseTab(GIFT_TAB); }
    void OnTapReceiveAll();        // receives all gifts
    void OnTapRunningCampaigns();  // opens the list of running campaigns
    void OnTapCouponButton();      // opens the list of the reader's coupons

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    enum class State { Closed, Opening, Open, Closing };

    // A part of the box, such as "Header".
    Object& Part(std::string_view name) const { return *Host().Child(fmt::format("Sheet/Box/{}", name)); }
    Object& HeaderButton() const { return *Host().Parent()->Child("Header/CampaignButton"); }
    GiftTab& Gifts() const;
    float ScreenHeight() const;   // layout units
    Vec3 OpenPosition() const;    // where the open box is on the screen
    Vec3 ClosedPosition() const;  // where the closed box is, outside the screen
    void FillScreen() const;      // fits the lists to the screen's height
    Task<> SlideIn();
    Task<> SlideOut();
    Task<> StartTask();                                           // loads and shows the contents of the box
    void SortItems();                                             // fills `campaignList_`
    void ChooseTab(Tab tab);                                      // called when the reader taps the tab
    void SelectTab(Tab tab);                                      // shows the tab
    void ShowBadges();                                            // marks the tabs that have new entries
    void SetReceiveItemList();                                    // fills the tab with items from campaigns
    void OnTapTitle(int titleId, const std::string& date) const;  // `date`: that of the title's newest item
    void ShowNoData(const char* text) const;                      // shows this text instead of a list
    void AfterPlayback();  // opens the box again if the reader started a story there
    bool Reopen();         // false if the reader hasn't left the box for a story or page

    State state_ = State::Closed;
    Tab tab_ = RECEIVE_ITEM_TAB;                                 // the open tab
    std::vector<CampaignTitleListDao::TitleDate> campaignList_;  // sorted by date, the newest first
    std::set<Tab> tabsWithNewEntries_;
    static inline ReaderState<std::function<void()>> onGiftsClosed_;  // was passed to ShowGifts()
};
