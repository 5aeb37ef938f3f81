/*
 * Keeps the answers and additions by path and runs them for a call. Run takes the path's own
 * answer, merges the additions for that path, and then those under the empty path, which go to
 * every reply. ReplyDataOf leaves out the last step, so an answer that borrows another's reply
 * doesn't get the general additions twice. Once a call has failed or been refused, the remaining
 * additions are skipped.
 */
#include "sample/server/call.h"

#include "core/json/number.h"
#include "sample/server/text_in.h"

namespace {

using Answer = Sample::CallHandler::Answer;

struct Answers {
    std::map<std::string, Answer> calls;
    std::multimap<std::string, Answer> additions;
};
// Built at first use, so global handlers in other files can register in whatever order those files
// are initialised.
Answers& All() {
    static Answers all;
    return all;
}

void Add(const std::string& path, Sample::Request& request, Json::Object& data) {
    const auto [first, last] = All().additions.equal_range(path);
    for (auto addition = first; addition != last; ++addition)
        if (request.refusalReason.empty() && request.errorStatus == 0)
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
    refusalReason = std::move(why);
    return {};
}

CallHandler::CallHandler(std::string path, Answer answer) {
    // emplace alone would keep the first answer and silently drop the second.
    if (All().calls.contains(path)) {
        fmt::print(stderr, "sample server: two functions in sample/server/calls answer {}; remove one\n",
                   path);
        std::abort();
    }
    All().calls.emplace(std::move(path), std::move(answer));
}

ReplyAddition::ReplyAddition(std::string path, CallHandler::Answer answer) {
    All().additions.emplace(std::move(path), std::move(answer));
}

std::optional<Json::Object> CallHandler::Run(const std::string& path, Request& request) {
    // Guards the `at` in ReplyDataOf, which throws for an unknown path.
    if (!All().calls.contains(path)) return std::nullopt;
    Json::Object data = ReplyDataOf(path, request);
    Add("", request, data);
    return data;
}

Json::Object CallHandler::ReplyDataOf(const std::string& path, Request& request) {
    Json::Object data = All().calls.at(path)(request);
    Add(path, request, data);
    return data;
}

std::set<std::string> CallHandler::Paths() {
    std::set<std::string> paths;
    for (const auto& [path, answer] : All().calls) paths.insert(path);
    return paths;
}

}  // namespace Sample
