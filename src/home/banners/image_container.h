// A block of the home with one picture, and a text below it.
#pragma once

#include "home/screen/layout/home_block.h"
#include "platform/ui/ui.h"

class ImageContainer : public IHomeBanner {
public:
    Task<> Fill(HomeBlockContent content) override;

    Ref<Table> contentsTable;
    Ref<Texture> appealImage;
    Ref<Label> discriptionLabel;
};
