// Moves accounts between devices. Each transfer creates a new install token. The old token stays valid until
// the new one is first used, so that a lost reply doesn't lock the reader out.
#pragma once

#include "sample/server/call.h"

namespace Sample {

// Finds and saves an account, for calls that may change another account than the caller's. The caller's own
// account is saved together with the call's other changes.
User FindAccount(const Request& request, const std::string& id);
void SaveAccount(Request& request, const User& account);

// Returns the name that the calling device reports. If it isn't the device of the account, the app's files
// were copied, and the app asks the reader to transfer the account.
std::string DeviceOf(const Request& request);
// Keys in the user's state: device of the account, and device that last used it.
inline constexpr char kDevice[] = "device", kLastDevice[] = "seen_device";

// Returns the reply with all that the new device needs to use the account.
Json::Object StartTransfer(Request& request, const std::string& account);

// Moves the account to the device with this token if the token is used for the first time.
void FinishTransfer(User& account, const std::string& token);
// True if this token was valid once, but isn't any more: the account has moved to another device, or the
// transfer password was changed before the token was used.
bool IsFormerToken(const User& account, const std::string& token);

// Sets the id and password with which the reader can transfer the account. Only a hash of the password is
// stored. Tokens from earlier transfers that haven't been used become invalid.
void SetTransferPassword(User& account, const std::string& id, const std::string& password,
                         const std::string& mail = "");
bool HasTransferPassword(const User& account);
std::string PasswordSalt(const User& account);  // different for each password
std::string TransferMailOf(const User& account);
// Returns the id of the account with this transfer id, without checking the password.
std::optional<std::string> FindByTransferId(const Request& request, const std::string& id);
// Returns the id of the account with this transfer id and password; nothing if there is none. After a few
// wrong passwords, returns nothing for an hour.
std::optional<std::string> TryPassword(Request& request, const std::string& id, const std::string& password);

}  // namespace Sample
