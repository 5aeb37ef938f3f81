// Prices are old when a sale has ended since they came. A page that shows some waits for new ones:
//
//     co_await UntilSaleEnd(*this);
//     ShowPrices();
#pragma once

#include "platform/scene/component.h"

Task<> UntilSaleEnd(const Component& page);
Task<> RenewPrices();  // where they are old by now: the reader's own, and the catalogue's
