#include "shell/widgets/banner_room.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/widget.h"

namespace {
constexpr float kHighest = 1.78f, kWidest = 6;  // limits for a banner's width divided by its height
}

void BannerRoom::Add(Object& banner) {
    std::erase_if(banners_, [](const Ref<Object>& each) { return !each; });
    banners_.emplace_back(&banner);
}

void BannerRoom::FitToPicture(const Object& banner, Vec2 picture) {
    if (banners_.empty() || banners_.front().Get() != &banner) return;
    const float ratio = std::clamp(picture.x / picture.y, kHighest, kWidest);
    SetHeight(banner.Get<Widget>()->Size().x / ratio);
}

void BannerRoom::SetHeight(float height) {
    const float by = height - banners_.front()->Get<Widget>()->Size().y;
    if (std::abs(by) < 1) return;
    for (const Object* each : {&Host(), Host().Parent()})
        if (auto* widget = each->Get<Widget>()) widget->SetHeight(widget->Size().y + by);
    for (const Ref<Object>& banner : banners_) {
        if (!banner) continue;
        banner->Get<Widget>()->SetHeight(height);
        for (const char* part : {"Texture", "Texture480Container", "Texture480Container/Texture"})
            banner->Child(part)->Get<Widget>()->SetHeight(height);
    }
    if (Object* dots = Host().Child("DotGrid")) dots->SetPosition(0, dots->Position().y - by / 2);
    ArrangeTablesAround(Host());
    heightChanged.Fire();
}

static const auto type = ComponentType<BannerRoom>("BannerRoom");
