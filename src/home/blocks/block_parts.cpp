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

void LoadPictures(const Object& row, std::string_view picture, const HomeStory& story) {
    const Ref<Object> texture = row.Child(picture), loading = row.Child("Loading");
    const auto show = [texture, loading](PictureRef loaded) {
        if (!texture) return;
        loading->SetShown(false);
        texture->Get<Texture>()->SetPicture(std::move(loaded));
        TweenAlpha::Begin(*texture, 0, 1, {.duration = kFadeIn});
    };
    texture->Add<LazyLoadTexture>()->SetUrl(story.story->ImgUrl(), show);
    row.Child("TitleLogo")->Add<LazyLoadTexture>()->SetUrl(story.title->ImgUrl());
}

void FitWidth(Label& label, float most) {
    label.SetWidth(0);
    if (label.TextSize().x > most) label.SetWidth(most);
}
