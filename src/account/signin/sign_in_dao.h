// Signs in with an account of another service, and keeps the server's reply. After a valid reply, even a
// refusal, doesn't sign in again until Reset() is called. No screen uses this yet.
#pragma once

#include "core/json/json.h"
#include "core/net/api_paths.h"
#include "platform/scene/task.h"
#include "state/user/reader_state.h"

struct SignInAnswer {
    bool isDone = false;   // a valid reply has arrived
    int registStatus = 0;  // the server's result, such as an AppleSignInDao::Status
    std::string newLastName, newFirstName;
    std::string fullName;  // only for Apple accounts
};

namespace SignIn {
// `statusKey`: key of the result in the reply.
Task<> Send(const char* path, const char* statusKey, Json::Object fields, ReaderState<SignInAnswer>& answer);
}  // namespace SignIn

// `Site`: the service's class, for example AppleSignInDao.
template <class Site>
class SignInDao {
public:
    // Signs in, unless the server has already replied.
    static Task<> Using(Json::Object fields) {
        return SignIn::Send(Site::kPath, Site::kStatusKey, std::move(fields), answer_);
    }
    static void Reset() { answer_->isDone = false; }
    static const SignInAnswer& Answer() { return *answer_; }

private:
    static inline ReaderState<SignInAnswer> answer_;
};

struct FacebookInfoDao : SignInDao<FacebookInfoDao> {
    static constexpr const char* kPath = CairnConfig::API_POST_FB_INFO;
    static constexpr char kStatusKey[] = "fb_regist_status";
};

struct AppleSignInDao : SignInDao<AppleSignInDao> {
    static constexpr const char* kPath = CairnConfig::API_POST_APPLE_SIGNIN;
    static constexpr char kStatusKey[] = "apple_regist_status";
    enum Status {
        AppleStatusRegistError,
        AppleStatusRegistComplete,
        AppleStatusRegistAlready,
        AppleStatusRegistOtherError
    };
};
