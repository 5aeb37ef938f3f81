#include "core/json/json.h"

namespace {

// Allocates all values of a text in one pool, which is freed at once.
struct Document {
    Document(std::string_view text, boost::system::error_code& error)
        : value(boost::json::parse(text, error, &memory)) {}

    boost::json::monotonic_resource memory;
    Json::Value value;
};

}  // namespace

Json::Tree Json::Parse(std::string_view text) {
    boost::system::error_code error;
    const auto document = std::make_shared<const Document>(text, error);
    if (error) return nullptr;
    return {document, &document->value};
}

const Json::Object* Json::MembersOf(const Value& value) {
    static const Object none;
    return IsEmptyList(value) ? &none : value.if_object();
}

std::string Json::TextOf(const Value& value) {
    if (value.is_null()) return {};
    // Boost would write 4.5 as 4.5E0.
    if (const double* fraction = value.if_double()) return fmt::format("{}", *fraction);
    return value.is_string() ? std::string(value.get_string()) : boost::json::serialize(value);
}
