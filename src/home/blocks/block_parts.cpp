#include "home/blocks/block_parts.h"

#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"

namespace {
constexpr float kFadeIn = 0.3f;  // seconds
}

HomeStory::HomeStory(int gstoryId) : story(MasterDao::MGstoryDao()->GetDto(gstoryId)) {
    if (story) title = MasterDao::MTitleDao()->GetDto(story->titleId);
}

void FillHeader(const Object& block, const MHomeLayoutDto& layout) {
    const Object& header = *block.Child("ContentHeader");
    SetText(header, "Label", layout.displayLabel);
    SetShown(block, "ContentHeader", !layout.displayLabel.empty());
    if (layout.iconImagePath.empty()) return;
    const Ref<Object> icon = header.Child("Icon");
    const auto show = [icon](PictureRef picture) {
        if (!icon) return;
        icon->Get<Sprite>()->SetEnabled(false);  // the one that stands for all
        auto* own = Object::Create("Picture", icon.Get())->Add<Texture>();
        own->SetSize(icon->Get<Widget>()->Size());
        own->SetPicture(std::move(picture));
    };
    icon->Add<LazyLoadTexture>()->SetUrl(layout.IconImagePath(), show);
}

void LoadJacket(const Object& row, const HomeStory& story) {
    const Ref<Object> jacket = row.Child("Jacket");
    const auto showPicture = [jacket, color = story.title->bgColor1](PictureRef picture) {
        SetShown(*jacket, "Loading", false);
        Object& texture = *jacket->Child("Texture");
        texture.Get<Texture>()->SetPicture(std::move(picture));
        TweenAlpha::Begin(texture, 0, 1, {.duration = kFadeIn});
        SetShown(*jacket, "Shadow", true);
        jacket->Child("Shadow")->Get<Widget>()->SetColor(color);
    };
    jacket->Child("Texture")->Add<LazyLoadTexture>()->SetUrl(story.story->ImgUrl(), showPicture);

    // The lettering keeps its shape, and stands on the lower edge of its place.
    const auto showLogo = [logo =
                               Ref<Texture>(jacket->Child("TitleLogo")->Get<Texture>())](PictureRef picture) {
        const Vec2 size = picture->Size();
        logo->SetHeight(logo->Size().x * size.y / size.x);
        logo->SetPicture(std::move(picture));
    };
    jacket->Child("TitleLogo")->Add<LazyLoadTexture>()->SetUrl(story.title->ImgUrl(), showLogo);
}

void FitWidth(Label& label, float most) {
    label.SetWidth(0);
    if (label.TextSize().x > most) label.SetWidth(most);
}
