// The present box, behind a button of the header: the items that the reader has got from campaigns, and the
// gifts that wait for them. Each scene has its own; it opens again when a story that began here is over.
#pragma once

#include "platform/ui/ui.h"
#include "shared/rewards/campaign_title_list_dao.h"
#include "state/user/reader_state.h"

class GiftTab;

class CampaignPanel : public Component {
public:
    enum Tab { RECEIVE_ITEM_TAB = 1, GIFT_TAB };

    static void AddTo(Object& bars);  // of a scene that has just appeared
    // Opens the one of this scene on its gifts. `closed` runs when the reader closes it, also
    // after a story that began there.
    static void ShowGifts(std::function<void()> closed = {});

    void CheckCampaignBatch();  // marks the button when there is something new
    void OntapCampaignButton();
    void OntapCloseCampaignButton();
    void OnTapReceiveItemTab() { ChooseTab(RECEIVE_ITEM_TAB); }
    void OnTapGiftTab() { ChooseTab(GIFT_TAB); }
    void OnTapReceiveAll();
    void OnTapRunningCampaigns();
    void OnTapCouponButton();

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    enum class State { Closed, Opening, Open, Closing };

    Object& Part(std::string_view name) const { return *Host().Child(fmt::format("Sheet/Box/{}", name)); }
    Object& HeaderButton() const { return *Host().Parent()->Child("Header/CampaignButton"); }
    GiftTab& Gifts() const;
    float ScreenHeight() const;  // units, as the places of the sheet on it
    Vec3 InView() const;
    Vec3 Below() const;
    void FillScreen() const;
    Task<> SlideIn();
    Task<> SlideOut();
    Task<> StartTask();
    void SortItems();
    void ChooseTab(Tab tab);
    void SelectTab(Tab tab);
    void ShowNews();
    void SetReceiveItemList();
    void OnTapTitle(int titleId, const std::string& date) const;
    void ShowNoData(const char* text) const;
    void AfterPlayback();
    bool Reopen();

    State state_ = State::Closed;
    Tab tab_ = RECEIVE_ITEM_TAB;
    std::vector<CampaignTitleListDao::TitleDate> campaignList_;  // the newest item first
    std::set<Tab> news_;                                         // tabs that have some
    static inline ReaderState<std::function<void()>> closed_;
};
