// Calls that come again because their answer was lost. What such a call has changed, it changes once: the
// first answer is given again.
#pragma once

#include "sample/server/readers/users.h"

namespace Sample {

class Repeats {
public:
    // For every call that arrives: only the latest of a reader and path can come again, and nothing of what
    // the app asked before it was started anew.
    void Arrive(User& user, const std::string& path, const boost::json::object& fields);
    void Note(const User& user, const std::string& path, const boost::json::object& fields,
              const boost::json::object& answer);
    // Among what is stored of the reader: the server may end before the call comes again. Passwords come in
    // calls, too: only a sum of their fields is kept.
    static void Keep(User& user, const std::string& path, const boost::json::object& fields,
                     const boost::json::object& answer);
    // None: it hasn't changed anything yet.
    std::optional<boost::json::object> FirstAnswer(const User& user, const std::string& path,
                                                   const boost::json::object& fields) const;

    static bool IsAgain(const boost::json::object& fields);

private:
    struct Answered {
        std::string sum;  // of the call's fields
        boost::json::object answer;
    };
    // By reader and path, since the server's start. None: the call that came last has changed nothing.
    std::map<std::pair<std::string, std::string>, std::optional<Answered>> answered_;
};

}  // namespace Sample
