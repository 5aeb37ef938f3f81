// Answers the app's calls and the forms of web pages: decrypts, checks and runs them, saves the changes, and
// replies.

#include "core/net/encrypt_utility.h"
#include "core/net/tc_config.h"
#include "core/storage/string_utility.h"
#include "platform/log.h"
#include "sample/server/call_contracts.h"
#include "sample/server/http/core.h"
#include "sample/server/http/static_files.h"
#include "sample/server/http/wire.h"
#include "sample/server/page_data.h"
#include "sample/server/readers/belongings.h"
#include "sample/server/readers/expiry.h"
#include "sample/server/readers/handover.h"
#include "sample/server/readers/inactive_accounts.h"
#include "sample/server/readers/login_sets.h"
#include "sample/server/readers/plans.h"
#include "sample/server/text_in.h"

namespace {

using Tacet::Core::TcConfig::ERROR_CODE;

// Limits for the calls that are stored for tests: number of paths, and of calls for each path.
constexpr std::size_t kPathsKept = 1000, kCallsKept = 50;
const Sample::Reply kNotKept{500, ""};
constexpr char kNotHere[] =
    "このサーバーに、お客様の\nデータがありません。\n\n"
    "サーバーを以前の --data で、\nまたはアプリを別の --data で\n始めて下さい。";

Json::Object FieldsOf(const httplib::Request& request) {
    Json::Object fields;
    for (const auto& [name, text] : request.params) fields[name] = text;
    return fields;
}

// Compares numbers, because as text "1.10" would come before "1.9".
bool IsTooOld(const Json::Object& fields, const Json::Object& settings) {
    using StringUtility::ToIntSeparateVersion;
    return ToIntSeparateVersion(Sample::TextIn(fields, Tacet::Core::TcConfig::POST_KEY_APPLI_VERSION)) <
           ToIntSeparateVersion(Sample::TextIn(settings, "oldest_version"));
}

// Removes the reader's points, purchases etc. from an answer that is stored in case the app repeats the call.
// The reply to the repeated call gets the current ones.
Json::Object WithoutState(Json::Object answer, const Json::Object& belongings) {
    if (Json::Value* common = answer.if_contains("common_user_data"))
        for (const auto& [key, value] : belongings) common->as_object().erase(key);
    return answer;
}

// The app's errors travel in the body, so the HTTP status stays 200.
Sample::Reply Refusal(ERROR_CODE code, std::string_view message = "") {
    return {200, Sample::Wire::Failure(static_cast<int>(code), message)};
}

// The server can't decrypt a call from an unknown reader, because it lacks their key. It only tells the app
// that the account is missing.
Sample::Reply ForStranger(const std::string& path, const Sample::Options& options) {
    if (options.mayLackReaders) return Refusal(ERROR_CODE::Maintenance, kNotHere);
    if (!Sample::IsAllowedWhenDeleted(path)) return Refusal(ERROR_CODE::AccountDeleted);
    return {200, Sample::Wire::Success({{"restore_result", 0}})};
}

}  // namespace

namespace Sample {

// Returns a reply if the call must not run; otherwise it fills call and user. The order is fixed
// by the encryption: the user id is readable without a key and tells whose key to use, so the
// reader must be found first. The token and the other fields can be checked only after decryption.
std::optional<Reply> Server::Core::ReadCall(const httplib::Request& request, const std::string& body,
                                            ReceivedCall& call, User& user) {
    const auto refuse = [&](const Wire::RefusalReason& complaint) {
        Log::Warning("sample server: {} refused: {}", request.path, complaint);
        return Reply{400, ""};
    };
    Wire::EncryptedCall encrypted;
    if (const std::size_t mark = request.target.find('?'); mark != std::string::npos)
        call.query = request.target.substr(mark + 1);
    Wire::RefusalReason complaint = Wire::ReadForm(request.get_header_value("Content-Type"), body, encrypted);
    if (complaint.empty()) complaint = Wire::CheckQuery(call.query, encrypted);
    // Browsers add this header. Any site could register readers here, because the default key is public.
    if (request.has_header("Origin")) complaint = "a web page has sent it, not the app";
    if (!complaint.empty()) return refuse(complaint);
    call.userId = encrypted.userId;
    call.iv = encrypted.iv;

    const bool isRegistration = request.path == Tacet::TcAppConfig::TACET_USER_REGISTRATION_API_URL;
    const bool hasAccount = !isRegistration && !encrypted.userId.empty();
    // This reader isn't among the saved users yet, so SaveChanges finds no earlier state and
    // treats them as changed. The call itself still uses the default key.
    if (isRegistration) user = Users::Create();
    if (hasAccount) {
        if (const auto refusal = FindReader(encrypted.userId, request.path, user)) return refusal;
    }
    complaint = Wire::Decrypt(encrypted, hasAccount ? user.key : defaultKey, call.fields);
    if (!complaint.empty()) return refuse(complaint);
    if (hasAccount) {
        if (const auto refusal = SignIn(user, request.path, call.fields)) return refusal;
    }

    const auto token = hasAccount ? std::optional(user.installToken) : std::nullopt;
    complaint = Wire::CheckCommonFields(call.fields, encrypted.userId, token);
    if (complaint.empty()) complaint = CheckContract(request.path, call.fields, hasAccount ? &user : nullptr);
    if (!complaint.empty()) return refuse(complaint);
    if (IsTooOld(call.fields, settings)) return Refusal(ERROR_CODE::ForceUpdate);

    // What SignIn and CheckContract have changed in the reader is saved below, before the call
    // runs, so it lasts even if RunCall refuses the call.
    retriedCalls.DeleteOldAnswers(user, request.path, call.fields);
    // If these changes can't be saved, forget them and go on: calls that change nothing still work.
    if (const User* known = users.Find(user.id); hasAccount && user != *known && !users.Save(user))
        user = *known;
    return std::nullopt;
}

std::optional<Reply> Server::Core::FindReader(const std::string& id, const std::string& path, User& user) {
    // A reader who isn't in memory is looked for once more after reading all users again. If that
    // reading fails, the app gets a server error and isn't told that the account is missing, as it
    // may still exist.
    if (!users.Find(id) && !users.ReadAll()) return kNotKept;
    const User* known = users.Find(id);
    if (!known) return ForStranger(path, options);
    // The call works on this copy. Its changes count only once users.Save has taken them, so a
    // refused call can simply drop it.
    user = *known;
    return std::nullopt;
}

std::optional<Reply> Server::Core::SignIn(User& user, const std::string& path, const Json::Object& fields) {
    const std::string token = TextIn(fields, "install_token");
    // This comes before FinishTransfer, so that a device which has handed over the account can't
    // complete a transfer with its old token.
    if (IsFormerToken(user, token)) return Refusal(ERROR_CODE::Transferred);
    FinishTransfer(user, token);
    // Uses the server's clock, because developers may have set their account's clock years ahead.
    const bool isDeleted = IsDeleted(user, catalogue, Now());
    if (isDeleted && !IsAllowedWhenDeleted(path)) return Refusal(ERROR_CODE::AccountDeleted);
    // A deleted account gets no visit, even if the call is one that it may still make.
    if (!isDeleted) SaveVisit(user, Now());
    return std::nullopt;
}

Request Server::Core::RequestOf(const std::string& path, const Json::Object& fields, User user) {
    // ClockAhead needs the user, so it must run before the move below.
    const DateTime time = Now() + ClockAhead(user);
    // The same moment without the offset: with an offset of 9 hours, 12:00 becomes 03:00.
    const std::int64_t clock = (time - utcOffset).time_since_epoch().count();
    return {fields, std::move(user), users, catalogue, address, settings, path, time, clock, contentFolder};
}

// Runs a call for a reader who is already known to be genuine, and saves only if it succeeds. Each
// early return drops request.user, together with the renewals and points from the first three
// steps; the next call then starts again from the saved reader.
Reply Server::Core::RunCall(const std::string& path, const Json::Object& fields, User user) {
    Request request = RequestOf(path, fields, std::move(user));
    RenewPlans(request);
    GiveLoginSetPoints(request);
    RemoveExpired(request);
    // A repeated call gets its first answer again and skips the handler, which would otherwise do
    // its work twice, such as taking points.
    auto data = retriedCalls.FirstAnswer(request.user, path, fields);
    if (!data) data = CallHandler::Run(path, request);
    if (!data) {
        Log::Warning("sample server: nothing in sample/server/calls answers {}", path);
        return {404, ""};
    }
    if (!request.refusalReason.empty()) {
        Log::Warning("sample server: {} refused: {}", path, request.refusalReason);
        return {400, ""};
    }
    // This status is internal and becomes a server error; other codes are passed on to the app
    // with their message.
    if (request.errorStatus == Request::kNotSaved) return kNotKept;
    if (request.errorStatus != 0) return {200, Wire::Failure(request.errorStatus, request.errorMessage)};
    return SaveChanges(path, fields, request.user, std::move(*data));
}

Reply Server::Core::SaveChanges(const std::string& path, const Json::Object& fields, User& reader,
                                Json::Object answer) {
    // Otherwise a state that has only gained an empty part would differ from the saved one and
    // count as a change.
    std::erase_if(reader.state, [](const auto& part) { return part.second == Json::Object(); });
    const User* known = users.Find(reader.id);
    // Copied, because Save may replace what known points to, and the old belongings are needed
    // after it.
    const auto before = known ? std::optional(*known) : std::nullopt;
    const bool isChanged = !reader.id.empty() && before != reader;
    // The first attempt of a repeated call may have changed something, and its answer was lost. So a repeated
    // call returns all of the reader's data.
    const bool isAgain = RetriedCalls::IsRetry(fields);
    const Json::Object belongings = isChanged || isAgain ? Belongings(reader, catalogue) : Json::Object();
    if (isChanged) {
        const bool mayRepeat = !StaticFiles::IsPage(path);  // pages don't repeat calls
        // The answer is put into the reader before saving, so that it is stored together with the
        // changes it reports. It is marked only after Save has succeeded; if Save fails, the app
        // gets an error and the mark is never set.
        if (mayRepeat) retriedCalls.StoreAnswer(reader, path, fields, WithoutState(answer, belongings));
        if (!users.Save(reader)) return kNotKept;
        retriedCalls.MarkCallAsSaved(reader, path);
    }
    if (before && (isChanged || isAgain))
        AddChangesToReply(isAgain ? Json::Object() : Belongings(*before, catalogue), belongings, answer);
    // Handlers return an object, so one that answers with a plain list wraps it in this key, and
    // it is unwrapped here.
    if (const Json::Value* list = answer.if_contains(kListKey)) return {200, Wire::SuccessWithValue(*list)};
    return {200, Wire::Success(answer)};
}

void Server::Core::StoreCall(const std::string& path, ReceivedCall call) {
    // At the limit, new paths are ignored, but known ones still take calls.
    if (latestCalls.size() == kPathsKept && !latestCalls.contains(path)) return;
    auto& seen = latestCalls[path];
    // The 51st call of a path pushes out its oldest.
    if (seen.size() == kCallsKept) seen.erase(seen.begin());
    seen.push_back(std::move(call));
}

// Needs the lock held by the caller. The wait releases it, so other calls are answered during the
// delay, and a server that is ending cuts the delay short.
OneTimeFault Server::Core::TakeOneTimeFault(const std::string& path, std::unique_lock<std::mutex>& lock) {
    // Taking the entry out of the map makes the fault hit one call only; the node keeps it alive
    // until the return.
    const auto next = oneTimeFaults.extract(path);
    if (!next) return {};
    faultsChanged.wait_for(lock, next.mapped().delay, [&] { return isEnding; });
    return next.mapped();
}

// The delay comes before ReadCall, because other calls may change the reader while the lock is
// free, and a copy made earlier would be out of date. From then on the lock is held until the call
// is saved, except while a silent fault waits.
Reply Server::Core::AnswerCall(const httplib::Request& request, const std::string& body) {
    std::unique_lock lock(mutex);
    const OneTimeFault oneTimeFault = TakeOneTimeFault(request.path, lock);
    ReceivedCall call;
    User user;
    if (const auto refusal = ReadCall(request, body, call, user)) return *refusal;

    StoreCall(request.path, call);
    // Here the call is lost before it runs. With a connectionBreak below, it runs and is saved
    // first, and only its answer is lost, which is the case that stored answers are for.
    if (oneTimeFault.losesCall) return {.connectionBreak = ConnectionBreak::Before};
    if (oneTimeFault.refusal) return *oneTimeFault.refusal;
    const auto fault = faults.find(request.path);
    if (fault == faults.end()) {
        Reply reply = RunCall(request.path, call.fields, std::move(user));
        reply.connectionBreak = oneTimeFault.connectionBreak;
        return reply;
    }
    // A copy, because the fault may be removed from the map during the wait.
    const Reply reply = fault->second;
    // A silent fault holds the call back until somebody removes the fault or the server ends.
    if (reply.isSilent) faultsChanged.wait(lock, [&] { return isEnding || !faults.contains(request.path); });
    return reply;
}

// Returns the reader who has opened a page, or null if the address lacks the token of their device.
const User* Server::Core::ReaderOf(const httplib::Request& page) const {
    const auto token = EncryptUtility::Decode(page.get_param_value("install_token"));
    const User* reader = users.Find(page.get_param_value(Tacet::Core::TcConfig::POST_KEY_UID));
    return reader && token == reader->installToken ? reader : nullptr;
}

void Server::Core::FillPage(const httplib::Request& request, std::string& page) {
    std::lock_guard lock(mutex);
    const User* reader = ReaderOf(request);
    // Without a known reader the page stays as it is.
    if (!reader) return;
    const Json::Object fields = FieldsOf(request);
    // Gets a copy of the reader, which isn't saved here: opening a page goes past SaveChanges.
    Request asked = RequestOf(request.path, fields, *reader);
    PageDataProvider::Fill(page, asked);
}

Reply Server::Core::AnswerPageForm(const httplib::Request& request) {
    std::lock_guard lock(mutex);
    const User* reader = ReaderOf(request);
    if (!reader) return {403, ""};
    Json::Object fields = FieldsOf(request);
    // The form takes the place of an app call, and this makes it a first attempt.
    fields["retry_count"] = 0;
    // RunCall takes its own copy of the reader, so saving can't change the one it works on.
    return RunCall(request.path, fields, *reader);
}

}  // namespace Sample
