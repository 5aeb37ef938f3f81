/*
 * Lets the reader pick up an account through a web page. Open loads the page for the stored user,
 * and the page answers with a text command that reaches callbackAction. ConfirmAccount has the
 * server check the command's code and asks the reader, and callTesseraTransferAPI then does the
 * transfer. Success leads to a restart; a refusal or a failed transfer gives a notice and closes
 * the popup.
 */
#include "account/transfer/tessera_webview_popup.h"

#include "account/transfer/tc_transfer_utility.h"
#include "account/transfer/texts.h"
#include "account/transfer/transferred_account.h"
#include "core/json/record.h"
#include "core/net/tc_app_config.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/component_types.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/escape_tags.h"
#include "shell/texts/message.h"
#include "shell/widgets/tc_web_view_utility.h"
#include "state/user/server_clock.h"

namespace {

// Values of transfer_status. Any other value is treated as a general failure.
enum Result { RESULT_FAILED_ACCOUNT_SAME = 1, RESULT_SUCCESS = 2 };

constexpr std::string_view kCommand = "TesseraTransferPopup/", kLink = "ExternalLink&";

struct Names : Json::Record {
    std::string nickname = Optional("nickname"), last = Optional("last_name"), first = Optional("first_name");

    static std::string Shown(const std::string& name) {
        // Names are free text, so tags in them are escaped to keep them from acting as markup in
        // the question.
        return name.empty() ? Message::FProfileNoName : EscapeTags(name);
    }
    std::string Question() const {
        // Without this test two empty names would give a single space, which isn't empty, and
        // Shown() would not put in its placeholder.
        const std::string full = last.empty() && first.empty() ? "" : last + " " + first;
        return fmt::format(Message::TransferTesseraConfirmMessage, Shown(nickname), Shown(full));
    }
};

struct Check : Json::Record {
    int transferStatus = Optional("transfer_status");
    std::string tesseraUserId = Optional("tessera_kmop_uid");
    std::string timestamp = Optional("timestamp");  // when the reader signed in
    std::optional<Names> user = Nullable("tessera_user_info", IfFits);
};

// By the server's clock, which has also set the timestamp.
bool IsToday(const std::string& timestamp) {
    // Compares calendar days, not a span of hours: 23:59 and 00:01 are different days though two
    // minutes apart.
    const auto day = [](DateTime time) { return std::chrono::floor<std::chrono::days>(time); };
    const auto signedIn = Dates::Parse(timestamp);
    // A timestamp that can't be parsed counts as not today, so the transfer is refused.
    return signedIn && day(*signedIn) == day(ServerClock::Now());
}

}  // namespace

void TesseraWebviewPopup::Open(bool losesAccount) {
    const Object* popup = CommonPopupManager::ShowPopup("Prefabs/Popup/TesseraWebViewPopup");
    const std::string user = Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
    auto& page = *popup->Get<TesseraWebviewPopup>();
    // ConfirmAccount reads this later to decide whether to add the warning about losing the
    // account.
    page.losesAccount_ = losesAccount;
    page.SetUrl(fmt::format(CairnConfig::WEBVIEW_TESSERA_TRANSFER, user));
}

void TesseraWebviewPopup::Fit() {
    using namespace Tacet::TcAppConfig;
    Tacet::TcWebViewUtility::TcSetViewSize(*mWebView, WEBVIEW_DEFAULT_ASPECT_RATIO_W,
                                           WEBVIEW_DEFAULT_ASPECT_RATIO_H, WEBVIEW_DEFAULT_HEIGHT,
                                           WEBVIEW_DEFAULT_WIDTH, WEBVIEW_TESSERA_ALIGN_TOP);
}

// Only the server's own pages may start a transfer.
void TesseraWebviewPopup::callbackAction(const std::string& catchEvent) {
    if (!IsOurs()) return;
    // External links are left to the base class; other events without the command's prefix are
    // dropped.
    if (catchEvent.starts_with(kLink)) return WebViewPopup::callbackAction(catchEvent);
    if (!catchEvent.starts_with(kCommand)) return;
    const std::string rest = catchEvent.substr(kCommand.size());
    // Takes the part up to the next slash: "TesseraTransferPopup/abc/x" gives "abc", and so does
    // "TesseraTransferPopup/abc", since substr() with npos takes the rest. An empty part is
    // ignored below.
    const std::string parameter = rest.substr(0, rest.find('/'));
    if (!parameter.empty() && AcceptsCommands()) RunCommand(ConfirmAccount(parameter));
}

Task<> TesseraWebviewPopup::ConfirmAccount(std::string crypt_uid_time) {
    const Json::Tree reply = co_await CommonWebRequest::Api(CairnConfig::API_CHECK_TESSERA_TRANSFER_INFO,
                                                            {{"crypt_uid_time", crypt_uid_time}});
    // Without a reply the popup stays open on its page.
    if (!reply) co_return;
    const auto check = Json::To<Check>(*reply);
    if (check.transferStatus != RESULT_SUCCESS) {
        const bool isSame = check.transferStatus == RESULT_FAILED_ACCOUNT_SAME;
        co_await TellAndClose(isSame ? Message::TransferSameAccoutFailedMessage
                                     : Message::TransferFailedMessage);
        co_return;
    }
    // If the reply has no user details, the question shows the placeholder for both names.
    std::string question = check.user.value_or(Names()).Question();
    if (losesAccount_) question += Message::TransferLosesAccountMessage;
    const bool isWanted = co_await CommonPopupManager::Ask(question, Message::Yes, Message::No,
                                                           MessagePopup::DelayedButton::Left);
    // The day is tested after the answer, because the question can stay open for long: a reader
    // who signed in at 23:58 and says yes after midnight is refused.
    if (!isWanted)
        Close();
    else if (!IsToday(check.timestamp))
        co_await TellAndClose(Message::TesseraTimeOutFailedMessage);
    else
        co_await callTesseraTransferAPI(check.tesseraUserId);
}

Task<> TesseraWebviewPopup::callTesseraTransferAPI(std::string tesseraUserId) {
    const auto outcome = co_await Tacet::TcTransferUtility::StarttesseraTransfer(tesseraUserId);
    // Doesn't close the popup on success, as the restart takes over from here.
    if (outcome.accepted)
        co_await TransferredAccount::TellAndRestart();
    else
        co_await TellAndClose(Message::TransferFailedMessage);
}

// Closes only after Tell has ended. `notice` has to stay valid during that wait, as the Message
// constants do.
Task<> TesseraWebviewPopup::TellAndClose(const char* notice) {
    co_await CommonPopupManager::Tell(notice);
    Close();
}

static const auto type = ComponentType<TesseraWebviewPopup>("TesseraWebviewPopup").BasedOn<WebViewPopup>();
