/*
 * Sends calls to the server and turns every outcome, from a failed encryption to a parsed reply,
 * into an ApiResponseInfo. Building a request copies the user's id, key and common fields; Send
 * then sets the retry count, encrypts the fields, waits for the exchange and has the reply parsed.
 * SendUnencrypted goes through the same exchange but hands back the text unparsed.
 */
#include "core/net/tc_http_web_request.h"

#include "core/device/tc_plugin.h"
#include "core/net/crypt.h"
#include "core/net/qhttp.h"
#include "core/net/reply_envelope.h"
#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/log.h"
#include "platform/scene/run_in_background.h"

using namespace Tacet::Core;
using Tacet::TcHttpWebRequest::ErrorStatus;
using Tacet::TcPermanentData::KEY;

namespace {

constexpr std::size_t kLargeReply = 64 * 1024;  // bytes; larger replies are read on another thread

// The fields uid=5 and pfid=9 give "?uid=5&pfid=9", and no fields give an empty text. The address
// in front must not have a query yet.
std::string QueryText(const Json::Object& fields) {
    std::string text;
    for (const auto& [name, value] : fields) {
        text += text.empty() ? '?' : '&';
        text += std::string(name) + '=' + Json::TextOf(value);
    }
    return text;
}

// Replaces fields of the same name that the call brought along. The two LinkService ids are always
// present, but stay empty unless the check of POLICY_VERSION passes.
void AddCommonPostParam(Json::Object& fields) {
    const bool hasAgreed = Tacet::TcPermanentData::HasKeyAndNullOrEmptyCheck(PrefsDataKey::POLICY_VERSION);
    fields[TcConfig::POST_KEY_UID] = Tacet::TcPermanentData::GetData(KEY::UID);
    fields[TcConfig::POST_KEY_INSTALL_TOKEN] = Tacet::TcPermanentData::GetData(KEY::INSTALL_TOKEN);
    fields[TcConfig::POST_KEY_APPLI_VERSION] = Tacet::TcPlugin::GetAppliVersion();
    fields[TcConfig::POST_KEY_PLATFORM_ID] = std::to_string(Tacet::TcPlugin::GetPlatformID());
    // Only a starting value: Send overwrites it for each attempt.
    fields[TcConfig::POST_KEY_RETRY_COUNT] = 0;
    fields[TcConfig::POST_KEY_PLAIN] = Tacet::TcAppConfig::IS_CONNECT_PLAIN;
    fields[TcConfig::POST_KEY_INTEGRATE] = Tacet::TcAppConfig::IS_INTEGRATE_APPLI;
    fields[TcConfig::POST_KEY_VID] = hasAgreed ? Tacet::TcPlugin::GetQdaqVID() : "";
    fields[TcConfig::POST_KEY_OLD_VID] = hasAgreed ? Tacet::TcPlugin::GetOldVID() : "";
}

void AddCommonGetParam(Json::Object& fields) {
    fields[TcConfig::GET_KEY_UID] = Tacet::TcPermanentData::GetData(KEY::UID);
    fields[TcConfig::GET_KEY_PLATFORM_ID] = Tacet::TcPlugin::GetPlatformID();
}

Tacet::ApiErrorInfo Failure(ErrorStatus status, TcConfig::ERROR_CODE code, std::string exception) {
    return {.errorStatus = status, .code = static_cast<int>(code), .exception = std::move(exception)};
}

void LogSend(const std::string& url, const Json::Object& fields) {
    // Cuts off a query, which can carry values too. Without a "?", find() returns npos and the
    // whole address is logged.
    Log::Info("{}URL : {}", TcConfig::TACET_DEBUG_LOG_HEADER, url.substr(0, url.find('?')));
    // Only logs the names, because values may be keys, tokens or personal data.
    std::string names;
    for (const auto& field : fields) names += " " + std::string(field.key());
    Log::Info("{}SendParams :{}", TcConfig::TACET_DEBUG_LOG_HEADER, names);
}

// Puts the IV in front of the cipher text, both in the one field "param". A call without a key of
// its own uses the default key. The id comes from the request, not from storage, so that it still
// matches the key after a change of user. If this returns false, the form is incomplete and must
// not be sent.
bool AddEncryptedForm(QHttp& http, const Tacet::ApiRequestInfo& call) {
    const std::string iv = Crypt::IV();
    const auto cipher =
        Crypt::EncryptAESBase64(boost::json::serialize(call.postDataMap), iv,
                                call.aesKey.empty() ? Crypt::DefaltAesKey.Get() : call.aesKey);
    if (!cipher) return false;
    http.SetParam("param", iv + *cipher);
    http.SetParam(TcConfig::POST_KEY_UID, call.uid);
    return true;
}

// An empty result means success. `http` is only referenced, so the caller has to keep it until
// this task ends, and then reads the reply from it.
Task<std::optional<Tacet::ApiErrorInfo>> Exchange(QHttp& http) {
    http.SetTimeout(std::chrono::milliseconds(Tacet::TcAppConfig::API_TIMEOUT.Get()));
    co_await http.ExecAPI();
    Log::Info("{}ResponseParams : status {}, {} bytes", TcConfig::TACET_DEBUG_LOG_HEADER, http.Code(),
              http.Data()->size());
    if (http.Code() == QHttp::QHTTP_CODE_SUCCESS) co_return std::nullopt;
    if (http.Code() == QHttp::QHTTP_CODE_TIMEOUT)
        co_return Failure(ErrorStatus::Timeout, TcConfig::ERROR_CODE::Timeout,
                          "the server didn't reply in time");
    // The number is kept even if ERROR_CODE has no name for it: a status of 404 arrives in the
    // caller's `code` as 404.
    co_return Failure(ErrorStatus::ApiError, TcConfig::ERROR_CODE{http.Code()},
                      "the server sent no valid reply");
}

}  // namespace

namespace Tacet {

ApiRequestInfo::ApiRequestInfo(std::string url, Json::Object post, Json::Object get)
    : url(std::move(url)),
      postDataMap(std::move(post)),
      getDataMap(std::move(get)),
      uid(TcPermanentData::GetData(KEY::UID)),
      aesKey(TcPermanentData::GetData(KEY::AES_KEY)) {
    // Runs after the members are filled, because it writes into the maps that were just moved in.
    AddCommonPostParam(postDataMap);
    AddCommonGetParam(getDataMap);
}

// Takes the request by value, so the task owns its copy and the caller's request keeps its retry
// count.
Task<ApiResponseInfo> Send(ApiRequestInfo call, int retryCount) {
    call.postDataMap[TcConfig::POST_KEY_RETRY_COUNT] = retryCount;
    const std::string url = TcAppConfig::API_DOMAIN.Get() + call.url;
    LogSend(url, call.postDataMap);
    QHttp http(url + QueryText(call.getDataMap));
    if (!AddEncryptedForm(http, call)) {
        co_return ApiResponseInfo{.errorInfo =
                                      Failure(ErrorStatus::Exception, TcConfig::ERROR_CODE::Exception,
                                              "the user's key is invalid")};
    }
    if (const auto error = co_await Exchange(http)) co_return ApiResponseInfo{.errorInfo = *error};
    // Holds the body's shared pointer itself, so the text stays alive while another thread reads
    // it.
    const auto read = [body = http.Data()] { return ParseReply(*body); };
    // A reply of 65535 bytes is still parsed right here; one of 65536 goes to the background.
    if (http.Data()->size() < kLargeReply) co_return read();
    co_return co_await RunInBackground(read);
}

// Not a coroutine: the request, and with it the user's id and key, is read during this call and
// not when the task is awaited.
Task<ApiResponseInfo> SendOnce(std::string path, Json::Object post, Json::Object get) {
    return Send(ApiRequestInfo(std::move(path), std::move(post), std::move(get)), 0);
}

// Adds none of the common fields. Here a true result only means that the status was 200; the
// content isn't checked, and `data` stays unset.
Task<ApiResponseInfo> SendUnencrypted(std::string url, Json::Object post, Json::Object get) {
    LogSend(url, post);
    QHttp http(url + QueryText(get));
    for (const auto& [name, value] : post) http.SetParam(name, Json::TextOf(value));
    if (const auto error = co_await Exchange(http)) co_return ApiResponseInfo{.errorInfo = *error};
    co_return ApiResponseInfo{.result = true, .text = *http.Data()};
}

}  // namespace Tacet
