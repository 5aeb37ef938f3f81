#include "shared/home/until_sale_end.h"

#include "shared/home/home_dao.h"
#include "shell/calls/refresh_user.h"
#include "shell/popups/until_next_expiry.h"
#include "shell/startup/master_data.h"
#include "state/master/master_dao.h"

namespace {

bool ArePricesOld() { return HomeData().timeSaleCountdown.HasEndedSince(MasterDao::RequestTime()); }

}  // namespace

Task<> UntilSaleEnd(const Component& page) {
    if (!ArePricesOld()) co_await UntilNextExpiry(page, {HomeData().timeSaleCountdown});
    co_await RenewPrices();
}

// Loads the catalogue last, because its time decides whether prices are old. If the reader leaves before, the
// next page tries again.
Task<> RenewPrices() {
    if (!ArePricesOld()) co_return;
    co_await CommonWebRequest::RefreshUser();
    MasterDao::Reset();
    co_await LoadMasterData();
}
