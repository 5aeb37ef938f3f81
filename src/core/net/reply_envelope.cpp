#include "core/net/reply_envelope.h"

#include "core/net/tc_config.h"
#include "platform/number_text.h"

using namespace Tacet::Core;
using ErrorStatus = Tacet::TcHttpWebRequest::ErrorStatus;

namespace {

// A brace, and later on the same line its counterpart: TcConfig::JSON_REGEX. Other replies aren't the
// server's.
bool HasJsonShape(std::string_view text) {
    for (std::size_t open = text.find('{'); open != text.npos; open = text.find('{')) {
        text.remove_prefix(open + 1);
        const std::string_view line = text.substr(0, text.find('\n'));
        if (line.rfind('}') != line.npos) return true;
        text.remove_prefix(line.size());
    }
    return false;
}

std::optional<int> WholeNumber(const Json::Value& value) { return NumberFrom<int>(Json::TextOf(value)); }

bool IsTrue(const Json::Value& value) {
    std::string text = Json::TextOf(value);
    for (char& letter : text) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return text == "true";
}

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

Tacet::ReplyEnvelope Tacet::ReadEnvelope(std::string_view reply) {
    ReplyEnvelope envelope;
    if (!HasJsonShape(reply)) return envelope;
    envelope.errorStatus = ErrorStatus::ApiError;
    envelope.data = Json::Parse(reply);
    const Json::Object* members = envelope.data ? envelope.data->if_object() : nullptr;
    if (!members) return envelope;
    if (const Json::Value* data = members->if_contains(TcConfig::POST_KEY_DATA))
        envelope.data = Json::Tree(envelope.data, data);
    if (const Json::Value* result = members->if_contains(TcConfig::POST_KEY_RESULT))
        envelope.result = IsTrue(*result);
    if (envelope.result) {
        envelope.errorStatus = ErrorStatus::None;
        return envelope;
    }
    const Json::Value* error = members->if_contains(TcConfig::POST_KEY_ERROR);
    if (!error || !error->is_object()) return envelope;
    if (const Json::Value* status = error->get_object().if_contains(TcConfig::POST_KEY_ERROR_CODE)) {
        envelope.code = WholeNumber(*status).value_or(0);
        envelope.errorStatus = ErrorStatusByCode(envelope.code);
    }
    if (const Json::Value* message = error->get_object().if_contains(TcConfig::POST_KEY_ERROR_MESSAGE))
        envelope.message = Json::TextOf(*message);
    return envelope;
}
