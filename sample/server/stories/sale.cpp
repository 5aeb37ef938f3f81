/*
 * Finds the end of a reader's sale: whole days after their first day or, if the "sale" setting
 * isn't 0, hours after their first call, rounded down to the full hour.
 */
#include "sample/server/stories/sale.h"

#include "sample/server/readers/newcomers.h"

namespace Sample {

DateTime EndFor(const Request& request, const Sale& sale) {
    if (request.Setting("sale") == 0) return FirstDay(request) + std::chrono::days(sale.daysUntilEnd);
    return std::chrono::floor<std::chrono::hours>(FirstCall(request)) +
           std::chrono::hours(sale.hoursUntilEnd);
}

const Sale& SaleOf(const Request& request) { return request.catalogue.Read<Sale>("sale"); }

}  // namespace Sample
