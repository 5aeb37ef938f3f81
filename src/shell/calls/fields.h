// The fields of a server call, written beside it: {{"gstory_id", id}, {"type", 2}}.
#pragma once

#include "core/json/json.h"

// An initializer list would read better here, but g++ 12 can't keep one across a co_await.
class Fields {
public:
    struct Field {
        Field() = default;
        template <class T>
        Field(std::string_view name, const T& value) : name(name), value(boost::json::value_from(value)) {}

        std::string_view name;
        Json::Value value;
    };

    Fields() = default;
    // For those with more fields, or with lists in them.
    template <std::same_as<Json::Object> Map>
    Fields(Map map) : map_(std::move(map)) {}  // NOLINT: reads as the map itself
    // NOLINTNEXTLINE: reads as the field itself
    Fields(Field a, Field b = {}, Field c = {}, Field d = {}, Field e = {}, Field f = {}, Field g = {},
           Field h = {}) {
        for (Field* field : {&a, &b, &c, &d, &e, &f, &g, &h}) {
            if (!field->name.empty()) map_[field->name] = std::move(field->value);
        }
    }

    Json::Object Take() { return std::move(map_); }

private:
    Json::Object map_;
};
