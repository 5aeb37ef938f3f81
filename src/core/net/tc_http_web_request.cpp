#include "core/net/tc_http_web_request.h"

#include "core/device/tc_plugin.h"
#include "core/json/number.h"
#include "core/net/crypt.h"
#include "core/net/qhttp.h"
#include "core/net/reply_envelope.h"
#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/log.h"
#include "platform/scene/background.h"

using namespace Tacet::Core;
using Tacet::TcPermanentData::KEY;

namespace {

constexpr std::size_t kLargeReply = 64 * 1024;  // bytes: reading more would cost a frame

std::string QueryText(const std::optional<Json::Object>& fields) {
    std::string text;
    if (!fields) return text;
    for (const auto& [name, value] : *fields) {
        text += text.empty() ? '?' : '&';
        text += std::string(name) + '=' + Json::TextOf(value);
    }
    return text;
}

// Callers that repeat a call by another request have named the number in its fields.
int TimesSent(const std::optional<Json::Object>& fields) {
    return fields ? Json::NumberIn(*fields, TcConfig::POST_KEY_RETRY_COUNT) : 0;
}

void AddCommonPostParam(Json::Object& fields) {
    const bool hasAgreed = Tacet::TcPermanentData::HasKeyAndNullOrEmptyCheck(PrefsDataKey::POLICY_VERSION);
    fields[TcConfig::POST_KEY_UID] = Tacet::TcPermanentData::GetData(KEY::UID);
    fields[TcConfig::POST_KEY_INSTALL_TOKEN] = Tacet::TcPermanentData::GetData(KEY::INSTALL_TOKEN);
    fields[TcConfig::POST_KEY_APPLI_VERSION] = Tacet::TcPlugin::GetAppliVersion();
    fields[TcConfig::POST_KEY_PLATFORM_ID] = std::to_string(Tacet::TcPlugin::GetPlatformID());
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

void LogSend(const std::string& address, const std::optional<Json::Object>& fields) {
    Log::Info("{}URL : {}", TcConfig::TACET_DEBUG_LOG_HEADER, address.substr(0, address.find('?')));
    // Values may be keys, tokens or personal: only names are logged.
    std::string names;
    if (fields)
        for (const auto& field : *fields) names += " " + std::string(field.key());
    Log::Info("{}SendParams :{}", TcConfig::TACET_DEBUG_LOG_HEADER, names);
}

void AddPlainForm(QHttp& http, const std::optional<Json::Object>& fields) {
    if (!fields) return;
    for (const auto& [name, value] : *fields) http.SetParam(name, Json::TextOf(value));
}

bool AddEncryptedForm(QHttp& http, const Json::Object& fields, const std::string& uid,
                      const std::string& aesKey) {
    const std::string iv = Crypt::IV();
    const auto cipher = Crypt::EncryptAESBase64(boost::json::serialize(fields), iv,
                                                aesKey.empty() ? Crypt::DefaltAesKey.Get() : aesKey);
    if (!cipher) return false;
    http.SetParam("param", iv + *cipher);
    http.SetParam(TcConfig::POST_KEY_UID, uid);
    return true;
}

void SetError(Tacet::TcHttpWebRequest::ErrorStatus status, TcConfig::ERROR_CODE code, std::string exception,
              Tacet::ApiResponseInfo& response) {
    response.errorInfo->errorStatus = status;
    response.errorInfo->code = static_cast<int>(code);
    response.errorInfo->exception = std::move(exception);
}

void TakeOver(Tacet::ReplyEnvelope envelope, Tacet::ApiResponseInfo& response) {
    response.result = envelope.result;
    response.data = std::move(envelope.data);
    response.errorInfo->errorStatus = envelope.errorStatus;
    response.errorInfo->code = envelope.code;
    response.errorInfo->message = std::move(envelope.message);
}

}  // namespace

namespace Tacet {

Task<> TcHttpWebRequest::ConnectStartAsync(Callback callback) const {
    return Connect(state_, std::move(callback));
}
Task<> TcHttpWebRequest::PlainConnectStartAsync(Callback callback) const {
    return PlainConnect(state_, std::move(callback));
}

Task<> TcHttpWebRequest::Connect(SharedState state, Callback callback) {
    const int timesSent = TimesSent(state->post);
    if (!state->post) state->post.emplace();
    if (!state->get) state->get.emplace();
    AddCommonPostParam(*state->post);
    AddCommonGetParam(*state->get);
    state->uid = TcPermanentData::GetData(KEY::UID);
    state->aesKey = TcPermanentData::GetData(KEY::AES_KEY);
    for (int retryCount = timesSent;; ++retryCount) {
        (*state->post)[TcConfig::POST_KEY_RETRY_COUNT] = retryCount;
        state->isRetry = state->isFinish = false;
        const ApiResponseInfo reply = co_await Send(state, false);
        reply.errorInfo->retryCount = retryCount;
        if (reply.result) state->Answer(false);
        if (callback) callback(reply);
        while (!state->isFinish) co_await NextFrame{};
        if (!state->isRetry) co_return;
    }
}

Task<> TcHttpWebRequest::PlainConnect(SharedState state, Callback callback) {
    const ApiResponseInfo reply = co_await Send(state, true);
    if (callback) callback(reply);
}

Task<ApiResponseInfo> TcHttpWebRequest::Send(SharedState state, bool isPlain) {
    ApiResponseInfo response;
    response.url = state->url;
    response.errorInfo = std::make_shared<ApiErrorInfo>();
    response.errorInfo->OnRetry = [state] { state->Answer(true); };
    response.errorInfo->OnClose = [state] { state->Answer(false); };

    const std::string address = isPlain ? state->url : TcAppConfig::API_DOMAIN.Get() + state->url;
    LogSend(address, state->post);
    QHttp http(address + QueryText(state->get));
    http.SetTimeout(std::chrono::milliseconds(TcAppConfig::API_TIMEOUT.Get()));
    if (isPlain) {
        AddPlainForm(http, state->post);
    } else if (!AddEncryptedForm(http, *state->post, state->uid, state->aesKey)) {
        SetError(ErrorStatus::Exception, TcConfig::ERROR_CODE::Exception, "the user's key can't be used",
                 response);
        co_return response;
    }
    co_await http.ExecAPI();
    const std::shared_ptr<const std::string> body = http.Data();
    Log::Info("{}ResponseParams : status {}, {} bytes", TcConfig::TACET_DEBUG_LOG_HEADER, http.Code(),
              body->size());
    if (http.Code() == QHttp::QHTTP_CODE_TIMEOUT) {
        SetError(ErrorStatus::Timeout, TcConfig::ERROR_CODE::Timeout, "the server was silent", response);
    } else if (http.Code() != QHttp::QHTTP_CODE_SUCCESS) {
        SetError(ErrorStatus::ApiError, TcConfig::ERROR_CODE{http.Code()}, "no proper reply came", response);
    } else if (isPlain) {
        response.result = true;
        response.text = *body;
    } else {
        const auto read = [body] { return ReadEnvelope(*body); };
        ReplyEnvelope envelope;
        if (body->size() < kLargeReply)
            envelope = read();
        else
            envelope = co_await Background(read);
        TakeOver(std::move(envelope), response);
    }
    co_return response;
}

Task<ApiResponseInfo> AskOnce(std::string path, Json::Object fields) {
    TcHttpWebRequest request;
    request.SetURL(std::move(path));
    request.SetRequestParam(std::move(fields));
    ApiResponseInfo answer;
    const auto close = [&](const ApiResponseInfo& reply) {
        answer = reply;
        request.Close();
    };
    co_await request.ConnectStartAsync(close);
    co_return answer;
}

}  // namespace Tacet
