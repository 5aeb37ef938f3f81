// How an account moves from device to device. Each transfer makes a new install token. The old one stays good
// until the new one is used, so that a lost answer loses no account; from then on nobody gets in with it.
#pragma once

#include "sample/server/call.h"

namespace Sample {

// Another call may be about the caller's own account: what it changes is kept with the call.
User FindAccount(const Request& request, const std::string& id);
void Keep(Request& request, const User& account);

// What the device calls itself. An account that is copied to another one has to be taken over there.
std::string DeviceOf(const Request& request);
inline constexpr char kDevice[] = "device", kSeenDevice[] = "seen_device";  // of an account, and of its calls

// What the device needs to be this account, as the reply to a transfer.
Json::Object HandOver(Request& request, const std::string& account);

// With the first call that has a new token, the account changes hands.
void TakeOver(User& account, const std::string& token);
// The account has gone to another device since.
bool IsFormerToken(const User& account, const std::string& token);

// The id and the password by which its reader finds the account again. Only a hash of the password is kept.
// A phone that took the account with the one before, and hasn't used it yet, is out.
void SetTransferPassword(User& account, const std::string& id, const std::string& password,
                         const std::string& mail = "");
bool HasTransferPassword(const User& account);
std::string PasswordSalt(const User& account);    // another one with each password
std::string TransferMailOf(const User& account);  // the address that was given with them
std::optional<std::string> FindByTransferId(const Request& request, const std::string& id);
// Nothing where they don't fit any account, or after a few wrong tries: then for an hour.
std::optional<std::string> FindByPassword(Request& request, const std::string& id,
                                          const std::string& password);

}  // namespace Sample
