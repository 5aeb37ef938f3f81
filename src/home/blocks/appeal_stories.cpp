// Two blocks with stories below a picture and a text: stories that are completely free, and stories whose
// chapters open over time.

#include "home/blocks/story_block.h"
#include "home/data/home_free_layout_dao.h"
#include "platform/scene/component_types.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"

namespace {

constexpr std::size_t SEE_MORE_STORY_COUNT = 20;  // stories that are shown; a link opens the whole list

using Entries = MHomeLayoutBannerDao::List;

// The layout for the list of stories below the picture. It has no header, because the block with the picture
// already shows it.
Json::Shared<MHomeLayoutDto> WithoutHeader(const MHomeLayoutDto& layout) {
    MHomeLayoutDto below = layout;
    below.displayLabel.clear();
    return std::make_shared<const MHomeLayoutDto>(std::move(below));
}

// A block that contains two other blocks: "Appeal" with the picture, and "Stories".
class AppealStories : public IHomeBanner {
public:
    Task<> Fill(HomeBlockContent content) override {
        content.entries = Stories(content.layout->homeLayoutId);
        auto* appeal = Host().Child("Appeal")->Get<IHomeBanner>();
        co_await appeal->Fill(content);
        if (content.entries.size() > SEE_MORE_STORY_COUNT) ShowMoreLink(appeal->Host(), content);
        appeal->Get<Table>()->Reposition();
        SetShown(Host(), "HelpButton", !HelpUrl().empty());

        HomeBlockContent below = content;
        below.layout = WithoutHeader(*content.layout);
        auto* stories = Host().Child("Stories")->Get<IHomeBanner>();
        stories->SetLayoutData(content.layout);
        co_await stories->Fill(std::move(below));
        Get<Table>()->Reposition();
    }

    void OnHelpButton() { WebPages::Open(HelpUrl()); }

protected:
    virtual Entries Stories(int layoutId) const = 0;
    virtual const std::string& HelpUrl() const = 0;
};

class FreeStoryContainer : public AppealStories {
protected:
    Entries Stories(int /*layoutId*/) const override {
        const auto& free = HomeFreeData().mHomeFreeStoryBannerDao;
        return free ? free->GetDtoList() : Entries();
    }
    const std::string& HelpUrl() const override { return HomeFreeData().freeStoryHelpUrl; }
};

class ScenarioChoiceStoryContainer : public AppealStories {
protected:
    Entries Stories(int layoutId) const override {
        const auto& choices = HomeFreeData().mHomeScenarioChoiceBannerDao;
        return choices ? choices->GetDtoListLayout(layoutId) : Entries();
    }
    const std::string& HelpUrl() const override { return HomeFreeData().scenarioChoiceHelpUrl; }
};

const auto base =
    ComponentType<AppealStories>("AppealStories").Method("OnHelpButton", &AppealStories::OnHelpButton);
const auto free = ComponentType<FreeStoryContainer>("FreeStoryContainer").BasedOn<AppealStories>();
const auto choice =
    ComponentType<ScenarioChoiceStoryContainer>("ScenarioChoiceStoryContainer").BasedOn<AppealStories>();

}  // namespace
