// Moves a reader's account to another device, or restores it. For this, readers set an id and a password on
// the page of the server's account service for several apps (passport).

#include "core/json/field.h"
#include "core/net/crypt.h"
#include "sample/server/calls/gift_box.h"
#include "sample/server/readers/belongings.h"
#include "sample/server/readers/handover.h"
#include "sample/server/readers/inactive_accounts.h"
#include "sample/server/stories/reviews.h"
#include "sample/server/text_in.h"

namespace {

using namespace Sample;

constexpr char kPassport[] = "passport";  // key in the user's state: sign-in to the passport account
constexpr int kGift = 100;                // points for linking an account

Json::Object NamesOf(const User& account) {
    return {{"nickname", TextIn(StatePart(account, kProfile), "nickname")},
            {"last_name", Json::TextOf(account.StatePartOrNull("last_name"))},
            {"first_name", Json::TextOf(account.StatePartOrNull("first_name"))}};
}

// Returns the id of the account that the caller may have: their own, or the one with the given id and
// password.
std::optional<std::string> Opened(Request& request) {
    const std::string id = request.Text("private_code"), password = request.Text("password");
    const std::string held = request.Text("transfer_uid");
    if (!held.empty() && held == request.user.id) return held;
    return TryPassword(request, id, password);
}

const CallHandler transfer(Tacet::TcAppConfig::TACET_TRANSFER_API_URL, [](Request& request) -> Json::Object {
    const auto account = Opened(request);
    if (!account) return {{"status", false}};
    if (IsDeleted(FindAccount(request, *account), request.catalogue, RealNow(request)))
        return {{"status", false}, {"user_delete_flag", 1}};
    return StartTransfer(request, *account);
});

const CallHandler status(CairnConfig::API_GET_USER_TRANSFER_STATUS, [](Request& request) -> Json::Object {
    return {{"is_registered", HasTransferPassword(request.user)}};
});

// Tells the app whether the reader has a passport account. If so, the app counts them as a reader of several
// apps.
Json::Object Link(Request& request) {
    const bool isLinked = HasTransferPassword(request.user);
    return {{"common_user_data",
             {{"tessera_join_flag", isLinked},
              {"tessera_email", TransferMailOf(request.user)},
              {"player_type", isLinked ? 2 : 1}}}};
}
const ReplyAddition links[] = {{CairnConfig::API_GET_COMMON_USER, Link}, {CairnConfig::API_GET_MYPAGE, Link}};

bool CanBeUsed(const std::string& text) {
    const auto isPlain = [](unsigned char letter) { return std::isalnum(letter) != 0; };
    return text.size() >= 6 && text.size() <= 24 && std::ranges::all_of(text, isPlain);
}

bool IsMail(const std::string& text) {
    const std::size_t at = text.find('@');
    return at > 0 && at < text.size() - 1 && text.find(' ') == text.npos;
}

// The form of the web page where readers set the id and the password.
const CallHandler registration("/webview/transfer_password.php", [](Request& request) -> Json::Object {
    const std::string id = request.Text("id"), password = request.Text("password");
    const std::string mail = request.Text("mail");
    if (!CanBeUsed(id) || !CanBeUsed(password))
        return {{"message", "IDとパスワードは、半角英数字6文字以上24文字以下にしてください。"}};
    const auto owner = FindByTransferId(request, id);
    if (owner && *owner != request.user.id) return {{"message", "このIDは、すでに使われています。"}};
    if (!IsMail(mail)) return {{"message", "メールアドレスの形式をご確認ください。"}};
    const bool isFirst = TransferMailOf(request.user).empty();
    SetTransferPassword(request.user, id, password, mail);
    std::string message = "登録しました。機種変更のあと、このIDとパスワードで戻ってこられます。";
    if (isFirst) {
        PutIntoGiftBox(request.user, request.now,
                       {.name = fmt::format("{}pt", kGift),
                        .giver = "テセラ連携のお礼",
                        .points = kGift,
                        .icon = "contents/gift/point.png"});
        message += fmt::format("連携のお礼に、{}ptをプレゼントBOXへお届けしました。", kGift);
    }
    return {{"message", message}};
});

// Signs in to the passport account. Returns a random code ("ticket"), which the page passes to the app.
const CallHandler signIn("/webview/passport.php", [](Request& request) -> Json::Object {
    const auto account = TryPassword(request, request.Text("id"), request.Text("password"));
    if (!account)
        return {{"message", "IDまたはパスワードが違います。5回つづくと、1時間お待ちいただきます。"}};
    // Without this check, the app would give up its current account before it is told that the other one is
    // deleted.
    if (IsDeleted(FindAccount(request, *account), request.catalogue, RealNow(request)))
        return {{"message",
                 "このアカウントは、1年以上ご利用がなかったため、無効になりました。"
                 "この画面を閉じて、同じIDとパスワードを入力し「引継ぐ」を押すと、復旧できます。"}};
    const std::string ticket = Crypt::IV();
    StatePart(request.user, kPassport) = {{"account", *account},
                                          {"password", PasswordSalt(FindAccount(request, *account))},
                                          {"ticket", ticket},
                                          {"time", Dates::Text(RealNow(request))}};
    return {{"ticket", ticket}};
});

// The account of the calling device, or the one with the given id and password.
std::optional<User> ToRestore(Request& request) {
    if (request.Number("restore_type") == 1) return request.user;
    const auto account = TryPassword(request, request.Text("private_code"), request.Text("password"));
    return account ? std::optional(FindAccount(request, *account)) : std::nullopt;
}

const CallHandler restoreInfo(CairnConfig::API_GET_USER_RESTORE_INFO, [](Request& request) -> Json::Object {
    const auto account = ToRestore(request);
    return account ? NamesOf(*account) : Json::Object();
});

const CallHandler restore(CairnConfig::API_USER_RESTORE, [](Request& request) -> Json::Object {
    auto account = ToRestore(request);
    if (!account) return {{"restore_result", 0}};
    if (const DateTime now = RealNow(request); IsDeleted(*account, request.catalogue, now))
        Restore(*account, now);
    SaveAccount(request, *account);
    return {{"restore_result", 1}};
});

// Whether the sign-in is still valid. A new password ends it.
bool IsOpen(const Request& request, const Json::Object& passport) {
    const std::string id = TextIn(passport, "account");
    return !id.empty() && PasswordSalt(FindAccount(request, id)) == TextIn(passport, "password");
}

constexpr int kFailed = 0, kSameAccount = 1, kCanCome = 2;

const CallHandler check(CairnConfig::API_CHECK_TESSERA_TRANSFER_INFO, [](Request& request) -> Json::Object {
    Json::Object& passport = StatePart(request.user, kPassport);
    const std::string ticket = request.Text("crypt_uid_time"), id = TextIn(passport, "account");
    if (ticket.empty() || ticket != TextIn(passport, "ticket") || !IsOpen(request, passport))
        return {{"transfer_status", kFailed}};
    if (id == request.user.id) return {{"transfer_status", kSameAccount}};
    passport["checked"] = true;
    return {{"transfer_status", kCanCome},
            {"tessera_kmop_uid", id},
            {"timestamp", passport["time"]},
            {"tessera_user_info", NamesOf(FindAccount(request, id))}};
});

// Each sign-in to the passport account allows one transfer.
const CallHandler passportTransfer(Tacet::TcAppConfig::TACET_TRANSFER_TESSERA_API_URL,
                                   [](Request& request) -> Json::Object {
                                       const Json::Object passport =
                                           std::exchange(StatePart(request.user, kPassport), {});
                                       const std::string id = request.Text("tessera_uid");
                                       const bool isChecked =
                                           id == TextIn(passport, "account") && passport.contains("checked");
                                       if (!isChecked || !IsOpen(request, passport))
                                           return {{"status", false}};
                                       return StartTransfer(request, id);
                                   });

}  // namespace
