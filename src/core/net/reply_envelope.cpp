/*
 * Turns the text of a reply into an ApiResponseInfo. The text has to pass a cheap check of its
 * shape and then parse as a JSON object. After that the success flag decides whether the error
 * object is looked at.
 */
#include "core/net/reply_envelope.h"

#include "core/net/tc_config.h"
#include "platform/parse_number.h"

using namespace Tacet::Core;
using ErrorStatus = Tacet::TcHttpWebRequest::ErrorStatus;

namespace {

// True if a line has a "{" and, later, a "}", as in TcConfig::JSON_REGEX. Other replies aren't from the app's
// server.
bool HasJsonShape(std::string_view text) {
    // Each round takes the first "{" and the rest of its line, then drops both. In "a{\n{}" the
    // first brace has nothing after it on its line, so the search goes on and the second line
    // gives true.
    for (std::size_t open = text.find('{'); open != text.npos; open = text.find('{')) {
        text.remove_prefix(open + 1);
        const std::string_view line = text.substr(0, text.find('\n'));
        if (line.rfind('}') != line.npos) return true;
        text.remove_prefix(line.size());
    }
    return false;
}

std::optional<int> WholeNumber(const Json::Value& value) { return ParseNumber<int>(Json::TextOf(value)); }

bool IsTrue(const Json::Value& value) {
    std::string text = Json::TextOf(value);
    for (char& letter : text) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return text == "true";
}

// Numbers without a case, including the 0 used for an unreadable code, become ApiError.
ErrorStatus ErrorStatusByCode(int code) {
    switch (TcConfig::ERROR_CODE{code}) {
        case TcConfig::ERROR_CODE::Transferred:
            return ErrorStatus::Transferred;
        case TcConfig::ERROR_CODE::AccountDeleted:
            return ErrorStatus::AccountDeleted;
        case TcConfig::ERROR_CODE::Maintenance:
            return ErrorStatus::Maintenance;
        case TcConfig::ERROR_CODE::MaintenanceParts:
            return ErrorStatus::MaintenanceParts;
        case TcConfig::ERROR_CODE::ForceUpdate:
            return ErrorStatus::ForceUpdate;
        default:
            return ErrorStatus::ApiError;
    }
}

}  // namespace

Tacet::ApiResponseInfo Tacet::ParseReply(std::string_view reply) {
    ApiResponseInfo response;
    ApiErrorInfo& errorInfo = response.errorInfo;
    // Here result is false while errorStatus is still None, so success must be read from result.
    if (!HasJsonShape(reply)) return response;
    // Set before parsing, so that the early returns below report an error without setting it
    // themselves.
    errorInfo.errorStatus = ErrorStatus::ApiError;
    response.data = Json::Parse(reply);
    const Json::Object* members = response.data ? response.data->if_object() : nullptr;
    if (!members) return response;
    // `members` is read again after this assignment, so the new Tree must keep the whole parsed
    // reply alive, not just its "data".
    if (const Json::Value* data = members->if_contains(TcConfig::POST_KEY_DATA))
        response.data = Json::Tree(response.data, data);
    if (const Json::Value* result = members->if_contains(TcConfig::POST_KEY_RESULT))
        response.result = IsTrue(*result);
    if (response.result) {
        errorInfo.errorStatus = ErrorStatus::None;
        return response;
    }
    const Json::Value* error = members->if_contains(TcConfig::POST_KEY_ERROR);
    if (!error || !error->is_object()) return response;
    if (const Json::Value* status = error->get_object().if_contains(TcConfig::POST_KEY_ERROR_CODE)) {
        errorInfo.code = WholeNumber(*status).value_or(0);
        errorInfo.errorStatus = ErrorStatusByCode(errorInfo.code);
    }
    if (const Json::Value* message = error->get_object().if_contains(TcConfig::POST_KEY_ERROR_MESSAGE))
        errorInfo.message = Json::TextOf(*message);
    return response;
}
