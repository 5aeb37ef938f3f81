// Up to three stories in front of a background picture.

#include "home/blocks/story_container.h"
#include "platform/scene/component_types.h"
#include "shell/widgets/fade_in.h"

namespace {

class BgImageStoryContainer : public StoryContainer {
public:
    Task<> Fill(HomeBlockContent content) override {
        // This must come before the next line: content is moved into the base class there, and its
        // layout can't be read afterwards.
        FadeInPicture(*Host().Child("Stage/BgTexture"), content.layout->ImagePath());
        return StoryContainer::Fill(std::move(content));
    }

protected:
    std::size_t MaxBanners() const override { return 3; }
    E_HomeLayoutType TapType() const override { return E_HomeLayoutType::storyWithBackgroundLayoutType; }
    void AddLinkToAll(const HomeBlockContent& content) override {
        // Three entries fit, so they get no link. From the fourth on, the link opens the whole
        // list.
        if (content.entries.size() > MaxBanners()) ShowMoreLink(Host(), content);
    }
};

const auto type = ComponentType<BgImageStoryContainer>("BgImageStoryContainer");

}  // namespace
