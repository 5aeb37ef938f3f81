/*
 * Sends API calls to a sample server and checks both sides: the reply object that the caller gets,
 * and the query, fields, user and IV that the server received. A test first becomes a user, whose
 * id and key the calls use, then sets the status and body for a path, sends the call, and looks at
 * the reply or at the recorded calls. The address, the timeout and the stored key are shared
 * settings, so they have to be set before the call that they are meant for.
 */
#include "core/net/tc_http_web_request.h"

#include <gmock/gmock.h>

#include "core/storage/prefs_data_key.h"
#include "platform/device/link_service.h"
#include "tests/support/server_run.h"

namespace {

using Sample::Fault;
using Tacet::ApiResponseInfo;
using Tacet::TcHttpWebRequest::ErrorStatus;
using testing::ElementsAre;

class RequestTest : public ServerRun {
protected:
    ApiResponseInfo Ask(const std::string& path, Json::Object fields = {}) {
        return Result(Tacet::SendOnce(path, std::move(fields)));
    }
};

TEST_F(RequestTest, ReportsTheErrorInTheReply) {
    struct Case {
        int status;
        std::string body;
        bool result;
        ErrorStatus errorStatus;
        int code;
        std::string data;  // empty if there is none
        std::string message;
    };
    // Text is accepted where it fits, such as "True" or "7001", but 1 isn't a valid result. The
    // three bodies with status 200 that report None have no line in which a { is followed by a },
    // which is so even for valid JSON spread over several lines. The <style> line has both, so it
    // counts as a broken reply and gives ApiError.
    const Case cases[] = {
        {200, R"({"result":true,"data":{"b":[1,"恋"],"a":null}})", true, ErrorStatus::None, 0,
         R"({"b":[1,"恋"],"a":null})"},
        {200, R"({"result":"True"})", true, ErrorStatus::None, 0, R"({"result":"True"})"},
        {200, R"({"result":false,"data":[]})", false, ErrorStatus::ApiError, 0, "[]"},
        {200, R"({"data":{}})", false, ErrorStatus::ApiError, 0, "{}"},
        {200, R"({"result":1,"data":{}})", false, ErrorStatus::ApiError, 0, "{}"},
        {200, R"({"result":false,"data":{},"error":{"error_status":7000,"error_message":"休み"}})", false,
         ErrorStatus::Maintenance, 7000, "{}", "休み"},
        {200, R"({"result":false,"data":{},"error":{"error_status":"7001"}})", false,
         ErrorStatus::MaintenanceParts, 7001, "{}"},
        {200, R"({"result":false,"data":{},"error":{"error_status":1003}})", false, ErrorStatus::Transferred,
         1003, "{}"},
        {200, R"({"result":false,"data":{},"error":{"error_status":1004}})", false,
         ErrorStatus::AccountDeleted, 1004, "{}"},
        {200, R"({"result":false,"data":{},"error":{"error_status":8000}})", false, ErrorStatus::ForceUpdate,
         8000, "{}"},
        {200, R"({"result":false,"data":{},"error":{"error_status":9900}})", false, ErrorStatus::ApiError,
         9900, "{}"},
        {200, R"({"result":false,"data":{},"error":{"error_status":42,"error_message":5}})", false,
         ErrorStatus::ApiError, 42, "{}", "5"},
        {200, R"({"result":false,"data":{},"error":{"error_status":"x","error_message":"m"}})", false,
         ErrorStatus::ApiError, 0, "{}", "m"},
        {200, R"({"result":false,"data":{},"error":{"error_status":7,"error_message":null}})", false,
         ErrorStatus::ApiError, 7, "{}", ""},
        {200, R"([{"result":true}])", false, ErrorStatus::ApiError, 0, R"([{"result":true}])"},
        {200, "<style>p { margin: 0 }</style>", false, ErrorStatus::ApiError, 0, ""},
        {200, R"({"result":true,"data":{"a":}})", false, ErrorStatus::ApiError, 0, ""},
        {200, "{\n\"result\":true\n}", false, ErrorStatus::None, 0, ""},
        {200, "}\n<html>{\n", false, ErrorStatus::None, 0, ""},
        {200, "", false, ErrorStatus::None, 0, ""},
        {408, R"({"result":true})", false, ErrorStatus::Timeout, 9900, ""},
        {500, R"({"result":true})", false, ErrorStatus::ApiError, 500, ""},
        {302, "", false, ErrorStatus::ApiError, 302, ""},
    };
    BecomeUser();
    for (const Case& test : cases) {
        // With a status other than 200 the body doesn't count: 500 is an error though its body
        // says true. 408 becomes a timeout with code 9900, while the same 9900 inside a body is an
        // ordinary ApiError.
        server_->SetFault("/api", test.status, test.body);
        const ApiResponseInfo reply = Ask("/api");
        EXPECT_EQ(reply.result, test.result) << test.body;
        EXPECT_EQ(reply.errorInfo.errorStatus, test.errorStatus) << test.body;
        EXPECT_EQ(reply.errorInfo.code, test.code) << test.body;
        EXPECT_EQ(reply.errorInfo.message, test.message) << test.body;
        // If the reply has no "data", the whole reply is given instead, as for {"result":"True"}
        // and for the list.
        EXPECT_EQ(reply.data ? boost::json::serialize(*reply.data) : "", test.data) << test.body;
    }
}

TEST_F(RequestTest, ReportsConnectionErrorsAndTimeouts) {
    BecomeUser();
    Tacet::TcAppConfig::API_DOMAIN = "http://127.0.0.1:1";  // no server there
    EXPECT_EQ(Ask("/api").errorInfo.errorStatus, ErrorStatus::ApiError);

    // Has to point to the sample server again, or the next call would fail to connect instead of
    // timing out.
    Tacet::TcAppConfig::API_DOMAIN = server_->Address();
    Tacet::TcAppConfig::API_TIMEOUT = 100;
    server_->SetFault("/api", Fault::Silence);
    EXPECT_EQ(Ask("/api").errorInfo.errorStatus, ErrorStatus::Timeout);
}

TEST_F(RequestTest, KeepsTheOrderOfItsFields) {
    const Sample::User user = BecomeUser();
    server_->SetFault("/api", 200, R"({"result":true})");
    // The caller's retry_count keeps its second place, but its value "mine" is replaced by the
    // real count, 0. Other fields stay as they are, and the common ones follow after them.
    ASSERT_TRUE(
        Ask("/api", Json::Object{{"z", 1}, {"retry_count", "mine"}, {"a", "恋"}, {"kmop_uid", 5}}).result);
    const Sample::ReceivedCall call = server_->Calls("/api").at(0);
    EXPECT_EQ(call.query, "uid=" + user.id + "&pfid=9");
    std::vector<std::string> names;
    for (const auto& field : call.fields) names.emplace_back(field.key());
    EXPECT_THAT(names, ElementsAre("z", "retry_count", "a", "kmop_uid", "install_token", "appli_version",
                                   "platform_id", "plain_flag", "integrate_flag", "vid", "old_vid"));
    EXPECT_EQ(call.fields.at("retry_count"), 0);
    EXPECT_EQ(call.fields.at("platform_id"), "9");
}

TEST_F(RequestTest, ARetrySendsTheSameUserAndFields) {
    const Sample::User user = BecomeUser();
    const Tacet::ApiRequestInfo call("/api", {{"a", 1}});
    // Switches to another user after the call was made. The call still has to go out under the
    // first user, whose id it took when it was constructed.
    BecomeUser();
    server_->SetFault("/api", 200, R"({"result":true})");
    std::set<std::string> ivs;
    for (int retryCount = 0; retryCount < 3; ++retryCount) {
        ASSERT_TRUE(Result(Tacet::Send(call, retryCount)).result);
        const Sample::ReceivedCall sent = server_->Calls("/api").back();
        EXPECT_EQ(sent.userId, user.id);
        EXPECT_EQ(sent.fields.at("a"), 1);
        EXPECT_EQ(sent.fields.at("retry_count"), retryCount);
        // Every attempt is encrypted with a new IV, even though it repeats the same user and
        // fields, so three attempts give three different ones.
        ivs.insert(sent.iv);
    }
    EXPECT_EQ(ivs.size(), 3u);
}

TEST_F(RequestTest, SendsDeviceIdsOnlyAfterTheTermsAreAccepted) {
    // Stands in for the device's service with two fixed ids, so that the test can tell them from
    // the empty text sent before.
    struct Link : LinkService {
        std::string DeviceId() const override { return "new"; }
        std::string TerminalKey() const override { return "old"; }
    };
    SetService<LinkService>(std::make_unique<Link>());
    BecomeUser();
    server_->SetFault("/api", 200, R"({"result":true})");
    Ask("/api");
    // The stored policy version marks the terms as accepted. Before that both fields are sent too,
    // but empty, so the list of fields doesn't change.
    Tacet::TcPermanentData::SetData(PrefsDataKey::POLICY_VERSION, "1");
    Ask("/api");
    const auto calls = server_->Calls("/api");
    EXPECT_EQ(calls.at(0).fields.at("vid"), "");
    EXPECT_EQ(calls.at(0).fields.at("old_vid"), "");
    EXPECT_EQ(calls.at(1).fields.at("vid"), "new");
    EXPECT_EQ(calls.at(1).fields.at("old_vid"), "old");
}

TEST_F(RequestTest, ChoosesTheCipherByTheLengthOfTheKey) {
    server_->SetFault("/api", 200, R"({"result":true})");
    EXPECT_TRUE(Ask("/api").result);  // without a user, it uses the default key
    // The three lengths that AES allows: 128, 192 and 256 bits.
    for (const std::size_t size : {16, 24, 32}) {
        BecomeUser(size);
        EXPECT_TRUE(Ask("/api").result) << size;
    }
    // 20 characters fit no AES key, so encrypting fails and the caller gets code 9999 without
    // anything being sent. The server has therefore counted one call with the default key and
    // three with users.
    Tacet::Core::TcPermanentDataCore::SetData(Tacet::TcPermanentData::KEY::AES_KEY, std::string(20, 'k'));
    const ApiResponseInfo reply = Ask("/api");
    EXPECT_EQ(reply.errorInfo.errorStatus, ErrorStatus::Exception);
    EXPECT_EQ(reply.errorInfo.code, 9999);
    EXPECT_EQ(CountCalls("/api"), 4u);  // the last call wasn't sent
}

TEST_F(RequestTest, NeverLogsPersonalData) {
    std::string log;
    const int listener =
        Log::AddListener([&](Log::Level, std::string_view text) { log.append(text) += '\n'; });
    const Sample::User user = BecomeUser();
    server_->SetFault("/api", 200, R"({"result":true,"data":{"secret_key":"geheim"}})");
    Ask("/api", Json::Object{{"first_name", "Hanako"}});
    // The listener writes to the local log by reference, so it has to be removed before the test
    // ends.
    Log::RemoveListener(listener);
    // Names of fields may be logged, but not their values. This check also shows that the call was
    // logged at all, as an empty log would pass the loop below.
    EXPECT_THAT(log, testing::HasSubstr("first_name"));
    for (const std::string& secret :
         {user.id, user.installToken, user.key, std::string("Hanako"), std::string("geheim")})
        EXPECT_THAT(log, testing::Not(testing::HasSubstr(secret)));
}

}  // namespace
