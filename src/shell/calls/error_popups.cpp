// Popups after a failed call: they tell the reader what went wrong and what they can do.

#include "core/device/open_url_bridge.h"
#include "core/net/http_exchange.h"
#include "core/net/tc_app_config.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/window.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/prefab_paths.h"
#include "shell/resident/local_data.h"
#include "shell/scenes/common_scene_manager.h"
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

// True if the connection was lost, whether or not the call reached the server.
bool IsLost(const Tacet::ApiErrorInfo& error) {
    return error.errorStatus == ErrorStatus::Timeout || HttpExchange::HasNoReply(error.code);
}

std::string TextOf(const Tacet::ApiErrorInfo& error) {
    if (!error.message.empty()) return error.message;
    if (error.errorStatus == ErrorStatus::Exception && error.code < 1) return Message::ApiErrorUnknown;
    if (IsLost(error)) return Message::ApiErrorTimeout;
    return fmt::format(Message::ApiErrorApiErrorCode, error.code);
}

// A popup with a "give up" button, which leads to the title screen. Callers that wait for `isChosen` never
// continue then, and what they would have saved is lost.
struct Question {
    Choice<bool> isChosen{false};
    Ref<Object> popup;
};

Question Offer(const std::string& text, const std::string& label,
               MessagePopup::DelayedButton delayed = MessagePopup::DelayedButton::Right) {
    Question question;
    question.popup = CommonPopupManager::ShowSmallPopupMessage(
        text, question.isChosen.AsCallback(), MessagePopup::DEFAULT_FONT_SIZE,
        {label, question.isChosen.AnswerAction(true), Message::ApiErrorButtonGiveup, GoToTop, delayed});
    return question;
}

// All calls that fail because of one lost connection share a popup. Otherwise, a second popup would appear
// when the connection is back.
RunState<Question> askedAboutConnection;

Task<bool> OfferRetry(const Tacet::ApiErrorInfo& error) {
    if (!IsLost(error)) return Offer(TextOf(error), Message::ApiErrorButtonRetry).isChosen.Wait();
    const Object* popup = askedAboutConnection->popup.Get();
    if (!popup || !CommonPopupManager::IsOpen(*popup))
        askedAboutConnection = Offer(TextOf(error), Message::ApiErrorButtonRetry);
    return askedAboutConnection->isChosen.Wait();
}

Task<> OfferInquiry() {
    bool isOver = false;
    while (!isOver) {
        // The left button ends the app. In the popup before, the button in its place retried the call.
        const Question question = Offer(Message::ApiErrorInquiry, Message::ApiErrorButtonInquiry,
                                        MessagePopup::DelayedButton::Both);
        const bool isWanted = co_await question.isChosen.Wait();
        isOver = !isWanted || CommonWebRequest::OpenInquiry();
    }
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

Task<bool> CommonWebRequest::CheckErrorInfoAction(Tacet::ApiErrorInfo error, int retryCount) {
    const Choice<bool> isAgain;
    const auto tell = [&](const std::string& text, const Format& format) {
        CommonPopupManager::ShowSmallPopupMessage(text, isAgain.AsCallback(), MessagePopup::DEFAULT_FONT_SIZE,
                                                  format);
    };
    switch (error.errorStatus) {
        case ErrorStatus::None:
            co_return false;
        case ErrorStatus::Timeout:
        case ErrorStatus::ApiError:
            if (retryCount < kMostRetries) co_return co_await OfferRetry(error);
            co_await OfferInquiry();
            co_return false;
        case ErrorStatus::Transferred:
            tell(Message::ApiErrorTransferred,
                 {Message::ApiErrorButtonReset, StartAnew, Message::ApiErrorButtonQuit, Window::Quit,
                  MessagePopup::DelayedButton::Left});
            break;
        case ErrorStatus::AccountDeleted:
            CommonSceneManager::LoadSceneSync(SceneName::UserRestoreScene);
            break;
        case ErrorStatus::Maintenance:
            tell(error.message, {Message::OK, isAgain.AnswerAction(true)});
            break;
        case ErrorStatus::MaintenanceParts:
            tell(error.message, {Message::OK, GoToTop});
            break;
        case ErrorStatus::ForceUpdate:
            CommonPopupManager::ShowPopup(CairnConfig::POPUP_UPDATE_MESSAGE);
            break;
        case ErrorStatus::Exception:
            tell(TextOf(error), {Message::OK, GoToTop});
            break;
    }
    co_return co_await isAgain.Wait();
}
