#include "shell/calls/spend.h"

#include "shell/calls/call_overlay.h"
#include "shell/calls/refresh_user.h"
#include "shell/calls/reply_processor.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/resident/non_cancellable.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

namespace {

using ErrorStatus = Tacet::TcHttpWebRequest::ErrorStatus;

// True if the server itself says that it refused the payment. After any other failure, the payment may have
// gone through.
bool HasDoneNothing(const Tacet::ApiResponseInfo& reply) {
    return reply.data && (reply.errorInfo.code != 0 || !reply.errorInfo.message.empty());
}

// Tells the reader why a payment was refused. Returns true if it may be sent again, for example when a
// maintenance has ended.
Task<bool> TellOfRefusal(Tacet::ApiErrorInfo error) {
    if (error.errorStatus != ErrorStatus::ApiError)
        co_return co_await CommonWebRequest::CheckErrorInfoAction(error, 0);
    std::string text = error.message;
    if (text.empty()) text = fmt::format(Message::ApiErrorApiErrorCode, error.code);
    co_await CommonPopupManager::Tell(text);
    co_return false;
}

// Asks the server whether a payment went through. With `showsErrors`, the reader sees failures, such as a
// maintenance. The app then also returns to the title screen if prices or other data have changed, so that a
// "yes" to an old price is never sent.
Task<PaymentCheck::Result> Find(const PaymentCheck& proof, CallOverlay& overlay, bool showsErrors) {
    using namespace CommonWebRequest;
    overlay.KeepVisible();
    // Updates the balance and the purchases, which `proof` may check.
    Json::Tree data = co_await (showsErrors ? RefreshUser() : RefreshUserInBackground());
    if (data && !proof.path.empty())
        data = co_await (showsErrors ? Api(proof.path, proof.fields)
                                     : AsynchronousAPI(proof.path, proof.fields));
    overlay.Hide();
    co_return data ? proof.judgeReply(*data) : PaymentCheck::Result::Unclear;
}

struct Answer {
    Tacet::ApiResponseInfo reply;
    ReplyProcessor intake;
};

// Sends a payment. Also updates the reader's balance and purchases from the reply, even if the reader has
// gone to another screen.
Task<Answer> Pay(Tacet::ApiRequestInfo call, int timesSent, AccountSnapshot account) {
    Answer answer{.reply = co_await Tacet::Send(call, timesSent)};
    if (answer.reply.result && !account.HasChanged()) answer.intake.UpdateState(call.url, answer.reply.data);
    if (!answer.reply.result && !HasDoneNothing(answer.reply))
        CommonWebRequest::RefreshUntilAnswered(account);
    co_return answer;
}

// Finds out whether a payment went through whose reply was lost. If it returns NotPaid, send the payment
// again.
Task<PaymentCheck::Result> ClearUp(const PaymentCheck& proof, CallOverlay& overlay, int& retryCount,
                                   bool wantsRetry) {
    using enum PaymentCheck::Result;
    const Tacet::ApiErrorInfo silence{.errorStatus = ErrorStatus::Timeout};
    // Checks again after the reader's answer, because a slow payment may have gone through in the meantime.
    for (;;) {
        const PaymentCheck::Result found =
            proof.judgeReply ? co_await Find(proof, overlay, wantsRetry) : NotPaid;
        if (found == Paid || (wantsRetry && found != Unclear)) co_return found;
        wantsRetry = co_await CommonWebRequest::CheckErrorInfoAction(silence, retryCount);
        ++retryCount;
        if (!wantsRetry)
            co_await CommonSceneManager::LoadScene(SceneName::TopScene);  // reloads the balance, too
    }
}

}  // namespace

PaymentCheck::Result PaymentCheck::PaidIf(bool wentThrough, bool costsTheSame) {
    return wentThrough ? Result::Paid : costsTheSame ? Result::NotPaid : Result::OtherPrice;
}
PaymentCheck::Result PaymentCheck::CompareBalance(int before, int now, int price) {
    return now == before ? Result::NotPaid : now == before - price ? Result::Paid : Result::Unclear;
}

PaymentCheck PaymentCheck::ByReaderState(std::function<bool()> wentThrough) {
    return {.judgeReply = [wentThrough](const Json::Value&) { return PaidIf(wentThrough()); }};
}
PaymentCheck PaymentCheck::ByPoints(int price) {
    return {.judgeReply = [=, before = User().TotalPoint()](const Json::Value&) {
        return CompareBalance(before, User().TotalPoint(), price);
    }};
}
PaymentCheck PaymentCheck::ByHearts(int price) {
    return {.judgeReply = [=, before = User().Heart()](const Json::Value&) {
        return CompareBalance(before, User().Heart(), price);
    }};
}
PaymentCheck PaymentCheck::ByBalance() {
    return ByReaderState([points = User().TotalPoint(), hearts = User().Heart()] {
        return User().TotalPoint() < points || User().Heart() < hearts;
    });
}
PaymentCheck PaymentCheck::ByStory(int gstoryId) {
    return ByReaderState([gstoryId] { return User().isGstoryPurchase(gstoryId); });
}

Task<Payment> CommonWebRequest::Spend(std::string path, Fields fields, PaymentCheck proof, bool loading) {
    const Tacet::ApiRequestInfo call(std::move(path), ReplyProcessor::WithCommonFields(std::move(fields)));
    const AccountSnapshot account;
    CallOverlay overlay(loading);
    // Loads the balance first, because an earlier payment could be mistaken for this one.
    if (proof.judgeReply && IsRefreshPending()) {
        const PaymentCheck::Result found = co_await Find(proof, overlay, true);
        if (found != PaymentCheck::Result::NotPaid) co_return Payment{};
    }
    int retryCount = 0;
    for (int timesSent = 0;; ++timesSent) {
        overlay.KeepVisible();
        const Answer answer = co_await NonCancellable(Pay(call, timesSent, account));
        overlay.Hide();
        if (answer.reply.result) {
            const Json::Tree data = co_await answer.intake.Finish();
            co_return Payment{true, data};
        }
        if (proof.isSingleAttempt) co_return Payment{};
        bool wantsRetry = false;
        if (HasDoneNothing(answer.reply)) {
            wantsRetry = co_await TellOfRefusal(answer.reply.errorInfo);
            if (!wantsRetry) co_return Payment{};
        }
        if (!proof.judgeReply && timesSent == 0) continue;
        const PaymentCheck::Result found = co_await ClearUp(proof, overlay, retryCount, wantsRetry);
        if (found != PaymentCheck::Result::NotPaid)
            co_return Payment{found == PaymentCheck::Result::Paid, nullptr};
    }
}
