/*
 * Sends one API call that a developer has typed, and shows the reply or the error. The inputs and
 * results are in one record, which FillApiPage creates before the other functions use it
 * unchecked. The rows edit that record or read it through callbacks, so the coroutine API just
 * writes its results there. A call first stores the inputs as preferences and saves the identity.
 * After a failed encrypted call, the coroutine stays alive and waits until the retry button clears
 * a flag.
 */
#include "app/devtools/harness/harness.h"
#include "app/devtools/tools/debug_info.h"
#include "app/devtools/tools/masked.h"
#include "core/net/tc_http_web_request.h"
#include "platform/files/preferences.h"
#include "platform/run_state.h"

namespace {

using ErrorStatus = Tacet::TcHttpWebRequest::ErrorStatus;

constexpr char kDefaultPath[] = "/tcd/contents/webroot/test_api.php";
constexpr std::size_t kLongestText = 3000;  // bytes of a reply that are shown

struct ApiTest {
    std::string path = Preferences::GetText("API_STR", kDefaultPath);
    std::string post = Preferences::GetText("POST_STR");
    // API() writes "True" or "False". Any other text, such as the default "false", counts as
    // false.
    bool isPlain = Preferences::GetText("IS_PLANE", "false") == "True";
    std::string key, value;  // name and value of the field that the Add button adds
    std::string response, error;
    bool canRetry = false;  // the call has failed, and waits for the retry button
    Harness::Identity* reader = nullptr;
};
RunState<std::optional<ApiTest>> test;

std::string ErrorText(const Tacet::ApiErrorInfo& error) {
    switch (error.errorStatus) {
        case ErrorStatus::Transferred:
        case ErrorStatus::Maintenance:
        case ErrorStatus::ForceUpdate:
        case ErrorStatus::ApiError:
            return fmt::format("{}:{}", error.code, error.message);
        case ErrorStatus::Timeout:
            return "タイムアウトしました";
        case ErrorStatus::Exception:
            return error.exception;
        default:
            return "不明なエラーが発生しました";
    }
}

void Take(const Tacet::ApiResponseInfo& reply) {
    // API() has emptied both texts before the call, so the one that isn't set here stays empty.
    if (!reply.result) {
        (*test)->error = ErrorText(reply.errorInfo);
        return;
    }
    // Uses the data that is already parsed, if there is any, and else parses the text. A reply
    // that isn't JSON is shown as it came.
    const Json::Tree data = reply.data ? reply.data : Json::Parse(reply.text);
    std::string text = data ? boost::json::serialize(Masked(*data)) : reply.text;
    if (text.size() > kLongestText) {
        // In UTF-8, the second and later bytes of a letter have the form 10xxxxxx. If a letter of
        // three bytes starts at byte 2999, `end` moves from 3000 back to 2999, and the letter is
        // dropped whole.
        const auto isWithinLetter = [&](std::size_t place) { return (text[place] & 0xC0) == 0x80; };
        std::size_t end = kLongestText;
        while (isWithinLetter(end)) --end;
        text = text.substr(0, end) + "…";
    }
    (*test)->response = std::move(text);
}

Task<> API() {
    ApiTest& page = **test;
    Preferences::Set("API_STR", page.path);
    Preferences::Set("POST_STR", page.post);
    Preferences::Set("IS_PLANE", page.isPlain ? "True" : "False");
    page.reader->Save();
    // If the typed text isn't a JSON object, the call is still sent, but without fields.
    const Json::Object fields = Harness::ParseFields(page.post).value_or(Json::Object());
    const Tacet::ApiRequestInfo call(page.path, fields);
    for (int retryCount = 0;; ++retryCount) {
        page.canRetry = false;
        page.response = page.error = "";
        Tacet::ApiResponseInfo reply;
        if (page.isPlain)
            reply = co_await Tacet::SendUnencrypted(call.url, fields, {});
        else
            reply = co_await Tacet::Send(call, retryCount);
        Take(reply);
        // An unencrypted call ends after one try, even if it has failed.
        if (reply.result || page.isPlain) co_return;
        page.canRetry = true;
        // The next round sends the same `call` with a higher count. Edits made to the fields while
        // it waits have no effect on it.
        co_await Until([&page] { return !page.canRetry; });
    }
}

void AddParam() {
    ApiTest& page = **test;
    auto fields = Harness::ParseFields(page.post);
    // An empty PARAM counts as an empty object, so the name "id" and the value "5" give
    // {"id":"5"}. The value is added as a string, and replaces a field of the same name.
    if (page.key.empty() || page.value.empty() || !fields) return;
    (*fields)[page.key] = page.value;
    page.post = boost::json::serialize(*fields);
    page.key = page.value = "";
}

}  // namespace

std::optional<Json::Object> Harness::ParseFields(const std::string& text) {
    if (text.empty()) return Json::Object();
    const Json::Tree tree = Json::Parse(text);
    if (!tree || !tree->is_object()) return std::nullopt;
    return Json::Object(tree->get_object(), {});
}

void Harness::FillApiPage(DebugPanelRe& panel, DebugSheet& sheet) {
    if (!*test) test->emplace();
    ApiTest& page = **test;
    // Loads the stored identity each time the page is filled. Add and Clear fill it again too, so
    // they drop an identity that was typed but not saved.
    page.reader = &ReadIdentity();
    const auto again = [&panel] { panel.ShowPage("API", FillApiPage); };
    sheet.AddToggle("isPlain", page.isPlain);
    sheet.AddField("API", page.path);
    sheet.AddField("PARAM", page.post);
    sheet.AddButton("通信開始", [&panel] {
        // An earlier call may still wait for its retry. It has to end, because both would write to
        // the same record.
        panel.Stop("API");
        panel.Start(API(), "API");
    });
    sheet.AddButton(
        "リトライ", [&page] { page.canRetry = false; }, [&page] { return page.canRetry; });
    sheet.AddText([&page] { return fmt::format("RES\n{}\n\nERROR\n{}", page.response, page.error); });
    sheet.AddField("kmop_uid", page.reader->uid);
    sheet.AddField("install_token", page.reader->installToken, true);
    sheet.AddField("Key", page.key);
    sheet.AddField("Value", page.value);
    sheet.AddButton("Add", [again] {
        AddParam();
        again();
    });
    sheet.AddButton("Clear", [again, &page] {
        page.post = "";
        again();
    });
    sheet.AddText([] { return DebugInfo::Identity(); });
}
