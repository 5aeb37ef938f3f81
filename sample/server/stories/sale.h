// The story that costs less for a new reader's first days. On the last one the app counts down.
#pragma once

#include "sample/records/sale.h"
#include "sample/server/call.h"

namespace Sample {

const Sale& SaleOf(const Request& request);
DateTime EndFor(const Request& request, const Sale& sale);

}  // namespace Sample
