#include "sample/server/call.h"

#include "core/json/number.h"
#include "sample/server/text_in.h"

namespace {

using Answer = Sample::Call::Answer;

struct Answers {
    std::map<std::string, Answer> calls;
    std::multimap<std::string, Answer> additions;
};
Answers& All() {
    static Answers all;
    return all;
}

void Add(const std::string& path, Sample::Request& request, Json::Object& data) {
    const auto [first, last] = All().additions.equal_range(path);
    for (auto addition = first; addition != last; ++addition)
        if (request.complaint.empty() && request.errorStatus == 0)
            Sample::Merge(addition->second(request), data);
}

}  // namespace

namespace Sample {

int Request::Number(std::string_view name) const { return Json::NumberIn(fields, name); }
std::string Request::Text(std::string_view name) const { return TextIn(fields, name); }

int Request::Setting(std::string_view name, int otherwise) const {
    return Json::NumberIn(settings, name, otherwise);
}

Json::Object Request::Fail(int status, std::string message) {
    errorStatus = status;
    errorMessage = std::move(message);
    return {};
}

Json::Object Request::Refuse(std::string why) {
    complaint = std::move(why);
    return {};
}

Call::Call(std::string path, Answer answer) {
    if (All().calls.contains(path)) {
        fmt::print(stderr, "sample server: {} has two answers; remove one\n", path);
        std::abort();
    }
    All().calls.emplace(std::move(path), std::move(answer));
}

Addition::Addition(std::string path, Call::Answer answer) {
    All().additions.emplace(std::move(path), std::move(answer));
}

std::optional<Json::Object> Call::Run(const std::string& path, Request& request) {
    if (!All().calls.contains(path)) return std::nullopt;
    Json::Object data = DataOf(path, request);
    Add("", request, data);
    return data;
}

Json::Object Call::DataOf(const std::string& path, Request& request) {
    Json::Object data = All().calls.at(path)(request);
    Add(path, request, data);
    return data;
}

std::set<std::string> Call::Paths() {
    std::set<std::string> paths;
    for (const auto& [path, answer] : All().calls) paths.insert(path);
    return paths;
}

}  // namespace Sample
