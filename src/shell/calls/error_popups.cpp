// What the reader sees and can do when a call has failed.

#include "core/device/open_url_bridge.h"
#include "core/net/http_exchange.h"
#include "core/net/tc_app_config.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/window.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/closing.h"
#include "shell/popups/prefab_paths.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/startup/local_data.h"
#include "shell/texts/message.h"

namespace {

using ErrorStatus = Tacet::TcHttpWebRequest::ErrorStatus;
using Format = MessagePopup::Format;

constexpr int kMostRetries = 5;

void GoToTop() { CommonSceneManager::LoadSceneSync(SceneName::TopScene); }

void StartAnew() {
    DeleteLocalData();
    GoToTop();
}

enum class Answer { Over, Retry, Inquiry };

// What its caller hears follows from the button with which it was closed.
class ErrorPopup {
public:
    explicit ErrorPopup(CommonWebRequest::Done done) : done_(std::move(done)) {}

    void Show(const std::string& text, const Format& format) const {
        const auto close = [done = done_, answer = answer] {
            const bool isInquiry = answer.Get() == Answer::Inquiry;
            if (isInquiry && !CommonWebRequest::OpenInquiry()) return ErrorPopup(done).OfferInquiry();
            if (!isInquiry) done(answer.Get() == Answer::Retry);
        };
        CommonPopupManager::ShowSmallPopupMessage(text, close, MessagePopup::DEFAULT_FONT_SIZE, format);
    }
    void OfferRetry(const std::string& text, int retryCount) const {
        if (retryCount >= kMostRetries) return OfferInquiry();
        Show(text, {Message::ApiErrorButtonRetry, answer.Close(Answer::Retry), Message::ApiErrorButtonGiveup,
                    GoToTop});
    }
    void OfferInquiry() const {
        Show(Message::ApiErrorInquiry, {Message::ApiErrorButtonInquiry, answer.Close(Answer::Inquiry),
                                        Message::ApiErrorButtonGiveup, GoToTop});
    }

    const Choice<Answer> answer;

private:
    CommonWebRequest::Done done_;
};

// All calls that a lost connection has taken get the same answer: else a second popup would tell of it when
// it is back.
using Calls = std::vector<CommonWebRequest::Done>;
RunState<std::weak_ptr<Calls>> askedAbout;  // lives as long as its popup

void AskAboutConnection(const std::string& text, CommonWebRequest::Done done, int retryCount) {
    if (retryCount >= kMostRetries) return ErrorPopup(std::move(done)).OfferRetry(text, retryCount);
    if (const auto others = askedAbout->lock()) return others->push_back(std::move(done));
    const auto calls = std::make_shared<Calls>(1, std::move(done));
    askedAbout = calls;
    const auto answer = [calls](bool retry) {
        askedAbout->reset();
        for (const auto& call : *calls) call(retry);
    };
    ErrorPopup(answer).OfferRetry(text, retryCount);
}

// The connection, whatever became of the call.
bool IsLost(const Tacet::ApiErrorInfo& error) {
    return error.errorStatus == ErrorStatus::Timeout || HttpExchange::IsLost(error.code);
}

std::string TextOf(const Tacet::ApiErrorInfo& error) {
    if (error.errorStatus == ErrorStatus::Timeout) return Message::ApiErrorTimeout;
    if (!error.message.empty()) return error.message;
    if (error.errorStatus == ErrorStatus::Exception && error.code < 1) return Message::ApiErrorUnknown;
    return fmt::format(Message::ApiErrorApiErrorCode, error.code);
}

}  // namespace

bool CommonWebRequest::OpenSupport() {
    const std::string uid = Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
    return OpenURLBridge::OpenURL(Tacet::TcAppConfig::SUPPORT_DOMAIN.Get() +
                                  fmt::format(CairnConfig::SUPPORT_URL, uid));
}

bool CommonWebRequest::OpenInquiry() {
    const bool isOpen = OpenSupport();
    if (isOpen) Window::Quit();
    return isOpen;
}

void CommonWebRequest::CheckErrorInfoAction(const Tacet::ApiErrorInfo& error, Done done, int retryCount) {
    const ErrorPopup popup(done);
    switch (error.errorStatus) {
        case ErrorStatus::None:
            return done(false);
        case ErrorStatus::Timeout:
        case ErrorStatus::ApiError:
            if (IsLost(error)) return AskAboutConnection(TextOf(error), std::move(done), retryCount);
            return popup.OfferRetry(TextOf(error), retryCount);
        case ErrorStatus::Transferred:
            return popup.Show(Message::ApiErrorTransferred, {Message::ApiErrorButtonReset, StartAnew,
                                                             Message::ApiErrorButtonQuit, Window::Quit});
        case ErrorStatus::AccountDeleted:
            return CommonSceneManager::LoadSceneSync(SceneName::UserRestoreScene);
        case ErrorStatus::Maintenance:
            return popup.Show(error.message, {Message::OK, popup.answer.Close(Answer::Retry)});
        case ErrorStatus::MaintenanceParts:
            return popup.Show(error.message, {Message::OK, GoToTop});
        case ErrorStatus::ForceUpdate:
            CommonPopupManager::ShowPopup(CairnConfig::POPUP_UPDATE_MESSAGE);
            return;
        case ErrorStatus::Exception:
            return popup.Show(TextOf(error), {Message::OK, GoToTop});
    }
}
