// Keeps prices up to date: they are old if a sale has ended since they were loaded. A page with prices waits
// for new ones:
//
//     co_await UntilSaleEnd(*this);
//     ShowPrices();
#pragma once

#include "platform/scene/component.h"

Task<> UntilSaleEnd(const Component& page);
Task<> RenewPrices();  // if prices are old, loads the reader's data and the catalogue again
