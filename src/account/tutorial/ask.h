// What the first steps ask of the server. They are a help, and nothing more: without an answer the reader
// goes on without them, and isn't told of an error.
#pragma once

#include "core/json/record.h"
#include "platform/log.h"
#include "shell/calls/common_web_request.h"

namespace FirstSteps {

Task<Json::Tree> Ask(std::string path, Fields fields = {});

// The list in a reply. A misfit ends it, and is logged.
template <class Record>
std::vector<Record> ReadList(const Json::Tree& data, std::string_view key,
                             Json::Rule rule = Json::Rule::Usual) {
    std::vector<Record> list;
    if (!data) return list;
    Json::Reader reply(*data, key);
    reply.Nullable(key, rule).Into(list);
    if (!reply.Ok()) Log::Error("{}", reply.Error());
    return list;
}

}  // namespace FirstSteps
