#include "shared/home/sale_end.h"

#include "shared/home/home_dao.h"
#include "shell/calls/fetch_reader.h"
#include "shell/popups/next_end.h"
#include "shell/startup/master_data.h"
#include "state/master/master_dao.h"

namespace {

bool ArePricesOld() { return HomeData().timeSale.HasEndedSince(MasterDao::AskedAt()); }

}  // namespace

Task<> SaleEnd(const Component& page) {
    if (!ArePricesOld()) co_await NextEnd(page, {HomeData().timeSale});
    co_await RenewPrices();
}

// The catalogue comes last: where the reader leaves before, the next page asks again.
Task<> RenewPrices() {
    if (!ArePricesOld()) co_return;
    co_await CommonWebRequest::FetchReader();
    MasterDao::Reset();
    co_await LoadMasterData();
}
