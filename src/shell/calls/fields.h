// The fields of a server call, written as a list: {{"gstory_id", id}, {"type", 2}}.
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
    // Takes an object. Use it for fields that contain lists.
    template <std::same_as<Json::Object> Map>
    Fields(Map map) : map_(std::move(map)) {}  // NOLINT: callers pass the object itself
    Fields(std::initializer_list<Field> fields) {
        for (const Field& field : fields) map_[field.name] = field.value;
    }

    Json::Object Take() { return std::move(map_); }  // returns the fields, and leaves this object empty

private:
    Json::Object map_;
};
