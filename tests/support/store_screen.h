// For tests with a screen, the sample server and the sample store. The reader is an adult.
#pragma once

#include "platform/window.h"
#include "sample/server/readers/belongings.h"
#include "sample/store/sample_store.h"
#include "shell/calls/common_web_request.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "tests/support/server_screen.h"

class StoreScreen : public ServerScreen {
protected:
    StoreScreen() : ServerScreen(Stories::Sample), user_(BecomeUser().id) {
        ShowGuides(false);
        Prepare();
    }

    // Sets whether guides explain the shop and its tickets, as on a first visit.
    void ShowGuides(bool shown) {
        server_->ChangeUser(user_, [shown](Sample::User& user) {
            for (const int guide : {9, 17}) Sample::SetTutorialSeen(user, 0, guide, !shown);
        });
    }

    void BeginNewRun() {
        ServerScreen::BeginNewRun();
        Window::OpenInMemory({480, 854});
        Root();
        Prepare();
    }

    int BoughtPoints() const {
        return Sample::BalanceOf(server_->GetUser(user_), Sample::Currency::Point).bought;
    }

    const std::string user_;
    Sample::Store* store_ = nullptr;

private:
    void Prepare() {
        auto store = std::make_unique<Sample::Store>(DataFolder::Path() / "store.json");
        store_ = store.get();
        SetService<Billing>(std::move(store));
        EXPECT_TRUE(Result(CommonWebRequest::RefreshUser()));
        EXPECT_TRUE(Result(MasterDao::Using(CommonWebRequest::Api(CairnConfig::API_GET_MASTER_CHECK))));
        EditUser().birthDay = 1990'01'01;
    }
};
