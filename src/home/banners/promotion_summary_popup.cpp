// Shows all promotions by category. Promotions that are new to the reader have a badge.

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "home/banners/promotion_summary_dao.h"
#include "home/texts.h"
#include "interfaces/home.h"
#include "platform/device/date_time.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/banner_picture.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::SetData;

namespace {

constexpr char kCatch[] = "common/webpage/news/200611_cpmatome_sozai_catch.png";

// One row holds what SetCategoryBanner needs for a category, so the same code serves all five. The
// name and the container can differ, as in "Vip" and "VipEvent".
struct Category {
    const char* name;  // part of the key under which the newest seen date is stored
    const char* container;
    const char* label;
    // Points to a member, not to a list: applied to PromotionSummary(), it picks this category's
    // list from the data loaded last.
    PromotionSummaryDao::List PromotionSummaryDao::*list;

    // A changed name gives another key. The date stored under the old one is then no longer found,
    // and the whole category counts as new again.
    std::string SeenKey() const { return fmt::format(PrefsDataKey::CATEGORY_NEW_DATE, name); }
};
using Summary = PromotionSummaryDao;
// "TodayLastDay" must stay first, because EmptyText recognises it by its place.
constexpr Category kCategories[] = {
    {"TodayLastDay", "EndToday", Message::CampaignSummaryEndTodayLabel, &Summary::campaignLastDayList},
    {"Sale", "Sale", Message::CampaignSummarySaleLabel, &Summary::campaignSaleList},
    {"Campaign", "Campaign", Message::CampaignSummaryCampaignLabel, &Summary::campaignCampaignList},
    {"Vip", "VipEvent", Message::CampaignSummaryVIPEventLabel, &Summary::campaignVipEventList},
    {"News", "News", Message::CampaignSummaryNewsLabel, &Summary::campaignNewsList},
};

// With nothing stored, everything is new. Otherwise the start must be later than the seen date:
// seen 10 June, a start on 11 June is new and one on 10 June isn't. If either date can't be
// parsed, the promotion isn't new.
bool IsNew(const std::string& start, const std::string& seen) {
    if (seen.empty()) return true;
    const auto date = Dates::Parse(start), last = Dates::Parse(seen);
    return date && last && *last < *date;
}

std::string EmptyText(const Category& category) {
    // This compares addresses, so the argument must be the element of kCategories itself. A copy
    // would get the general text, which is why the loop in SetCampaignLayout takes references.
    return &category == kCategories ? Message::CampaignSummaryNoEndTodayabel
                                    : fmt::format(Message::CampaignSummaryNoCategoryLabel, category.label);
}

class PromotionSummaryPopup : public Component {
public:
    // These pass the name of a container, not the name of a category.
    void MoveScrollSaleCategory() { MoveTo("Sale"); }
    void MoveScrollCampaignCategory() { MoveTo("Campaign"); }
    void MoveScrollVipEventCategory() { MoveTo("VipEvent"); }
    void MoveScrollNewsCategory() { MoveTo("News"); }
    void OnTapClose() { CommonPopupManager::Close(Host()); }

    Ref<ScrollView> scrollPanel;
    Ref<Table> table;

protected:
    void OnStart() override {
        Start(SetCampaignLayout());
        const std::string& latest = HomeData().promotionSummaryBannerLatestDate;
        // Stored before the badges are updated, so that the update can take it into account. An
        // empty date doesn't overwrite the one stored earlier.
        if (!latest.empty()) SetData(PrefsDataKey::PROMOTION_SUMMARY_NEW_DATE, latest);
        Home::UpdateTabBadges();
    }

private:
    Task<> SetCampaignLayout() {
        // Everything below reads PromotionSummary(), so it has to wait for the load. The
        // categories are filled before the outer table is arranged, and the scroll position is
        // reset last, when the layout is final.
        co_await PromotionSummaryDao::Using();
        ShowHeader();
        for (const Category& category : kCategories) SetCategoryBanner(category);
        table->Reposition();
        scrollPanel->ResetPosition();
    }

    void ShowHeader() const {
        const std::string& header = PromotionSummary().headerImgFileName;
        Object& place = *table->Host().Child("Header");
        // Without a header path the URL stays empty, instead of being the bare domain.
        const std::string url = header.empty() ? "" : MasterDao::SRC_DOMAIN() + header;
        FadeInFramedPicture(place, *place.Child("Picture"), url);
        FadeInPicture(*place.Child("TextImage"), MasterDao::SRC_DOMAIN() + kCatch);
    }

    void SetCategoryBanner(const Category& category) {
        Object& container = *table->Host().Child(category.container);
        container.SetShown(true);
        SetText(container, "CategoryName/CategoryLabel", category.label);
        const auto& promotions = PromotionSummary().*category.list;
        SetShown(container, "NoCategoryLabel", promotions.empty());
        if (promotions.empty()) {
            SetText(container, "NoCategoryLabel/Label", EmptyText(category));
        } else {
            // Read once, before SetData below replaces it. Read afterwards, the first promotion
            // would be compared with its own date and never be new.
            const std::string seen = GetData(category.SeenKey());
            for (const auto& promotion : promotions) AddBanner(container, promotion, seen);
            const std::string& first = promotions.front().startDate;
            // The first promotion stands for the whole category, in the badge and in the stored
            // date. If it starts on 5 May and 3 May was seen, the badge appears and 5 May is
            // stored; at the next opening the same list has no badge. An empty date shows no badge
            // and leaves the stored one alone.
            SetShown(container, "CategoryName/New", !first.empty() && IsNew(first, seen));
            if (!first.empty()) SetData(category.SeenKey(), first);
        }
        container.Get<Table>()->Reposition();
    }

    void AddBanner(Object& container, const PromotionSummaryDto& promotion, const std::string& seen) {
        Object& banner = *container.First<Template>()->Make(&container);
        LoadBannerPicture(banner, promotion.ImageFileName());
        SetShown(banner, "NewIcon", IsNew(promotion.startDate, seen));
        // The promotion is copied into the handler, because the next load replaces the lists it
        // comes from.
        banner.Get<Button>()->tap.Add([this, &banner, promotion] {
            // While the banner still has a LazyLoadTexture, it counts as having no picture, and a
            // tap does nothing.
            const bool hasPicture = !banner.Get<LazyLoadTexture>();
            if (hasPicture) SeeMoreCampaign(promotion);
        });
    }

    void SeeMoreCampaign(const PromotionSummaryDto& promotion) {
        // Numbers above PROMOTION_SUMMARY are stopped here too, not only that action itself.
        if (promotion.actionType >= BannerActions::PROMOTION_SUMMARY) return;  // would open this popup
        BannerActions::RunAction(*this, promotion.actionType, promotion.actionData,
                                 EventLogConfig::ROUTE_ANNOUNCE_CONTAINER);
    }

    void MoveTo(const char* container) {
        // Containers further down have a lower y, so the sign is turned to get an offset. The
        // minimum keeps the last categories from scrolling past the end: a container at -900 gives
        // 900, but with a MaxOffset of 700 the list glides to 700.
        const float top = -table->Host().Child(container)->Position().y;
        scrollPanel->GlideTo(std::min(top, scrollPanel->MaxOffset()));
    }
};

const auto type =
    ComponentType<PromotionSummaryPopup>("PromotionSummaryPopup")
        .Field("scroll", &PromotionSummaryPopup::scrollPanel)
        .Field("table", &PromotionSummaryPopup::table)
        .Method("MoveScrollSaleCategory", &PromotionSummaryPopup::MoveScrollSaleCategory)
        .Method("MoveScrollCampaignCategory", &PromotionSummaryPopup::MoveScrollCampaignCategory)
        .Method("MoveScrollVipEventCategory", &PromotionSummaryPopup::MoveScrollVipEventCategory)
        .Method("MoveScrollNewsCategory", &PromotionSummaryPopup::MoveScrollNewsCategory)
        .Method("OnTapClose", &PromotionSummaryPopup::OnTapClose);

}  // namespace
