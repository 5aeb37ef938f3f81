// Recommended reviews of stories, with a link to all of them.

#include "core/storage/session_data.h"
#include "home/blocks/block_parts.h"
#include "home/blocks/reviews/home_recommend_dao.h"
#include "home/blocks/reviews/home_recommend_popup.h"
#include "home/blocks/reviews/review_cards.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/grow_sheet.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

using namespace SessionDataKey;

namespace {

class HomeRecommendContainer : public IHomeBanner {
public:
    Task<> Fill(HomeBlockContent content) override {
        auto* cards = Host().First<ReviewCards>();
        // The list is only read here, not loaded. It is empty until HomeRecommendDao::Using has
        // succeeded, and the block would then remove itself.
        cards->Fill(HomeRecommendDao::RecommendReviewHomeList(),
                    EventLogConfig::ROUTE_HOME_RECOMMEND_CONTAINER);
        // Counts cards, not reviews, because ReviewCards leaves out a review whose title isn't
        // found.
        if (cards->Host().ChildCount() == 0) {
            Host().Destroy();
            co_return;
        }
        // Kept for the popup, which opens on a later tap, when the content is gone.
        popupDisplayLabel_ = content.layout->displayLabel;
        parentTable_ = content.table;
        FillHeader(Host(), *content.layout);
        ShowPicture(content.layout->ImagePath());
        ShowMoreLink(Host(), [this] { ShowHomeRecommendPopup(); });
        // Added after Fill, so only comments that the reader opens later lead to Arrange.
        cards->resized.Add(this, [this] { Arrange(); });
        Get<Table>()->Reposition();
    }

private:
    void ShowPicture(const std::string& url) {
        Object& banner = *Host().Child("Banner");
        FadeInFramedPicture(banner, banner, url, {}, GrowToPicture);
    }

    // Works from the inside out: the outer table can place the blocks below only when this block
    // has its new height.
    void Arrange() {
        Get<Table>()->Reposition();
        if (parentTable_) parentTable_->Reposition();
    }

    void ShowHomeRecommendPopup() {
        // Both values are stored before the popup opens, so that the home can open it again after
        // a chapter. The popup's close button sets the flag back to 0.
        SessionData::Set(HOME_RECOMMEND_POPUP_OPEN_FLAG, 1);
        SessionData::Set(HOME_RECOMMEND_POPUP_LAYOUT_ID, _homeLayoutDto->homeLayoutId);
        HomeRecommendPopup::Open(popupDisplayLabel_);
    }

    std::string popupDisplayLabel_;
    Ref<Table> parentTable_;
};

const auto type = ComponentType<HomeRecommendContainer>("HomeRecommendContainer");

}  // namespace
