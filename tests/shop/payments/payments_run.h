// A reader whose calls lose their connection just when they take something, or give it.
#pragma once

#include "platform/ui/sight.h"
#include "sample/server/line/moment.h"
#include "sample/server/readers/gift_box.h"
#include "shared/home/home_dao.h"
#include "tests/support/choosing_reader.h"

class PaymentsRun : public ChoosingReader {
protected:
    Sample::User Books() const { return server_->GetUser(ReaderId()); }
    void Change(const std::function<void(Sample::User&)>& change) {
        server_->Change(Books().id, change);
        Result(CommonWebRequest::FetchReader());
    }
    // The next call of the kind that is tried.
    void Break() { lose_(); }

    // Says yes to the question that has just opened. A hasty reader has tapped there before, for the second
    // time where the first tap had opened it: that counts for nothing.
    void Answer(std::string_view popup, std::string_view button) {
        Answer([=] {
            const Object* question = Popup(popup);
            return question ? static_cast<const Object*>(question->Child(button)) : nullptr;
        });
    }
    using Finder = std::function<const Object*()>;
    void Answer(const Finder& find) {
        if (hurry_) hurry_(find);
        ASSERT_TRUE(WaitUntil([&] { return find() && Sight::AreaOf(*find()); }));
        Tap(*find());
    }
    std::function<void(const Finder& button)> hurry_;

    static void LoadVote() {
        const Json::Tree home = FetchHome();
        EditHomeData().homeDataDao(home->at("home"));
        SessionData::Set(SessionDataKey::VOTE_ID, 1);
    }

    std::function<void()> lose_;
};
