/*
 * Takes an encrypted call apart and puts the text of replies together. ReadForm has to run first,
 * because CheckQuery and Decrypt work on the EncryptedCall that it fills. The fields that Decrypt
 * gets out of it then go to CheckCommonFields, which compares them with the user of the form once
 * more. Each step reports success as an empty text, so a caller must stop at the first text that
 * isn't empty.
 */
#include "sample/server/http/wire.h"

#include "core/net/crypt.h"
#include "core/storage/string_utility.h"

namespace {

namespace json = boost::json;

constexpr std::size_t kIvSize = 16;

// The results are views into `text` and are still escaped, so `text` must outlive them. "a=1&b"
// gives ("a", "1") and ("b", ""); a "&" at the end adds no pair.
std::vector<std::pair<std::string_view, std::string_view>> SplitPairs(std::string_view text) {
    std::vector<std::pair<std::string_view, std::string_view>> pairs;
    while (!text.empty()) {
        const std::string_view pair = text.substr(0, text.find('&'));
        // Without a "=", find returns npos. Limiting it to the size makes the whole pair the name
        // and keeps the second substr from throwing.
        const std::size_t middle = std::min(pair.find('='), pair.size());
        pairs.emplace_back(pair.substr(0, middle), pair.substr(std::min(middle + 1, pair.size())));
        text.remove_prefix(std::min(pair.size() + 1, text.size()));
    }
    return pairs;
}

// The order matters: a "+" of Base64 arrives as "%2B", and replacing after the decoding would turn
// it into a space too.
std::string Unescape(std::string text) {
    std::ranges::replace(text, '+', ' ');
    return StringUtility::PercentDecode(text);
}

}  // namespace

namespace Sample::Wire {

RefusalReason ReadForm(std::string_view contentType, std::string_view body, EncryptedCall& encrypted) {
    if (contentType != "application/x-www-form-urlencoded") return "it isn't a form";
    const auto fields = SplitPairs(body);
    if (fields.size() != 2 || fields[0].first != "param" || fields[1].first != "kmop_uid")
        return R"(its form must have the fields "param" and "kmop_uid")";
    const std::string param = Unescape(std::string(fields[0].second));
    encrypted.userId = Unescape(std::string(fields[1].second));
    // A shorter "param" isn't an error yet: with 10 characters, all go into the IV and
    // encryptedFields stays empty, which the last check refuses. So an accepted IV has exactly 16.
    encrypted.iv = param.substr(0, kIvSize);
    encrypted.encryptedFields = param.substr(encrypted.iv.size());
    const bool isPlain = std::all_of(encrypted.iv.begin(), encrypted.iv.end(),
                                     [](unsigned char c) { return std::isalnum(c); });
    return isPlain && !encrypted.encryptedFields.empty()
               ? ""
               : R"("param" must begin with an IV of 16 letters and digits)";
}

RefusalReason CheckQuery(std::string_view query, const EncryptedCall& encrypted) {
    const auto pairs = SplitPairs(query);
    const auto has = [&](std::string_view name, std::string_view value) {
        return std::find(pairs.begin(), pairs.end(), std::pair(name, value)) != pairs.end();
    };
    if (has("uid", encrypted.userId) && has("pfid", "9")) return "";
    return R"(its URL must have the form's "kmop_uid" as "uid", and "pfid=9")";
}

// `fields` is replaced only on success. A wrong key usually shows up as text that can't be parsed.
RefusalReason Decrypt(const EncryptedCall& encrypted, std::string_view key, json::object& fields) {
    const auto text = Crypt::DecryptBase64AES(encrypted.encryptedFields, encrypted.iv, key);
    if (!text) return "\"param\" isn't Base64 of whole 16-byte blocks";
    // With an error code, parse reports malformed text here instead of throwing.
    boost::system::error_code error;
    json::value value = json::parse(*text, error);
    if (error || !value.is_object()) return "\"param\", decrypted with this user's key, isn't a JSON object";
    fields = std::move(value.get_object());
    return "";
}

RefusalReason CheckCommonFields(const json::object& fields, const std::string& userId,
                                const std::optional<std::string>& installToken) {
    // The type must match as well: the number 9 isn't the text "9", and 1 isn't true. A missing
    // field counts as different.
    const auto is = [&](std::string_view name, const json::value& value) {
        const json::value* field = fields.if_contains(name);
        return field && *field == value;
    };
    if (!is("kmop_uid", json::string(userId))) return "\"kmop_uid\" isn't the form's user";
    if (installToken && !is("install_token", json::string(*installToken)))
        return "\"install_token\" isn't this user's";
    if (!is("platform_id", "9")) return "\"platform_id\" must be the text 9";
    return is("plain_flag", true) && is("integrate_flag", true)
               ? ""
               : R"("plain_flag" and "integrate_flag" must be true)";
}

std::string Success(const json::object& data) { return SuccessWithValue(data); }

std::string SuccessWithValue(const json::value& data) {
    return json::serialize(json::object{{"result", true}, {"data", data}});
}

std::string Failure(int status, std::string_view message) {
    const json::object error{{"error_status", status}, {"error_message", message}};
    return json::serialize(json::object{{"result", false}, {"data", json::object()}, {"error", error}});
}

}  // namespace Sample::Wire
