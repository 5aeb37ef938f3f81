/*
 * Moves an account to another device by install tokens, and lets a reader prove with a transfer id
 * and password which account is theirs. StartTransfer notes a new token as waiting, and
 * FinishTransfer makes it the account's token on first use. Tokens that are over stay in the state
 * as false, so that IsFormerToken can tell them from unknown ones. Password checks count wrong
 * tries in the account itself, so the account is saved after each check.
 */
#include "sample/server/readers/handover.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include "core/json/number.h"
#include "core/net/crypt.h"
#include "sample/server/readers/belongings.h"
#include "sample/server/text_in.h"

namespace {

using namespace Sample;

constexpr char kTokens[] = "tokens", kPassword[] = "transfer_password";
constexpr int kRounds = 20'000;
constexpr int kMostTries = 5;
constexpr std::chrono::hours kPause{1};

// The state has an entry for each install token from a transfer: the name of its device, or false once the
// token has been used or has become invalid. When an account first moves, its original token is added with
// false. Entries from earlier versions have true instead of a name.
std::optional<bool> IsWaiting(const User& account, const std::string& token) {
    // Three results: nothing for an unknown token, false for one that is over, true for one that
    // still waits, whether its entry is a name or true.
    const Json::Value* known = StatePart(account, kTokens).if_contains(token);
    return known ? std::optional(*known != false) : std::nullopt;
}

// Keeps the keys and only sets their values to false, because an erased token would count as
// unknown instead of former.
void EndWaiting(User& account) {
    for (auto& [name, device] : StatePart(account, kTokens)) device = false;
}

// Derives 32 bytes with PBKDF2 and writes them as 64 hex digits. Stored hashes only match while
// the rounds, the digest and the length stay the same.
std::string HashOf(const std::string& password, const std::string& salt) {
    std::array<unsigned char, 32> hash{};
    PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()),
                      reinterpret_cast<const unsigned char*>(salt.data()), static_cast<int>(salt.size()),
                      kRounds, EVP_sha256(), hash.size(), hash.data());
    std::string text;
    for (const unsigned char byte : hash) text += fmt::format("{:02x}", byte);
    return text;
}

// CRYPTO_memcmp takes the same time wherever the texts differ, but needs equal lengths, hence the
// size check before it.
bool IsSame(const std::string& one, const std::string& other) {
    return one.size() == other.size() && CRYPTO_memcmp(one.data(), other.data(), one.size()) == 0;
}

bool Try(Json::Object& known, const std::string& password, DateTime now) {
    const auto pause = Dates::Parse(TextIn(known, "paused_at"));
    // During the pause even the right password fails, and the try isn't counted. A pause that
    // begins later than now is ignored, so a clock that was set back can't prolong it.
    if (pause && *pause <= now && now < *pause + kPause) return false;
    const bool fits = IsSame(HashOf(password, TextIn(known, "salt")), TextIn(known, "hash"));
    const int tries = fits ? 0 : Json::NumberIn(known, "tries") + 1;
    // The fifth wrong try in a row stores 0 and starts the pause, so after it the reader has five
    // tries again. A right password also stores 0.
    known["tries"] = tries % kMostTries;
    if (tries == kMostTries) known["paused_at"] = Dates::Text(now);
    return fits;
}

}  // namespace

namespace Sample {

User FindAccount(const Request& request, const std::string& id) {
    // The caller's account comes from the request, which may hold changes that aren't saved yet.
    // Any other id must exist, because the result of Find is dereferenced.
    return id == request.user.id ? request.user : *request.users.Find(id);
}

void SaveAccount(Request& request, const User& account) {
    if (account.id == request.user.id)
        request.user = account;
    else if (!request.users.Save(account))
        request.Fail(Request::kNotSaved, "");
}

std::string DeviceOf(const Request& request) {
    const std::string wanted = TextIn(request.settings, "device");
    return wanted.empty() ? request.Text("device_name") : wanted;
}

Json::Object StartTransfer(Request& request, const std::string& account) {
    User user = FindAccount(request, account);
    // Of the newly created user only the install token is used. The account's own installToken
    // stays as it is until FinishTransfer.
    const std::string token = Users::Create().installToken;
    StatePart(user, kTokens)[token] = DeviceOf(request);
    SaveAccount(request, user);
    return {{"status", true}, {"kmop_uid", user.id}, {"install_token", token}, {"secret_key", user.key}};
}

void FinishTransfer(User& account, const std::string& token) {
    if (!IsWaiting(account, token).value_or(false)) return;
    Json::Object& tokens = StatePart(account, kTokens);
    // Copied before EndWaiting, which overwrites the device's name with false.
    const Json::Value device = tokens.at(token);
    tokens[account.installToken] = false;
    EndWaiting(account);
    account.installToken = token;
    if (device.is_string()) account.state[kDevice] = device;
}

bool IsFormerToken(const User& account, const std::string& token) {
    // The account's current token has to be excluded, as FinishTransfer leaves its entry at false,
    // too. An unknown token gives nothing, which doesn't equal false.
    return token != account.installToken && IsWaiting(account, token) == false;
}

void SetTransferPassword(User& account, const std::string& id, const std::string& password,
                         const std::string& mail) {
    EndWaiting(account);
    const std::string salt = Crypt::IV();
    // Replaces the whole entry, so the count of tries and a pause that belonged to the former
    // password go with it.
    StatePart(account, kPassword) = {
        {"id", id}, {"salt", salt}, {"hash", HashOf(password, salt)}, {"mail", mail}};
}

bool HasTransferPassword(const User& account) { return !StatePart(account, kPassword).empty(); }
std::string PasswordSalt(const User& account) { return TextIn(StatePart(account, kPassword), "salt"); }
std::string TransferMailOf(const User& account) { return TextIn(StatePart(account, kPassword), "mail"); }

std::optional<std::string> FindByTransferId(const Request& request, const std::string& id) {
    const auto hasId = [&](const User& user) { return TextIn(StatePart(user, kPassword), "id") == id; };
    const User* found = id.empty() ? nullptr : request.users.FindIf(hasId);
    return found ? std::optional(found->id) : std::nullopt;
}

std::optional<std::string> TryPassword(Request& request, const std::string& id, const std::string& password) {
    const auto found = FindByTransferId(request, id);
    if (!found) return std::nullopt;
    User account = FindAccount(request, *found);
    const bool fits = Try(StatePart(account, kPassword), password, RealNow(request));
    // Saved after a wrong password, too, or the count of tries would be lost.
    SaveAccount(request, account);
    return fits ? found : std::nullopt;
}

}  // namespace Sample
