// The two tabs of the present box, and their badges for new entries.

#include "bonuses/campaigns/box/campaign_panel.h"
#include "bonuses/campaigns/box/gift_tab.h"
#include "bonuses/campaigns/box/news.h"
#include "bonuses/campaigns/texts.h"
#include "bonuses/campaigns/title_button.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "interfaces/bonuses.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/tab_look.h"
#include "state/master/function_dao.h"
#include "state/user/user_dao.h"

using namespace PrefsDataKey;
using namespace SessionDataKey;

namespace {
constexpr float kChosenTab = 60;  // height in layout units; the other tab keeps the layout's height
}

// Fills the box each time it opens, and again when a story that was opened over it closes. The
// badges are worked out before SelectTab, which shows them.
Task<> CampaignPanel::StartTask() {
    SetText(Part("Header"), "Label", Message::CampaignBoxName);
    SetText(Part("Items"), "Table/RunningCampaigns/Label", Message::CampaignHeader);
    SetTabText(Part("ReceiveItemTab"), Message::CampaignReceiveItemtabLabel);
    SetTabText(Part("GiftTab"), Message::CampaignReceiveGifttabLabel);
    co_await CampaignTitleListDao::Using();
    ListTitlesWithItems();
    // An earlier run may have left entries here.
    tabsWithNewEntries_.clear();
    // ListTitlesWithItems puts the newest title first, so the front has the latest date. Without
    // titles the date is empty.
    const std::string items = campaignList_.empty() ? "" : campaignList_.front().date;
    const std::string& gifts = campaignsAndCoupons->ustockLatestDate;
    if (PresentNews::IsNew(items, CAMPAIGN_RECIEVE_ITEM_LATEST_DATE))
        tabsWithNewEntries_.insert(RECEIVE_ITEM_TAB);
    if (PresentNews::IsNew(gifts, GIFT_ITEM_LATEST_DATE)) tabsWithNewEntries_.insert(GIFT_TAB);
    // This date is for the box as a whole. The tabs have dates of their own, which ShowBadges
    // stores when a tab is opened, so a tab that the reader hasn't opened can keep its badge.
    if (!items.empty() || !gifts.empty())
        PresentNews::MarkSeen(PRESENT_BOX_LATEST_DATE, std::max({items, gifts, User().presentLatestDate}));
    SetText(Part("Header"), "CouponButton/Label", Message::CampaignCouponButton);
    SetShown(Part("Header"), "CouponButton", FunctionDao::Singleton().isEnableCoupon());
    SetShown(Part("Header"), "CouponButton/New", PresentNews::HasNewCoupon());
    // Any stored value other than GIFT_TAB leads to the item tab.
    SelectTab(SessionData::Get<int>(CAMPAIGN_SELECT_TAB) == GIFT_TAB ? GIFT_TAB : RECEIVE_ITEM_TAB);
}

// Sorts from new to old, because StartTask and ShowBadges take the first entry as the newest.
// Titles with the same date keep their order.
void CampaignPanel::ListTitlesWithItems() {
    campaignList_ = campaignsAndCoupons->GetHistoryTitleList();
    std::ranges::stable_sort(campaignList_, std::greater(), &CampaignTitleListDao::TitleDate::date);
}

// The tab that the reader leaves loses its badge.
void CampaignPanel::OnTapTab(Tab tab) {
    // A tap on the chosen tab neither reloads its list nor removes its badge.
    if (tab == tab_) return;
    // Must come before SelectTab, which changes tab_ and redraws the badges.
    tabsWithNewEntries_.erase(tab_);
    SelectTab(tab);
}

void CampaignPanel::SelectTab(Tab tab) {
    tab_ = tab;
    // StartTask reads this to choose the tab when the box is filled again.
    SessionData::Set(CAMPAIGN_SELECT_TAB, static_cast<int>(tab));
    for (const char* name : {"ReceiveItemTab", "GiftTab"})
        Part(name).Child("TabActive")->Get<Widget>()->SetHeight(kChosenTab);
    SetTabActive(Part("ReceiveItemTab"), tab == RECEIVE_ITEM_TAB);
    SetTabActive(Part("GiftTab"), tab == GIFT_TAB);
    Part("Items").SetShown(tab == RECEIVE_ITEM_TAB);
    Part("Gifts").SetShown(tab == GIFT_TAB);
    // Hidden until the gifts are listed: the onListed handler set in OnCreate shows it if there is
    // more than one. The message for an empty list is cleared in the same way and set again by the
    // list that needs it.
    SetShown(Part("Bar"), "ReceiveAllButton", false);
    ShowNoData("");
    ShowBadges();
    if (tab == GIFT_TAB)
        Gifts().GetGiftBoxPopupList();
    else
        SetReceiveItemList();
}

// Opening a tab marks its newest date as seen, but the badge stays for now. It goes when the
// reader changes to the other tab or closes the box.
void CampaignPanel::ShowBadges() {
    SetShown(Part("ReceiveItemTab"), "New", tabsWithNewEntries_.contains(RECEIVE_ITEM_TAB));
    SetShown(Part("GiftTab"), "New", tabsWithNewEntries_.contains(GIFT_TAB));
    if (!tabsWithNewEntries_.contains(tab_)) return;
    if (tab_ == GIFT_TAB)
        PresentNews::MarkSeen(GIFT_ITEM_LATEST_DATE, campaignsAndCoupons->ustockLatestDate);
    else
        PresentNews::MarkSeen(CAMPAIGN_RECIEVE_ITEM_LATEST_DATE, campaignList_.front().date);
}

void CampaignPanel::SetReceiveItemList() {
    const Object& grid = *Part("Items").Child("Table/Titles");
    const Template& row = *grid.First<Template>();
    // The template stays, because the new rows are made from it.
    for (Object* old : grid.Children())
        if (!old->Get<Template>()) old->DestroyNow();
    for (const auto& [id, date] : campaignList_) {
        // The handler runs on a later tap, so it holds its own copies of the id and the date
        // instead of references into the list.
        const auto open = [this, id = id, date = date] { OnTapTitle(id, date); };
        if (const Object* button = MakeTitleButton(row, id, open))
            SetShown(*button, "Badge", PresentNews::IsNew(date, PresentNews::KeyOfTitle(id)));
    }
    // From the inside out: the grid lies in the table, and the table in the scroll view, so each
    // is arranged before what contains it.
    grid.Get<Grid>()->Reposition();
    Part("Items").Child("Table")->Get<Table>()->Reposition();
    Part("Items").Get<ScrollView>()->ResetPosition();
    if (campaignList_.empty()) ShowNoData(Message::ReceiveItemNoDataLabel);
}

void CampaignPanel::OnTapTitle(int titleId, const std::string& date) const {
    // Reopen reads this id to show the same title again after a story.
    SessionData::Set(CAMPAIGN_SELECT_TITLE_ID, titleId);
    Campaigns::ShowTitleCampaigns(titleId, Campaigns::DisplayMode::History);
    PresentNews::MarkSeen(PresentNews::KeyOfTitle(titleId), date);
    // The row is found by the title's id, which is its object name. Only its badge changes, so the
    // list needn't be rebuilt.
    SetShown(*Part("Items").Child("Table/Titles")->Child(std::to_string(titleId)), "Badge", false);
}

// An empty text hides the label. The text must not be null, since its first character is read.
void CampaignPanel::ShowNoData(const char* text) const {
    Object& label = Part("NoDataLabel");
    label.Get<Label>()->SetText(text);
    label.SetShown(*text != '\0');
}
