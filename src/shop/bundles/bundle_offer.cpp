/*
 * Chooses the text and state of the buy button; the first case that applies decides.
 */
#include "shop/bundles/bundle_offer.h"

#include "shell/texts/message.h"
#include "shop/texts.h"

BundleOffer DescribeOffer(const BundleItemInfoDto& info) {
    if (info.bundleExchangeType == BundleItemInfoDto::BOUGHT) return {Message::PurchaseTabLabel};
    if (info.bundleExchangeType == BundleItemInfoDto::NOT_FOR_SALE)
        return {Message::BundleExchangeNotReplaced};
    if (info.bundleBeforePoint <= 0) return {Message::BundleExchangeComp};
    if (info.bundleAfterPoint <= 0) return {Message::BundleExchangeNotReplaced};
    BundleOffer offer{fmt::format(Message::PurchaseStory, info.bundleAfterPoint), true};
    if (info.defaultAfterPoint == info.defaultBeforePoint) return offer;
    // If the bundle fell from 1000 to 800, and this reader's price from 600 to 480, the label
    // shows 480, priceBefore is 600, and the note appears because 480 < 800.
    offer.priceBefore = info.bundleBeforePoint;
    offer.excludesOwnedItems = info.bundleAfterPoint < info.defaultAfterPoint;
    return offer;
}
