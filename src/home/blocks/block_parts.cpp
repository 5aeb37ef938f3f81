/*
 * Finds the parts of a block by their child names and fills or hides them. FillHeader should run
 * first, because ShowHeaderOnly and ShowMoreLink look at whether it left the header visible. The
 * ShowMoreLink for a block's content only builds the action and passes it to the other overload.
 */
#include "home/blocks/block_parts.h"

#include "home/seemore/see_more.h"
#include "home/texts.h"
#include "platform/device/date_time.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"

namespace {
constexpr float kWidthBesideLink = 312;  // units; width of the header's text if there is a link next to it
}

void FillHeader(const Object& block, const MHomeLayoutDto& layout) {
    const Object& header = *block.Child("ContentHeader");
    SetText(header, "Label", layout.displayLabel);
    SetShown(block, "ContentHeader", !layout.displayLabel.empty());
    if (layout.iconImagePath.empty()) return;
    const Ref<Object> icon = header.Child("Icon");
    // The picture can arrive after the block is gone, so the callback holds a Ref and checks it
    // before touching the icon.
    const auto show = [icon](PictureRef picture) {
        if (!icon) return;
        icon->Get<Sprite>()->SetEnabled(false);  // the default icon
        auto* own = Object::Create("Picture", icon.Get())->Add<Texture>();
        own->SetSize(icon->Get<Widget>()->Size());
        own->SetPicture(std::move(picture));
    };
    icon->Add<LazyLoadTexture>()->SetUrl(layout.IconImagePath(), show);
}

void ShowHeaderOnly(Object& block) {
    const Object* header = block.Child("ContentHeader");
    // A header that FillHeader hid for lack of text counts as no header, so the block goes too.
    if (!header || !header->IsShown()) return block.Destroy();
    for (Object* part : block.Children()) part->SetShown(part == header);
    SetShown(*header, "MoreStory", false);
    block.Get<Table>()->Reposition();
}

void ShowMoreLink(const Object& block, std::function<void()> open) {
    const Object& header = *block.Child("ContentHeader");
    SetShown(header, "MoreStory", true);
    // Narrows the text to leave room for the link.
    header.Child("Label")->Get<Widget>()->SetWidth(kWidthBesideLink);
    if (!header.IsShown()) {  // the block has no header text
        SetShown(block, "ContentHeader", true);
        SetShown(header, "Icon", false);
    }
    header.Child("MoreStory")->Get<Button>()->tap.Set(std::move(open));
}

void ShowMoreLink(const Object& block, const HomeBlockContent& content) {
    // Copies the layout pointer and the entries, since a tap comes long after the caller's content
    // has ended.
    ShowMoreLink(block, [layout = content.layout, entries = content.entries] {
        SeeMore::ShowSeeMorePopup(layout->homeLayoutType, layout->homeLayoutId, entries, layout->popupId,
                                  layout->displayLabel);
    });
}

std::string FreeUntilText(const MHomeLayoutBannerDto& entry) {
    const auto end = Dates::Parse(entry.endDate);
    return end ? Dates::Format(Message::FreeStoryEndTime, *end) : "";
}
