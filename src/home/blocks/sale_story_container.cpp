// Stories on sale, in a row that scrolls sideways. A text on or below each cover says how much the reader
// saves.

#include "home/blocks/story_container.h"
#include "home/seemore/see_more.h"
#include "home/texts.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shared/home/home_dao.h"
#include "shell/calls/reports.h"
#include "shell/header/home_notices.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"

namespace Main {
namespace {

constexpr std::size_t DISPLAY_MAX_COUNT = 10;

// Stories with playLimitStoryFlag have a discount in percent, on choices that cost hearts. For other stories,
// the price in points is lower.
bool HasPercentDiscount(const MGstoryDto& story) { return story.playLimitStoryFlag != 0; }
int Saved(const MGstoryDto& story) {
    return HasPercentDiscount(story) ? story.lcDiscountRate
                                     : story.saleBeforeExchangePoint - story.exchangePoint;
}

// The server's list, without stories whose sale has ended since it was loaded.
std::vector<int> OnSale() {
    std::vector<int> stories = HomeData().saleStoryIdList;
    std::erase_if(stories, [](int id) {
        const auto story = MasterDao::MGstoryDao()->GetDto(id);
        return story && Saved(*story) <= 0;
    });
    return stories;
}

std::string Saving(const MGstoryDto& story) {
    const char* text =
        HasPercentDiscount(story) ? Message::StoryTimeSaleDiscountRate : Message::SaleDiscountPt;
    return fmt::format(fmt::runtime(text), Saved(story));
}

// The discount that is shown on the story's cover, in two lines.
std::string Appeal(const MGstoryDto& story) {
    const char* text = HasPercentDiscount(story) ? Message::StoryTimeSaleMicrointeractionDiscountRate
                                                 : Message::MicrointeractionSaleDiscountPt;
    return fmt::format(fmt::runtime(text), Saved(story));
}

class SaleStoryContainer : public StoryContainer {
protected:
    MHomeLayoutBannerDao::List Entries(const HomeBlockContent& /*content*/) const override {
        return EntriesOf(OnSale());
    }
    std::size_t MaxBanners() const override { return DISPLAY_MAX_COUNT; }
    void OnNoStories() override { Host().Destroy(); }

    void FillBanner(Object& banner, const Json::Shared<MHomeLayoutBannerDto>& entry,
                    const ListedStory& story) override {
        StoryContainer::FillBanner(banner, entry, story);
        if (homeNotices->MicrointeractionStartFlag) {
            SetShown(banner, "Story", false);
            Object& appeal = *Host().Child("AppealBase")->Get<Template>()->Make(&banner);
            appeal.SetName("saleAppeal");
            SetText(appeal, "Label", Appeal(*story.story));
        } else {
            SetText(banner, "Story", Saving(*story.story));
        }
        banner.Get<Button>()->tap.Set([this, id = entry->gstoryId] { OnTapThumbnail(id); });
    }

    void AddLinkToAll(const HomeBlockContent& content) override {
        if (content.entries.size() <= DISPLAY_MAX_COUNT) return;
        ShowMoreLink(Host(), [id = content.layout->homeLayoutId, label = headerLabel] {
            SeeMore::ShowSeeMoreRecommendPopup(id, OnSale(), 0, label);
        });
    }

private:
    void OnTapThumbnail(int storyId) {
        const std::string line = fmt::format(Message::TapSaleHomeLayout, storyId);
        Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG));
        StoryDetail::Show(storyId);
    }
};

const auto type = ComponentType<SaleStoryContainer>("Main.SaleStoryContainer");

}  // namespace
}  // namespace Main
