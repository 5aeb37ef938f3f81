// Popup that lists the titles with running campaigns. Other features open it with Campaigns::ShowList.

#include "bonuses/campaigns/texts.h"
#include "bonuses/campaigns/title_button.h"
#include "core/storage/session_data.h"
#include "interfaces/bonuses.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/controls/pull_down.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shared/rewards/campaign_title_list_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"

using namespace SessionDataKey;

namespace {

// OnCreate starts the loading, after which SetCampaignList makes the buttons once and notes both
// dates of each title. A later change of the pull-down only puts the existing buttons in another
// order, without asking the server.
class CampaignListPopup : public Component {
public:
    void OnCloseButton() { CommonPopupManager::Close(Host()); }

protected:
    void OnCreate() override {
        SetText(Host(), "TitleLabel", Message::CampaignHeader);
        // Hidden while the campaigns load, so that the popup doesn't report an empty list too
        // early.
        SetShown(Host(), "NoDataLabel", false);
        auto& sort = *Host().First<PullDown>();
        // The items must stay in the order of SORT, because SetCampaignList uses the stored sort
        // value as an index here: 0 is END_DATE, 1 is START_DATE.
        sort.SetItems({Message::CampaignNearofEndSelectLabel, Message::CampaignNewArrivalSelectLabel});
        sort.changed.Add(this, [this] { OnChangePullDown(); });
        Start(GetCampaignInfo());
    }

private:
    enum class SORT { END_DATE, START_DATE };

    Task<> GetCampaignInfo() {
        // Titles that are already there, for example from Campaigns::StorePreview, are used
        // without a call.
        if (campaignsAndCoupons->titles.empty()) co_await CampaignTitleListDao::Using();
        SetCampaignList();
    }

    void SetCampaignList() {
        const auto sort = SessionData::Get(CAMPAIGN_SELECT_TITLE_SORT, static_cast<int>(SORT::START_DATE));
        const auto titles =
            campaignsAndCoupons->GetCurrentTitleList(CampaignTitleListDao::CampaignDate::NewestStart);
        // The keys are the IDs as text, because MakeTitleButton names the buttons that way and
        // GridSort has only those names to find a date by.
        for (const auto& [id, date] : titles) starts_[std::to_string(id)] = date;
        for (const auto& [id, date] :
             campaignsAndCoupons->GetCurrentTitleList(CampaignTitleListDao::CampaignDate::NearestEnd))
            ends_[std::to_string(id)] = date;
        auto& pullDown = *Host().First<PullDown>();
        pullDown.Select(pullDown.Items()[sort]);
        const auto& row = *Host().Child("ScrollPanel/Grid")->First<Template>();
        // A title that the catalogue lacks gets no button.
        for (const auto& [id, date] : titles) MakeTitleButton(row, id, [id] { OnTapTitle(id); });
        if (titles.empty()) SetText(Host(), "NoDataLabel", Message::CampaignNoDataLabel);
        SetShown(Host(), "NoDataLabel", titles.empty());
        pullDown.Host().SetShown(!titles.empty());
        GridSort(static_cast<SORT>(sort));
    }

    void OnChangePullDown() {
        const auto& pullDown = *Host().First<PullDown>();
        const bool byEnd = pullDown.SelectedText() == Message::CampaignNearofEndSelectLabel;
        const SORT sort = byEnd ? SORT::END_DATE : SORT::START_DATE;
        SessionData::Set(CAMPAIGN_SELECT_TITLE_SORT, static_cast<int>(sort));
        GridSort(sort);
    }

    void GridSort(SORT sort) const {
        const bool byStart = sort == SORT::START_DATE;
        auto& grid = *Host().Child("ScrollPanel/Grid")->Get<Grid>();
        // The chosen map is copied into the comparison, so the grid can keep using it after this
        // method has returned. Looking up a name without a date throws, so each button that is
        // compared needs an entry in that map.
        grid.SetOrder([dates = byStart ? starts_ : ends_, byStart](const Object& a, const Object& b) {
            const std::string &first = dates.at(a.Name()), &second = dates.at(b.Name());
            // With the dates "2024-05-01" and "2024-05-02", sorting by start puts the second one
            // first, and sorting by end puts the first one first. Equal dates give false both
            // ways, as a sort needs.
            return byStart ? first > second : first < second;
        });
        grid.Reposition();
    }

    static void OnTapTitle(int titleId) {
        SessionData::Set(CAMPAIGN_SELECT_TITLE_ID, titleId);
        Campaigns::ShowTitleCampaigns(titleId, Campaigns::DisplayMode::Current);
    }

    // When each title's newest campaign started, and when the next one ends. Key: name of the title's button.
    std::map<std::string, std::string> starts_, ends_;
};

const auto type = ComponentType<CampaignListPopup>("CampaignListPopup")
                      .Method("OnCloseButton", &CampaignListPopup::OnCloseButton);

}  // namespace
