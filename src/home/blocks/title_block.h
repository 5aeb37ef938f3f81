// The base class of blocks whose cards open titles.
#pragma once

#include "home/blocks/block_parts.h"

class TitleBlock : public IHomeBanner {
protected:
    void OpenOnTap(Object& card, Json::Shared<MHomeLayoutBannerDto> entry, E_HomeLayoutType type);
};
