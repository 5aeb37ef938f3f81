// The encrypted format of calls, and the format of replies. Calls that deviate from it are rejected.
#pragma once

namespace Sample::Wire {

// The reason for rejecting a call; empty if it is valid.
using RefusalReason = std::string;

struct EncryptedCall {
    std::string userId;  // empty before the registration
    std::string iv;
    std::string encryptedFields;  // in Base64
};

// Steps of reading a call: ReadForm splits the body, CheckQuery compares the address with it, and Decrypt
// decrypts the fields.
RefusalReason ReadForm(std::string_view contentType, std::string_view body, EncryptedCall& encrypted);
RefusalReason CheckQuery(std::string_view query, const EncryptedCall& encrypted);
RefusalReason Decrypt(const EncryptedCall& encrypted, std::string_view key, boost::json::object& fields);
// Checks the fields that all calls have. Without `installToken`, the token isn't checked: users who aren't
// registered yet have none, or an old one.
RefusalReason CheckCommonFields(const boost::json::object& fields, const std::string& userId,
                                const std::optional<std::string>& installToken);

// These return the text of a reply. `status`: error code in the text; the HTTP status is still 200.
std::string Success(const boost::json::object& data);
std::string SuccessWithValue(const boost::json::value& data);  // for lists and other values
std::string Failure(int status, std::string_view message);

}  // namespace Sample::Wire
