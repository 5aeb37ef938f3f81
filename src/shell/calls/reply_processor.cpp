#include "shell/calls/reply_processor.h"

#include "core/storage/tc_permanent_data.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/replies.h"

namespace {

std::string ReaderId() { return Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID); }

RunState<int> mLastRenewDataTime;  // when the server's data last changed, as far as the app knows

Task<> ReturnToTop(std::string message) {
    co_await CommonPopupManager::Tell(message);
    co_await CommonSceneManager::LoadScene(SceneName::TopScene);
    co_await Seconds{1};
}

}  // namespace

AccountSnapshot::AccountSnapshot() : id_(ReaderId()) {}
bool AccountSnapshot::HasChanged() const { return !id_.empty() && id_ != ReaderId(); }

Json::Object ReplyProcessor::WithCommonFields(Fields fields) {
    Json::Object post = fields.Take();
    post["last_renew_data_time"] = *mLastRenewDataTime;
    return post;
}

void ReplyProcessor::UpdateState(const std::string& path, const Json::Tree& reply) {
    data = reply;
    masterErrorFlag = !ReadReply({.path = path, .data = *data});
    const Json::Object* parts = data->if_object();
    if (!parts || path == CairnConfig::API_GET_MASTER_CHECK) return;
    if (const Json::Value* flag = parts->if_contains("renew_data_flag"))
        renewDataFlag = flag->is_bool() && flag->get_bool();
    if (const Json::Value* time = parts->if_contains("last_base_time_u")) {
        if (const auto seconds = boost::json::try_value_to<int>(*time)) baseTime = *seconds;
    }
}

// Stores the time of the new data only here, after the reply was processed. If the caller is cancelled
// before, the next call sends the old time, and its reply announces the new data again.
Task<Json::Tree> ReplyProcessor::Finish() const {
    if (baseTime) mLastRenewDataTime = *baseTime;
    if (masterErrorFlag) co_await ReturnToTop(Message::DataFileError);
    if (renewDataFlag) {
        co_await ReturnToTop(Message::DataUpdate);
        co_return nullptr;
    }
    co_return data;
}
