// The text and the state of a bundle's buy button.
#pragma once

#include "shop/bundles/bundle_detail_dao.h"

struct BundleOffer {
    std::string label;
    bool canBeBought = false;
    int priceBefore = 0;              // price without the sale, in points; 0: no sale
    bool excludesOwnedItems = false;  // the sale price excludes items that the reader has
};

BundleOffer DescribeOffer(const BundleItemInfoDto& info);
