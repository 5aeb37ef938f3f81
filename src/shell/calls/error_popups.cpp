// What the reader sees and can do when a call has failed.

#include "core/device/open_url_bridge.h"
#include "core/net/tc_app_config.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/window.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/startup/local_data.h"
#include "shell/texts/message.h"

namespace {

using ErrorStatus = Tacet::TcHttpWebRequest::ErrorStatus;
using Format = MessagePopup::Format;

constexpr int kMostRetries = 5;

struct Choice {
    bool isRetry = false, isInquiry = false;
};

void GoToTop() { CommonSceneManager::LoadSceneSync(SceneName::TopScene); }

void StartAnew() {
    DeleteLocalData();
    GoToTop();
}

void ShowPopup(const std::string& text, const Format& format, const std::shared_ptr<Choice>& choice,
               const CommonWebRequest::Done& done) {
    const auto close = [choice, done] {
        if (choice->isInquiry) return CommonWebRequest::OpenInquiry();
        if (done) done(choice->isRetry);
    };
    CommonPopupManager::ShowSmallPopupMessage(text, close, MessagePopup::DEFAULT_FONT_SIZE, format);
}

std::string TextOf(const Tacet::ApiErrorInfo& error) {
    if (!error.message.empty()) return error.message;
    if (error.errorStatus == ErrorStatus::Exception && error.code < 1) return Message::ApiErrorUnknown;
    return fmt::format(Message::ApiErrorApiErrorCode, error.code);
}

}  // namespace

void CommonWebRequest::OpenInquiry() {
    const std::string uid = Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
    OpenURLBridge::OpenURL(Tacet::TcAppConfig::SUPPORT_DOMAIN.Get() +
                           fmt::format(CairnConfig::SUPPORT_URL, uid));
    Window::Quit();
}

void CommonWebRequest::CheckErrorInfoAction(const Tacet::ApiErrorInfo& error, Done done, int retryCount) {
    const auto choice = std::make_shared<Choice>();
    const auto retry = [choice] {
        choice->isRetry = true;
        CommonPopupManager::ClosePopup();
    };
    const auto inquire = [choice] {
        choice->isInquiry = true;
        CommonPopupManager::ClosePopup();
    };
    const auto show = [&](const std::string& text, const Format& format) {
        ShowPopup(text, format, choice, done);
    };
    const auto offerRetry = [&](const std::string& text) {
        if (retryCount < kMostRetries) {
            show(text, {Message::ApiErrorButtonRetry, retry, Message::ApiErrorButtonGiveup, GoToTop});
        } else {
            show(Message::ApiErrorInquiry,
                 {Message::ApiErrorButtonInquiry, inquire, Message::ApiErrorButtonGiveup, GoToTop});
        }
    };
    switch (error.errorStatus) {
        case ErrorStatus::None:
            if (done) done(false);
            return;
        case ErrorStatus::Timeout:
            return offerRetry(Message::ApiErrorTimeout);
        case ErrorStatus::ApiError:
            return offerRetry(TextOf(error));
        case ErrorStatus::Transferred:
            return show(Message::ApiErrorTransferred,
                        {Message::ApiErrorButtonReset, StartAnew, Message::ApiErrorButtonQuit, Window::Quit});
        case ErrorStatus::AccountDeleted:
            SessionData::Set(SessionDataKey::RESTORE_TYPE, 1);
            return CommonSceneManager::LoadSceneSync(SceneName::UserRestoreScene);
        case ErrorStatus::Maintenance:
            return show(error.message, {Message::OK, retry});
        case ErrorStatus::MaintenanceParts:
            return show(error.message, {Message::OK, GoToTop});
        case ErrorStatus::ForceUpdate:
            CommonPopupManager::ShowPopup(CairnConfig::POPUP_UPDATE_MESSAGE);
            return;
        case ErrorStatus::Exception:
            return show(TextOf(error), {Message::OK, GoToTop});
    }
}
