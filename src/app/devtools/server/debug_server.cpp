/*
 * Sends a developer's command to the server and keeps the reply in the shared `state`, which the
 * pages read. SendRequest resets the results of the last command, waits for the reply and passes
 * it to Take. The caller then gives `state->status` to ErrorPopup, which turns it into a message.
 */
#include "app/devtools/server/debug_server.h"

#include "app/devtools/texts.h"
#include "core/json/record.h"
#include "core/net/api_paths.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"

namespace DebugServer {
namespace {

// The events arrive as an object with the ids as keys, such as {"12": {"title": "A"}}, so the id
// is read from the key.
struct GachaDto : Json::Record {
    std::string id = KeyInParent();
    std::string title = Optional("title");
};

// Stores the server's reply in `state`. Fields that are missing in the reply keep their values.
void Take(const Json::Value& data) {
    Json::Reader reply(data, "the tools' reply");
    std::vector<GachaDto> gachas;
    reply.Nullable("debug_status").Into(state->status);
    reply.Nullable("gacha_list", Json::Rule::ObjectAsList | Json::Rule::IfFits).Into(gachas);
    reply.Nullable("now_datetime").Into(state->now);
    reply.Nullable("real_datetime").Into(state->realNow);
    reply.Nullable("is_debug").Into(state->isDebug);
    for (const GachaDto& gacha : gachas) state->gachas[Json::To<int>(Json::Value(gacha.id))] = gacha.title;
}

const char* MessageOf(int status) {
    switch (status) {
        case PHONE_IDENTIFIER_ERROR:
            return Message::DebugErrorPhoneIdentifier;
        case DEBUG_PHONE_ERROR:
            return Message::DebugErrorDebugPhone;
        case PAST_DATE_ERROR:
            return Message::DebugErrorPastDate;
        case ACT_DEBUG_ERROR:
            return Message::DebugErrorActDebug;
        // Also covers PARAM_ERROR and numbers that DebugStatusType doesn't list.
        default:
            return Message::DebugErrorMsg;
    }
}

}  // namespace

Task<bool> SendRequest(DebugConnectType type, Json::Object fields) {
    fields["debug_type"] = static_cast<int>(type);
    // Take leaves alone what a reply doesn't mention. Without these two resets, the events or the
    // error of an earlier command would seem to belong to this one. The dates and isDebug keep
    // their last values.
    state->gachas.clear();
    state->status = SUCCESS;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_DEBUG_BUTTON, std::move(fields));
    if (data) Take(*data);
    co_return data != nullptr;
}

bool ErrorPopup(int status) {
    if (status == SUCCESS) return false;
    CommonPopupManager::ShowSmallPopupMessage(MessageOf(status), {}, 18,
                                              {Message::OK, CommonPopupManager::ClosePopup});
    return true;
}

}  // namespace DebugServer
