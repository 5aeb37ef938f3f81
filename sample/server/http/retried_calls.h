// Makes sure that a repeated call changes nothing twice. The app repeats a call if the answer was lost, and
// then gets the first answer again.
#pragma once

#include "sample/server/users.h"

namespace Sample {

class RetriedCalls {
public:
    // Deletes stored answers that can't be needed any more: those to earlier calls of this path, and all of
    // them if the app has started again. Call it before each call runs, and save the user afterwards.
    void DeleteOldAnswers(User& user, const std::string& path, const boost::json::object& fields);
    // Stores an answer in the user's state, so that it survives a restart of the server. Answers that contain
    // the home screen are only kept in memory. Of the call's fields only a checksum is stored, because they
    // may contain passwords.
    void StoreAnswer(User& user, const std::string& path, const boost::json::object& fields,
                     const boost::json::object& answer);
    void MarkCallAsSaved(const User& user, const std::string& path);  // a retry now gets the stored answer
    // Returns the first answer to a repeated call. Nothing if the call isn't repeated, or if the first
    // attempt changed nothing.
    std::optional<boost::json::object> FirstAnswer(User& user, const std::string& path,
                                                   const boost::json::object& fields);

    static bool IsRetry(const boost::json::object& fields);

private:
    // The object in which the answer to this path is stored: path -> the answer, and a checksum of the call's
    // fields.
    boost::json::object& AnswersTo(User& user, const std::string& path);

    // Answers that contain the home screen, by user id. They are too long for the user's file.
    std::map<std::string, boost::json::object> homeAnswers_;
    // Users and paths whose latest call saved nothing.
    std::set<std::pair<std::string, std::string>> unsavedCalls_;
};

}  // namespace Sample
