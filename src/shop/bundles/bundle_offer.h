// What the button of a bundle says.
#pragma once

#include "shop/bundles/bundle_detail_dao.h"

struct BundleOffer {
    std::string label;
    bool canBeTaken = false;
    int priceBefore = 0;     // 0 without a sale
    bool isReduced = false;  // by what the reader has already
};

BundleOffer DescribeOffer(const BundleItemInfoDto& info);
