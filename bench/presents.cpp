// What presents cost: the way to the day's first card, and the look for news that the header takes.
#include <benchmark/benchmark.h>

#include "bonuses/campaigns/box/campaign_panel.h"
#include "core/storage/session_data.h"
#include "platform/at_start.h"
#include "platform/scene/scenes.h"
#include "shell/calls/common_web_request.h"
#include "tests/support/server_screen.h"

namespace {

class Morning : public ServerScreen {
public:
    Morning() : ServerScreen(Stories::Sample) {
        AtStart::Run();
        BecomeUser();
        Finish(LoadUser());
        SessionData::Set(SessionDataKey::HOME_RENEWAL, true);
    }
    void TestBody() override {}

    static void OpenHome() {
        Scenes::Load("MainScene");
        WaitUntil([] { return Object::Find("BeginnerLoginBonusEffectPopup(Clone)") != nullptr; });
    }

private:
    static Task<> LoadUser() { co_await CommonWebRequest::FetchReader(); }
};

// The renewed home of a new reader, the catalogue and the server's answers included.
void HomeUpToTheFirstCard(benchmark::State& state) {
    Morning morning;
    for (auto _ : state) Morning::OpenHome();
}
BENCHMARK(HomeUpToTheFirstCard)->Iterations(1)->Unit(benchmark::kMillisecond);

void LookForNews(benchmark::State& state) {
    Morning morning;
    Morning::OpenHome();
    auto* box = Object::FindFirst<CampaignPanel>();
    for (auto _ : state) box->CheckCampaignBatch();
}
BENCHMARK(LookForNews)->Unit(benchmark::kMicrosecond);

}  // namespace
