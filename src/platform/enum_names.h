// Converts enum values to their names and back, if the enum is described where it is declared:
//
//     enum class Align { Left, Center, Right };
//     BOOST_DESCRIBE_ENUM(Align, Left, Center, Right)
#pragma once

#include <boost/describe.hpp>

// The name of an enum value. Empty if the enum has no such value.
template <class E>
std::string_view EnumName(E value) {
    return boost::describe::enum_to_string(value, "");
}

template <class E>
std::optional<E> EnumValue(std::string_view name) {
    E value{};
    if (!boost::describe::enum_from_string(std::string(name).c_str(), value)) return std::nullopt;
    return value;
}
