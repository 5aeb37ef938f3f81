// The error type for reading and writing stories.
#pragma once

#include <boost/system/result.hpp>

namespace ScriptEngine {

struct Failure {
    std::string what;
    std::string where;  // the place in the file: "sheets[1].units[4]", "line 12", "byte 4711"

    Failure() = default;
    Failure(std::string_view what, std::string_view where) : what(what), where(where) {}

    std::string ToString() const { return where.empty() ? what : what + " @ " + where; }

    // Adds the name of the surrounding unit or list in front of `where`.
    Failure Within(std::string_view outer) && {
        where = where.empty() ? std::string(outer) : fmt::format("{}.{}", outer, where);
        return std::move(*this);
    }
};

// Newer releases of Boost call this function if value() is called on a result that holds a Failure.
[[noreturn]] inline void throw_exception_from_error(const Failure& failure, const boost::source_location&) {
    throw std::runtime_error(failure.ToString());
}

// Holds a value or, if there is none, a Failure: `if (story) use(*story); else log(story.error());`
template <class T>
using Result = boost::system::result<T, Failure>;

}  // namespace ScriptEngine
