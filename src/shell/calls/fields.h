// The fields of a server call, written beside it: {{"gstory_id", id}, {"type", 2}}.
#pragma once

#include "core/json/json.h"

class Fields {
public:
    struct Field {
        template <class T>
        Field(std::string_view name, const T& value) : name(name), value(boost::json::value_from(value)) {}

        std::string_view name;
        Json::Value value;
    };

    Fields() = default;
    // For those with lists in them.
    template <std::same_as<Json::Object> Map>
    Fields(Map map) : map_(std::move(map)) {}  // NOLINT: reads as the map itself
    Fields(std::initializer_list<Field> fields) {
        for (const Field& field : fields) map_[field.name] = field.value;
    }

    Json::Object Take() { return std::move(map_); }

private:
    Json::Object map_;
};
