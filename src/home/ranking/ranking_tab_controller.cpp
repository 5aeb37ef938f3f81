// The home's page with the rankings, which are loaded before they are shown.
#include "home/ranking/ranking_dao.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"

class RankingTabController : public Component {
protected:
    // Loads the rankings on the first visit. If there are none afterwards, such as after a failure, the next
    // visit loads them again.
    void OnEnable() override {
        Object* page = Host().Child("Ranking");
        if (page && !RankingTabDao::Rankings().rankings.empty()) return;
        if (page) page->DestroyNow();
        Start(StartTask());
    }

private:
    Task<> StartTask() {
        co_await RankingTabDao::Using();
        Layout::Load("Scene/Home/Layout/Ranking")->Instantiate(&Host())->SetName("Ranking");
    }
};

static const auto type = ComponentType<RankingTabController>("RankingTabController");
