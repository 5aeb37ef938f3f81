// Keeps prices up to date. Prices are outdated if a sale has ended since they were loaded. A page with prices
// waits for new ones:
//
//     co_await UntilSaleEnd(*this);
//     ShowPrices();
#pragma once

#include "platform/scene/component.h"

Task<> UntilSaleEnd(const Component& page);  // waits until a sale has ended and the new prices are loaded
Task<> RenewPrices();  // loads the reader's data and the catalogue again if prices are outdated
