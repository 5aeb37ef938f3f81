#include "shell/calls/common_web_request.h"

#include "shell/popups/common_popup_manager.h"
#include "shell/popups/overlay_parent.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/replies.h"

namespace {

RunState<Ref<LoadingPanel>> mLoadingPanel;  // of the current scene
RunState<int> mLastRenewDataTime;           // the "last_base_time_u" of the last reply that had one

// Shows the loading panel while a call is under way, and hides it when the call ends early, too.
class Overlay {
public:
    explicit Overlay(bool isWanted) : isWanted_(isWanted) {}
    ~Overlay() { Hide(); }
    Overlay(const Overlay&) = delete;

    void Show() {
        if (!isWanted_) return;
        CommonWebRequest::GetLoadingPanel()->Visible();
        isShown_ = true;
    }
    void Hide() {
        if (std::exchange(isShown_, false) && *mLoadingPanel) (*mLoadingPanel)->Invisibul();
    }

private:
    bool isWanted_;
    bool isShown_ = false;
};

struct Call {
    explicit Call(bool loading) : overlay(loading) {}

    Tacet::TcHttpWebRequest request;
    Overlay overlay;
    Json::Tree data;
    int retryCount = 0;
    bool masterErrorFlag = false, renewDataFlag = false;
};

void ReadRenewal(const Json::Value& data, Call& call) {
    const Json::Object* parts = data.if_object();
    if (!parts) return;
    if (const Json::Value* flag = parts->if_contains("renew_data_flag"))
        call.renewDataFlag = flag->is_bool() && flag->get_bool();
    if (const Json::Value* time = parts->if_contains("last_base_time_u")) {
        if (const auto seconds = boost::json::try_value_to<int>(*time)) mLastRenewDataTime = *seconds;
    }
}

void TakeSuccess(const std::string& path, const Json::Tree& data, Call& call) {
    call.data = data;
    call.masterErrorFlag = !TakeReply({.path = path, .data = *data});
    if (path != CairnConfig::API_GET_MASTER_CHECK) ReadRenewal(*data, call);
}

// The popup may outlive the call: it holds no more than a weak reference.
void TellOfFailure(const Tacet::ApiErrorInfo& error, const std::shared_ptr<Call>& call) {
    const auto done = [weak = std::weak_ptr(call), retry = error.OnRetry, close = error.OnClose](bool again) {
        const std::shared_ptr<Call> call = weak.lock();
        if (!call) return;
        if (!again) return close();
        call->overlay.Show();
        ++call->retryCount;
        retry();
    };
    CommonWebRequest::CheckErrorInfoAction(error, done, call->retryCount);
}

Task<> ReturnToTop(std::string message) {
    co_await CommonPopupManager::Tell(message);
    co_await CommonSceneManager::LoadScene(SceneName::TopScene);
    co_await Seconds{1};
}

}  // namespace

namespace CommonWebRequest {

Task<Json::Tree> Api(std::string path, Fields fields, bool loading, std::function<void()> onError) {
    const auto call = std::make_shared<Call>(loading);
    Json::Object post = fields.Take();
    post["last_renew_data_time"] = *mLastRenewDataTime;
    call->request.SetURL(path);
    call->request.SetRequestParam(std::move(post));
    const auto answer = [&](const Tacet::ApiResponseInfo& reply) {
        if (reply.result) return TakeSuccess(path, reply.data, *call);
        if (onError) onError();
        call->overlay.Hide();
        TellOfFailure(*reply.errorInfo, call);
    };
    call->overlay.Show();
    co_await call->request.ConnectStartAsync(answer);
    call->overlay.Hide();
    if (call->masterErrorFlag) co_await ReturnToTop(Message::DataFileError);
    if (call->renewDataFlag) {
        co_await ReturnToTop(Message::DataUpdate);
        co_return nullptr;
    }
    co_return call->data;
}

Task<Json::Tree> AsynchronousAPI(std::string path, Fields fields, Fields query) {
    Tacet::TcHttpWebRequest request;
    request.SetURL(path);
    request.SetRequestParam(fields.Take(), query.Take());
    Json::Tree data;
    const auto answer = [&](const Tacet::ApiResponseInfo& reply) {
        if (!reply.result) return request.Close();
        data = reply.data;
        TakeReply({.path = path, .data = *data, .quiet = true});
    };
    co_await request.ConnectStartAsync(answer);
    co_return data;
}

LoadingPanel* GetLoadingPanel() {
    if (!*mLoadingPanel) {
        Object* panel = Layout::Load("Parts/LoadingPanel")->Instantiate(OverlayParent());
        panel->SetName("LoadingPanel");
        mLoadingPanel = panel->Get<LoadingPanel>();
    }
    return mLoadingPanel->Get();
}

}  // namespace CommonWebRequest
