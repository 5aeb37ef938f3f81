// The story that is cheaper in a new reader's first days. The app counts down the last day.
#pragma once

#include "sample/records/sale.h"
#include "sample/server/call.h"

namespace Sample {

const Sale& SaleOf(const Request& request);
DateTime EndFor(const Request& request, const Sale& sale);

}  // namespace Sample
