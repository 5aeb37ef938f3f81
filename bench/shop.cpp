// From the tap on the balances to the shop's first list, with 60 products and without the server's part; and
// a frame in which ten offers count down.
#include <benchmark/benchmark.h>

#include "sample/server/line/wire.h"
#include "shell/popups/common_popup_manager.h"
#include "shop/shop.h"
#include "tests/support/store_screen.h"

namespace {

// Measures opening the shop and then a single frame of it while offers are shown. Reader replaces
// the server's answer to the shop request with a fixed one, whose first packs are offers. OpenShop
// runs the app until the list is complete, and CloseShop makes room for the next opening.
constexpr int kProducts = 60, kOffers = 10;

class Reader : public StoreScreen {
public:
    explicit Reader(int offers) {
        Json::Array packs;
        for (int i = 0; i < kProducts; ++i) packs.push_back(Pack(i, i < offers));
        const Json::Object reply{{"point_item", packs}, {"month_total_payment", 0}};
        // Set before the shop is opened, so that ServersPart and OpenShop get the same reply.
        server_->Misbehave(CairnConfig::API_GET_SHOP, 200, Sample::Wire::Success(reply));
    }
    static void OpenShop() {
        Shop::Open(Shop::TAB::POINT);
        // The container may not exist yet or may still be inactive. Only the full number of rows
        // ends the wait.
        WaitUntil([] {
            const Object* list = Object::Find("PointContainer");
            return list && list->IsActive() && list->Child("Rows")->ChildCount() == kProducts;
        });
    }
    static void CloseShop() {
        CommonPopupManager::ClosePopup();
        // Lets the popup go away: a full list left behind would end the wait of the next OpenShop
        // at once.
        Wait(2);
    }
    // The same call without the shop.
    static double ServersPart() {
        const auto start = std::chrono::steady_clock::now();
        Result(CommonWebRequest::Api(CairnConfig::API_GET_SHOP, {{"bonus_set_appli_flag", 1}}));
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    }
    using StoreScreen::Tick;
    using StoreScreen::Wait;

private:
    // Pack 0 is named "60" and costs 120, pack 59 is named "3600" and costs 7,200. An offer's two
    // times lie eight hours apart, far more than the benchmark needs.
    static Json::Object Pack(int i, bool isOffer) {
        Json::Object pack{{"m_item_id", i},
                          {"product_id", fmt::format("pack.{}", i)},
                          {"name", std::to_string(60 * (i + 1))},
                          {"price", 120 * (i + 1)},
                          {"is_limited_item", isOffer},
                          {"free_point", i}};
        if (isOffer)
            pack["limited_item_info"] = {{"limited_item_time", "2027-05-01 20:00:00"},
                                         {"limited_now_date_time", "2027-05-01 12:00:00"},
                                         {"limited_item_caption", "今だけ"}};
        return pack;
    }
    void TestBody() override {}
};

void TapToFirstList(benchmark::State& state) {
    Reader reader(0);
    double server = 0;
    for (auto _ : state) {
        state.PauseTiming();
        server += Reader::ServersPart();
        state.ResumeTiming();
        Reader::OpenShop();
        state.PauseTiming();
        Reader::CloseShop();
        state.ResumeTiming();
    }
    // The timed span includes the request, so this mean in seconds has to be subtracted: 80 ms
    // with a counter of 0.02 leaves 60 ms for the app.
    state.counters["server"] = benchmark::Counter(server, benchmark::Counter::kAvgIterations);
}
BENCHMARK(TapToFirstList)->Unit(benchmark::kMillisecond);

void FrameWithTenCountdowns(benchmark::State& state) {
    Reader reader(kOffers);
    Reader::OpenShop();
    Reader::Wait(1);
    for (auto _ : state) Reader::Tick();
}
BENCHMARK(FrameWithTenCountdowns)->Unit(benchmark::kMicrosecond);

}  // namespace
