// Simulates a reader's phone, day by day. It makes the calls of the app's screens and keeps the data of their
// replies. Tests can also register checks for later days.
#pragma once

#include <gmock/gmock.h>

#include "core/json/number.h"
#include "core/net/cairn_config.h"
#include "core/net/tc_app_config.h"
#include "sample/server/readers/belongings.h"
#include "tests/sample/server/server_calls.h"

class ReaderLife : public ServerCalls {
protected:
    explicit ReaderLife(Stories stories = Stories::Sample) : ServerCalls(stories) { id_ = BecomeUser().id; }

    // Makes a call and returns the reply's data; empty if the server refuses the call.
    Json::Object Get(const std::string& path, Json::Object fields = {}, int retryCount = 0) {
        const Tacet::ApiResponseInfo answer = Ask(path, std::move(fields), retryCount);
        if (!answer.result || !answer.data || !answer.data->is_object()) return {};
        Json::Object data(answer.data->as_object(), {});
        if (const Json::Value* common = data.if_contains("common_user_data"))
            for (const auto& [key, value] : common->as_object()) userData_[key] = value;
        return data;
    }
    static int Number(const Json::Object& record, std::string_view key) {
        return Json::NumberIn(record, key);
    }
    static std::string Text(const Json::Object& record, std::string_view key) {
        const Json::Value* text = record.if_contains(key);
        return text && !text->is_null() ? Json::TextOf(*text) : "";
    }
    // The value under the key may be a list of records, or an object that contains them.
    static std::vector<Json::Object> Records(const Json::Object& from, std::string_view key) {
        std::vector<Json::Object> records;
        const Json::Value* list = from.if_contains(key);
        if (list && list->is_array())
            for (const Json::Value& each : list->get_array()) records.push_back(each.as_object());
        if (list && list->is_object())
            for (const auto& each : list->get_object()) records.push_back(each.value().as_object());
        return records;
    }
    static Json::Object In(const Json::Object& from, std::string_view key) {
        const Json::Value* part = from.if_contains(key);
        return part && part->is_object() ? part->get_object() : Json::Object();
    }

    int Points() const { return Number(userData_, "free_point") + Number(userData_, "charge_point"); }
    int Hearts() const { return Number(userData_, "heart") + Number(userData_, "charge_heart"); }
    bool Owns(int story) const {
        const Json::Value* owned = userData_.if_contains("purchase_gstory_list");
        return owned && std::ranges::count(owned->as_array(), Json::Value(story)) > 0;
    }

    bool Begins(int scenario) {
        return !Get(CairnConfig::API_GET_SCRIPT, {{"scenario_id", scenario}}).empty();
    }
    // Reads a chapter, and returns the server's reply to the call that ends it.
    Json::Object EndOf(int story, int scenario) {
        EXPECT_TRUE(Begins(scenario)) << scenario;
        Get(CairnConfig::API_STORY_START, {{"scenario_id", scenario}});
        return Get(CairnConfig::API_STORY_END, {{"gstory_id", std::to_string(story)},
                                                {"scenario_id", scenario},
                                                {"title_id", 0},
                                                {"reward_chapter_appli_flag", 0}});
    }
    bool Read(int story, int scenario) { return !EndOf(story, scenario).empty(); }
    // Chooses the first paid answer to a question. Returns how much affection the special ending still needs.
    int Choose(int story, int scenario, const Json::Object& question) {
        const Json::Object answer = Records(question, "choice_list").front();
        const Json::Object reply =
            Get(CairnConfig::API_STORY_PAIDSELECT_SELECTED, {{"gstory_id", story},
                                                             {"scenario_id", std::to_string(scenario)},
                                                             {"sheet_id", question.at("sheet_id")},
                                                             {"choice_answer", answer.at("choice_answer")},
                                                             {"coupon_m_get_item_id", 0}});
        EXPECT_EQ(Number(reply, "exchange_result"), 1) << scenario;
        return Number(reply, "score");
    }
    void Order(const char* product) {
        const std::string receipt = boost::json::serialize(Json::Object{
            {"orderId", fmt::format("order-{}-{}", day_, product)}, {"productId", product}, {"userId", id_}});
        EXPECT_EQ(Number(Get(Tacet::TcAppConfig::PURCHASE_API, {{"purchase_data", receipt}}), "give_status"),
                  1)
            << product;
    }

    void Change(const std::function<void(Sample::User&)>& change) { server_->ChangeUser(id_, change); }

    // Sets the clock to the morning after this many days.
    void Sleep(int days = 1) {
        day_ += days;
        now_ = *Dates::Parse("2026-12-01 07:30:00") + std::chrono::days(day_);
        server_->SetNow(now_);
    }
    void AdvanceClock(std::chrono::seconds time) { server_->SetNow(now_ += time); }
    std::string Now() const { return Dates::Text(now_); }

    // Registers a check for a later day. KeepPromises calls `isKept` on that day, or on the first day after
    // it that the test simulates, and expects true.
    void Promise(int day, std::string what, std::function<bool()> isKept) {
        promises_.push_back({day, fmt::format("day {}: {}", day_, what), std::move(isKept)});
    }
    void KeepPromises() {
        const auto later = std::ranges::stable_partition(
            promises_, [&](const Promised& promise) { return promise.day > day_; });
        std::vector<Promised> due(later.begin(), later.end());
        promises_.erase(later.begin(), later.end());
        for (const Promised& promise : due)
            EXPECT_TRUE(promise.isKept())
                << "on day " << day_ << " this expectation isn't met: " << promise.what;
    }

    std::string id_;
    Json::Object userData_;
    int day_ = 0;
    DateTime now_;

private:
    struct Promised {
        int day;
        std::string what;
        std::function<bool()> isKept;
    };
    std::vector<Promised> promises_;
};
