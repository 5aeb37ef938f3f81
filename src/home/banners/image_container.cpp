// A block of the home with one picture and a text below it.

#include <boost/algorithm/string/replace.hpp>

#include "home/blocks/block_parts.h"
#include "home/screen/layout/i_home_banner.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/popups/grow_sheet.h"
#include "shell/widgets/fade_in.h"

namespace {

constexpr char kFullWidthSpace[] = "\u3000";  // the server sends it instead of a line break

class ImageContainer : public IHomeBanner {
public:
    Task<> Fill(HomeBlockContent content) override {
        FillHeader(Host(), *content.layout);
        const std::string url = content.layout->BannerImagePath();
        FadeInFramedPicture(*Host().Child("Picture"), appealImage->Host(), url, {}, GrowToPicture);
        // The layout's name is the text below the picture. A name of "A", the wide space and "B"
        // becomes two lines; the layout keeps its own name, since the replacement works on a copy.
        const std::string text =
            boost::algorithm::replace_all_copy(content.layout->name, kFullWidthSpace, "\n");
        discriptionLabel->SetText(text);
        // An empty label is hidden before Reposition, so the table is arranged with its final
        // contents.
        discriptionLabel->Host().SetShown(!text.empty());
        contentsTable->Reposition();
        // Nothing is awaited here, but the function must be a coroutine to return its Task.
        co_return;
    }

    // Fill uses all three, so they must be connected through the fields registered below before it
    // runs.
    Ref<Table> contentsTable;
    Ref<Texture> appealImage;
    Ref<Label> discriptionLabel;
};

const auto type = ComponentType<ImageContainer>("ImageContainer")
                      .Field("table", &ImageContainer::contentsTable)
                      .Field("image", &ImageContainer::appealImage)
                      .Field("text", &ImageContainer::discriptionLabel);

}  // namespace
