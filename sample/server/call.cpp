#include "sample/server/call.h"

namespace {
std::map<std::string, Sample::Call::Answer>& All() {
    static std::map<std::string, Sample::Call::Answer> all;
    return all;
}
}  // namespace

namespace Sample {

int Request::Number(std::string_view name) {
    const Json::Value* field = fields.if_contains(name);
    if (field && field->is_int64()) return static_cast<int>(field->get_int64());
    complaint = fmt::format("\"{}\" must be a number", name);
    return 0;
}

std::string Request::Text(std::string_view name) {
    const Json::Value* field = fields.if_contains(name);
    if (field && field->is_string()) return std::string(field->get_string());
    complaint = fmt::format("\"{}\" must be text", name);
    return {};
}

Json::Object Request::Fail(int status, std::string message) {
    errorStatus = status;
    errorMessage = std::move(message);
    return {};
}

Call::Call(std::string path, Answer answer) { All().emplace(std::move(path), std::move(answer)); }

const Call::Answer* Call::Find(const std::string& path) {
    const auto found = All().find(path);
    return found == All().end() ? nullptr : &found->second;
}

}  // namespace Sample
