#include "home/blocks/block_parts.h"

#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"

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
