#include "core/storage/session_data.h"

#include "tests/support/run.h"

namespace {

using namespace SessionDataKey;
using SessionDataTest = Run;

enum class Tab { First, Second };
constexpr SessionKey<Tab> kTab;

TEST_F(SessionDataTest, ReturnsStoredValues) {
    SessionData::Set(kTab, Tab::Second);
    SessionData::Set(WEBVIEW_URL, "page");
    SessionData::Set(SCORE_BASE_LIST, std::vector{3, 1, 2});
    EXPECT_EQ(SessionData::Get<Tab>(kTab), Tab::Second);
    EXPECT_EQ(SessionData::Get<std::string>(WEBVIEW_URL), "page");
    EXPECT_EQ(SessionData::Get<std::vector<int>>(SCORE_BASE_LIST), (std::vector{3, 1, 2}));
}

TEST_F(SessionDataTest, ReturnsTheDefaultForMissingValues) {
    EXPECT_EQ(SessionData::Get<int>(VOTE_ID), 0);
    EXPECT_EQ(SessionData::Get(VOTE_ID, -1), -1);
    SessionData::Set(VOTE_ID, 5);
    SessionData::Delete(VOTE_ID);
    SessionData::Delete(VOTE_ID);
    EXPECT_EQ(SessionData::Get(VOTE_ID, -1), -1);
}

TEST_F(SessionDataTest, TakeRemovesTheValue) {
    SessionData::Set(VOTE_ID, 5);
    EXPECT_EQ(SessionData::Take(VOTE_ID), 5);
    EXPECT_EQ(SessionData::Take(VOTE_ID, -1), -1);
}

TEST_F(SessionDataTest, EditChangesTheStoredValue) {
    SessionData::Edit(SCORE_BASE_LIST).push_back(3);
    SessionData::Edit(SCORE_BASE_LIST).push_back(1);
    EXPECT_EQ(SessionData::Get(SCORE_BASE_LIST), (std::vector{3, 1}));
}

// Values of other types than the key's must not compile.
template <class Value, class T>
concept CanHold = requires(SessionKey<T> key, Value value) {
    SessionData::Set(key, value);
};
static_assert(CanHold<int, int> && CanHold<const char*, std::string>);
static_assert(!CanHold<int, bool> && !CanHold<bool, int> && !CanHold<int, std::int64_t> &&
              !CanHold<int, Tab>);

}  // namespace
