#include "home/banners/image_container.h"

#include <boost/algorithm/string/replace.hpp>

#include "home/blocks/block_parts.h"
#include "platform/scene/types.h"
#include "shell/widgets/lazy_load_texture.h"

namespace {
constexpr char kFullWidthSpace[] = "\u3000";  // where the server wants a new line
}

Task<> ImageContainer::Fill(HomeBlockContent content) {
    FillHeader(Host(), *content.layout);
    appealImage->GetOrAdd<LazyLoadTexture>()->SetUrl(content.layout->BannerImagePath());
    const std::string text = boost::algorithm::replace_all_copy(content.layout->name, kFullWidthSpace, "\n");
    discriptionLabel->SetText(text);
    discriptionLabel->Host().SetShown(!text.empty());
    contentsTable->Reposition();
    co_return;
}

static const auto type = ComponentType<ImageContainer>("ImageContainer")
                             .Field("table", &ImageContainer::contentsTable)
                             .Field("image", &ImageContainer::appealImage)
                             .Field("text", &ImageContainer::discriptionLabel);
