/*
 * Checks which events the marketing code passes to the attribution and analytics services. Two
 * fakes turn each event into text and append it to a static list, which the fixture clears before
 * it installs the fakes. The tests compare these lists, so they also notice events that should not
 * have been sent.
 */
#include <gmock/gmock.h>

#include "core/device/adjust_settings.h"
#include "core/device/firebase_analytics_manager.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/analytics.h"
#include "platform/device/attribution.h"
#include "tests/support/data_run.h"

namespace {

using testing::ElementsAre;

class MarketingTest : public DataRun {
protected:
    struct Reports : Attribution {
        static inline std::vector<std::string> sent;
        // Puts the event on one line, with the revenue last and only if there is one, as in
        // "price=480 480JPY".
        void Send(const Event& event) override {
            std::string text = event.token + ":";
            for (const auto& [name, value] : event.parameters) text += fmt::format(" {}={}", name, value);
            if (event.revenue) text += fmt::format(" {}{}", *event.revenue, event.currency);
            sent.push_back(text);
        }
    };
    struct Counter : Analytics {
        static inline std::vector<std::string> counted;
        // The fixture doesn't reset this, so a test that depends on it must set it first.
        static inline bool ready = false;
        bool IsReady() const override { return ready; }
        void Count(const std::string& event) override { counted.push_back(event); }
    };

    MarketingTest() {
        Reports::sent.clear();
        Counter::counted.clear();
        SetService<Attribution>(std::make_unique<Reports>());
        SetService<Analytics>(std::make_unique<Counter>());
    }
};

TEST_F(MarketingTest, SendsTheDevicesIdsOnlyAfterTheTermsAreAccepted) {
    AdjustSettings::WakeUp = "abc123";
    AdjustSettings::TrackEventWakeUp();
    // Storing a policy version counts as accepting the terms. Before that, vid1 and vid2 are left
    // out entirely; afterwards they are sent even if they are empty.
    Tacet::TcPermanentData::SetData("POLICY_VERSION", "3");
    AdjustSettings::TrackEventWakeUp();
    EXPECT_THAT(Reports::sent,
                ElementsAre("abc123: platform_id=9 contents_id=182 kmop_uid= token=abc123",
                            "abc123: platform_id=9 contents_id=182 kmop_uid= vid1= vid2= token=abc123"));
}

TEST_F(MarketingTest, SendsTutorialEventsOnlyForAKnownTitle) {
    using namespace SessionDataKey;
    SessionData::Set(TUTORIAL_TITLE_TOKEN_ID, 4);
    // Title 0 means that no title is known. It still replaces the stored 4, but sends nothing.
    AdjustSettings::TrackEventTutorialPrologue(0);
    EXPECT_EQ(SessionData::Get<int>(TUTORIAL_TITLE_TOKEN_ID), 0);
    EXPECT_THAT(Reports::sent, ElementsAre());
    AdjustSettings::TrackEventTutorialPrologue(12);
    EXPECT_THAT(Reports::sent, ElementsAre(testing::EndsWith("start_title=12")));
    AdjustSettings::TrackEventTutorialEnd(0);
    EXPECT_EQ(Reports::sent.size(), 1U);
}

TEST_F(MarketingTest, SendsRevenueOnlyIfThePriceIsANumber) {
    // A price that is not a number still goes out as a parameter. Only the revenue is left out, so
    // all three purchases are reported.
    for (const char* price : {"480", "free", ""}) AdjustSettings::AdjustPurchaseSend("abc123", price);
    EXPECT_THAT(Reports::sent, ElementsAre(testing::EndsWith("price=480 480JPY"),
                                           testing::EndsWith("price=free"), testing::EndsWith("price=")));
}

TEST_F(MarketingTest, IfTheAnalyticsServiceIsNotReadyScreensAreReportedLater) {
    Counter::ready = false;
    // This comes before the component exists and before the service is ready, so the name has to
    // be kept until both are there.
    FirebaseAnalyticsManager::AnalyticsLoadScene("TopScene");
    Object::Create("FirebaseAnalyticsManager")->Add<FirebaseAnalyticsManager>();
    Tick(2);
    FirebaseAnalyticsManager::AnalyticsLoadScene("HomeScene");
    EXPECT_THAT(Counter::counted, ElementsAre());
    Counter::ready = true;
    // Both screens arrive together and in the order in which they were loaded.
    Tick(2);
    EXPECT_THAT(Counter::counted, ElementsAre("scene_TopScene", "scene_HomeScene"));
}

}  // namespace
