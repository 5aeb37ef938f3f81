// Calls that come again because their answer was lost. What such a call has changed, it changes once: the
// first answer is given again.
#pragma once

#include "sample/server/users.h"

namespace Sample {

class RetriedCalls {
public:
    // For every call that arrives: only the latest of a reader and path can come again, and nothing of what
    // the app asked before it was started anew. Stored before the call is run: the server may fail at that.
    void Arrive(User& user, const std::string& path, const boost::json::object& fields);
    // Among what is stored of the reader: the server may end before the call comes again. Passwords come in
    // calls, too: only a sum of their fields is kept.
    void Keep(User& user, const std::string& path, const boost::json::object& fields,
              const boost::json::object& answer);
    void Count(const User& user, const std::string& path);  // once that is stored
    // None: it hasn't changed anything yet.
    std::optional<boost::json::object> FirstAnswer(User& user, const std::string& path,
                                                   const boost::json::object& fields);

    static bool IsAgain(const boost::json::object& fields);

private:
    // path -> {sum, answer}
    boost::json::object& AnswersTo(User& user, const std::string& path);

    std::map<std::string, boost::json::object> homes_;    // by reader: they are too long for the file
    std::set<std::pair<std::string, std::string>> open_;  // readers and paths whose latest call didn't count
};

}  // namespace Sample
