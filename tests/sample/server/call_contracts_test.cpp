/*
 * Checks the rules that a call's fields must meet. Check merges a test's fields into a common set,
 * passes them to CheckContract and returns its complaint, where an empty text means that the call
 * is accepted. The reader carries state from call to call, so the gift test keeps one reader for
 * its whole sequence, while the field test takes a new one for each case. A null reader stands for
 * an app that hasn't registered yet.
 */
#include "sample/server/call_contracts.h"

#include <gmock/gmock.h>

#include "core/net/cairn_config.h"
#include "sample/server/call.h"
#include "sample/server/http/static_files.h"

namespace {

using namespace CairnConfig;
using testing::HasSubstr;

std::string Check(const std::string& path, Json::Object fields, Sample::User* reader) {
    Json::Object all{{"kmop_uid", "5reader"},  {"install_token", ""}, {"appli_version", "1"},
                     {"platform_id", "9"},     {"retry_count", 0},    {"plain_flag", true},
                     {"integrate_flag", true}, {"vid", ""},           {"old_vid", ""}};
    // A test's field replaces the common field of the same name, so a test can also pass a bad
    // value for one of those.
    for (const auto& field : fields) all[field.key()] = field.value();
    return CheckContract(path, all, reader);
}

TEST(CallContractTest, ExistsForEveryCall) {
    std::set<std::string> withTerms, answered = Sample::CallHandler::Paths();
    for (const Sample::CallContract& terms : Sample::AllContracts()) withTerms.insert(terms.path);
    std::erase_if(answered, [](const std::string& path) {  // web pages need no contract
        return Sample::StaticFiles::IsPage(path) || path.starts_with("/api/test_");
    });
    std::vector<std::string> odd;
    // The algorithm needs sorted input, which both sets provide. It keeps the paths that are on
    // one side alone, so a call without a contract fails the test just like a contract without a
    // call.
    std::ranges::set_symmetric_difference(withTerms, answered, std::back_inserter(odd));
    EXPECT_THAT(odd, testing::IsEmpty());
}

TEST(CallContractTest, RejectsInvalidFields) {
    struct Case {
        const char* path;
        Json::Object fields;
        const char* complaint;
    };
    const Case cases[] = {
        {API_STORY_START, {{"scenario_id", 1}}, ""},
        {API_STORY_START, {{"scenario_id", "1"}}, "\"scenario_id\" must be int"},
        {API_STORY_START, {}, "\"scenario_id\" must be int"},
        {API_STORY_START, {{"scenario_id", 1}, {"senario_id", 1}}, "unknown field \"senario_id\""},
        {API_GET_BOOKSHELF, {{"offset", 0}}, ""},
        {API_GET_BOOKSHELF, {{"offset", 0}, {"last_get_date", 20261224}}, "\"last_get_date\" must be text?"},
        {API_GET_HOME_CAPTION, {{"gstory_id", {101, 102}}}, ""},
        {API_GET_HOME_CAPTION, {{"gstory_id", {101, "102"}}}, "\"gstory_id\" must be int[]"},
        {API_GET_SCRIPT, {{"scenario_id", 1}}, ""},
        {API_GET_SCRIPT, {{"scenario_id", 0}, {"gstory_id", 1}, {"title_id", 0}, {"chapter_id", 0}}, ""},
        {API_GET_SCRIPT, {{"scenario_id", 0}, {"gstory_id", 1}}, "must be int"},
    };
    for (const Case& test : cases) {
        Sample::User reader;
        const std::string complaint = Check(test.path, test.fields, &reader);
        EXPECT_THAT(complaint, HasSubstr(test.complaint)) << test.path;
        // Every text contains the empty text, so the check above can't fail for a valid call. This
        // one demands a complaint exactly where the case names one.
        EXPECT_EQ(complaint.empty(), *test.complaint == 0) << test.path << ": " << complaint;
    }
}

TEST(CallContractTest, AGiftIsRejectedUntilItsReceiverHasBeenChecked) {
    Sample::User reader;
    const auto look = [&](const char* receiver) {
        return Check(API_GET_GIFT_USER_INFO, {{"receive_user_id", receiver}, {"exchange_item_id", 7}},
                     &reader);
    };
    const auto give = [&](const char* receiver) {
        return Check(API_POST_GIFT, {{"receive_user_id", receiver}, {"m_exchange_item_id", 7}}, &reader);
    };
    EXPECT_THAT(give("5friend"), HasSubstr(API_GET_GIFT_USER_INFO));
    EXPECT_EQ(look("5friend"), "");
    EXPECT_EQ(give("5friend"), "");
    // The look at one receiver doesn't count for another.
    EXPECT_THAT(give("5other"), HasSubstr(API_GET_GIFT_USER_INFO));
}

TEST(CallContractTest, MostCallsAreRejectedBeforeRegistration) {
    EXPECT_EQ(Check(API_GET_INITIAL_POLICY, {}, nullptr), "");
    EXPECT_THAT(Check(API_GET_POLICY, {}, nullptr), HasSubstr("registered"));
}

}  // namespace
