/*
 * Times the loading of the catalogue and reports it if it took ten seconds or more, whether it
 * succeeded or not. The caller gets the result only after the report has ended.
 */
#include "shell/startup/master_data.h"

#include <fmt/chrono.h>

#include "platform/scene/clock.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/reports.h"
#include "state/master/master_dao.h"

namespace {

constexpr double kSlow = 10;  // seconds; slower loading is reported to the server

// Returns a text like "00:00:12.3456789".
std::string TimeText(double seconds) {
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;
    // A tick is a ten-millionth of a second, which gives seven decimals: 12.5 seconds are
    // 125,000,000 ticks, printed as 00:00:12.5000000.
    return fmt::format("{:%H:%M:%S}", Ticks(static_cast<std::int64_t>(seconds * Ticks::period::den)));
}

}  // namespace

Task<bool> LoadMasterData() {
    const double start = Clock::Now();
    const bool isLoaded = co_await MasterDao::Using(CommonWebRequest::Api(CairnConfig::API_GET_MASTER_CHECK));
    const double passed = Clock::Now() - start;
    if (passed >= kSlow) {
        co_await ErrorCallDao::DoErrorCallPostAPI("MasterDao Response All Comp Time : " + TimeText(passed),
                                                  ErrorCallDao::ERROR_TYPE::INFO);
    }
    co_return isLoaded;
}
