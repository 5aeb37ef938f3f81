// For tests with a screen and a sample server. The newest challenges count as seen, so that they don't cover
// the home.
#pragma once

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/scenes.h"
#include "sample/server/readers/belongings.h"
#include "sample/server/readers/shop_orders.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/refresh_user.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/startup/master_data.h"
#include "tests/support/screen.h"
#include "tests/support/server_run.h"

class ServerScreen : public ServerRun, public Screen {
protected:
    explicit ServerScreen(Stories stories = Stories::Small) : ServerRun(stories) {
        Tacet::TcPermanentData::SetData(PrefsDataKey::CHALLENGE_START_DATE, "2099-01-01");
        Root();
    }

    static void FetchCatalogueAndReader() {
        Result(LoadMasterData());
        Result(CommonWebRequest::RefreshUser());
    }

    static void Go(SceneName scene) { CommonSceneManager::Go(scene); }
    static bool Arrives(SceneName scene) {
        return WaitUntil([scene] { return Scenes::Active() == EnumName(scene); });
    }

    void ChangeReader(const std::function<void(Sample::User&)>& change) {
        server_->ChangeUser(ReaderId(), change);
        Result(CommonWebRequest::RefreshUser());
    }
    void SetReaderBalance(Sample::Currency currency, int count) {
        ChangeReader([=](Sample::User& user) { Sample::SetBalance(user, currency, {.free = count}); });
    }
    // Gives the reader a plan, but not its points or hearts.
    void JoinPlan(const char* plan = "pirou.plan.normal") {
        ChangeReader([plan](Sample::User& user) {
            Sample::AddOrder(user, {.id = "1", .productId = plan, .price = 1100, .time = Dates::Now()});
        });
    }
    // Waits until the shop is open, and closes it afterwards.
    void JoinPlanInShop(const char* plan = "pirou.plan.normal") {
        ASSERT_TRUE(WaitUntil([] { return Popup("ShopPopup") || Popup("ShopSmallPopup"); }));
        JoinPlan(plan);
        CommonPopupManager::ClosePopup();
    }

    // Reads a chapter, and returns the server's reply to the call that ends it. Story 101 begins with the
    // scenario 201011.
    static Json::Tree ReadChapter(int scenario, bool paysWithoutQuestion = false) {
        const int story = scenario / 10 % 10'000;
        for (const char* call : {CairnConfig::API_GET_SCRIPT, CairnConfig::API_STORY_START})
            Result(CommonWebRequest::Api(call, {{"scenario_id", scenario}}));
        return Result(CommonWebRequest::Api(CairnConfig::API_STORY_END,
                                            {{"gstory_id", std::to_string(story)},
                                             {"scenario_id", scenario},
                                             {"title_id", story / 100},
                                             {"daily_free_id", 0},
                                             {"story_skip_flag", paysWithoutQuestion ? 1 : 0},
                                             {"reward_chapter_appli_flag", 1}}));
    }
    // Loads the home as a new installation does.
    static Json::Tree FetchHome(Json::Object seen = {}) {
        seen["user_install_type"] = 0;
        seen["player_type"] = 1;
        return Result(CommonWebRequest::Api(CairnConfig::API_GET_HOME, seen));
    }
};
