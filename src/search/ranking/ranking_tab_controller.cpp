// The page of the rankings in the home: it loads them before it shows them.
#include "platform/scene/layout.h"
#include "platform/scene/types.h"
#include "search/ranking/ranking_dao.h"

class RankingTabController : public Component {
protected:
    // Once, or again where the reader has left before the server answered.
    void OnEnable() override {
        if (!Host().Child("Ranking")) Start(StartTask());
    }

private:
    Task<> StartTask() {
        co_await RankingTabDao::Using();
        Layout::Load("Scene/Home/Layout/Ranking")->Instantiate(&Host())->SetName("Ranking");
    }
};

static const auto type = ComponentType<RankingTabController>("RankingTabController");
