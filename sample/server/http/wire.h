// How a call comes over the network. Reads it as strictly as the format is meant.
#pragma once

namespace Sample::Wire {

// What is wrong with a call; empty when nothing is.
using Complaint = std::string;

struct EncryptedCall {
    std::string userId;  // empty before the registration
    std::string iv;
    std::string cipher;  // Base64
};

Complaint ReadForm(std::string_view contentType, std::string_view body, EncryptedCall& letter);
Complaint CheckQuery(std::string_view query, const EncryptedCall& letter);
Complaint Decipher(const EncryptedCall& letter, std::string_view key, boost::json::object& fields);
// A user who isn't registered yet has no token, or an old one.
Complaint CheckCommonFields(const boost::json::object& fields, const std::string& userId,
                            const std::optional<std::string>& installToken);

std::string Success(const boost::json::object& data);
std::string SuccessWith(const boost::json::value& data);
std::string Failure(int status, std::string_view message);

}  // namespace Sample::Wire
