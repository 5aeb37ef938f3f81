#include "sample/server/stories/sale.h"

#include "sample/server/readers/newcomers.h"

namespace Sample {

DateTime EndFor(const Request& request, const Sale& sale) {
    if (request.Setting("sale") == 0)
        return FirstDay(request.user, request.now) + std::chrono::days(sale.days);
    const std::int64_t now = request.now.time_since_epoch().count();
    const std::int64_t since = request.user.state.emplace("sale_since", now).first->second.as_int64();
    return std::chrono::floor<std::chrono::hours>(DateTime(std::chrono::seconds(since))) +
           std::chrono::hours(sale.hours);
}

const Sale& SaleOf(const Request& request) { return request.catalogue.Read<Sale>("sale"); }

}  // namespace Sample
