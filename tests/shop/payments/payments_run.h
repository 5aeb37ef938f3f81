// A reader whose calls lose their connection just when they take something, or give it.
#pragma once

#include "sample/server/line/moment.h"
#include "sample/server/readers/gift_box.h"
#include "shared/home/home_dao.h"
#include "tests/support/choosing_reader.h"

class PaymentsRun : public ChoosingReader {
protected:
    Sample::User Books() const {
        return server_->GetUser(Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID));
    }
    void Change(const std::function<void(Sample::User&)>& change) {
        server_->Change(Books().id, change);
        Result(CommonWebRequest::FetchReader());
    }
    // The next call of the kind that is tried.
    void Break() { lose_(); }

    static void LoadVote() {
        const Json::Tree home = FetchHome();
        EditHomeData().homeDataDao(home->at("home"));
        SessionData::Set(SessionDataKey::VOTE_ID, 1);
    }

    std::function<void()> lose_;
};
