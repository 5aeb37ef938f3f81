#include "shared/home/sale_end.h"

#include "shared/home/home_dao.h"
#include "shell/calls/fetch_reader.h"
#include "shell/popups/next_end.h"
#include "shell/startup/master_data.h"

Task<> SaleEnd(const Component& page) {
    if (!HomeData().timeSale.IsOver()) co_await NextEnd(page, {HomeData().timeSale});
    EditHomeData().timeSale = {};
    co_await RenewMasterData();
    co_await CommonWebRequest::FetchReaderQuietly();
}
