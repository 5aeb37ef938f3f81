// A list in a reply to a new reader. A misfit ends it, and is logged.
#pragma once

#include "core/json/record.h"

namespace FirstSteps {

template <class Record>
std::vector<Record> ReadList(const Json::Tree& data, std::string_view key,
                             Json::Rule rule = Json::Rule::Usual) {
    std::vector<Record> list;
    if (!data) return list;
    Json::Reader reply(*data, key);
    reply.Nullable(key, rule).Into(list);
    return list;
}

}  // namespace FirstSteps
