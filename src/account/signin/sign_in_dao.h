// Signs in with an account of another service, and keeps the server's reply. After a valid reply, even a
// refusal, doesn't sign in again until Reset() is called. No screen uses this yet.
#pragma once

#include "core/json/json.h"
#include "core/net/api_paths.h"
#include "platform/scene/task.h"
#include "state/user/reader_state.h"

// The server's reply to a sign-in.
struct SignInAnswer {
    bool isDone = false;                    // a valid reply has arrived
    int registStatus = 0;                   // the server's result, such as an AppleSignInDao::Status
    std::string newLastName, newFirstName;  // family and given name from the server's reply
    std::string fullName;                   // only for Apple accounts
};

namespace SignIn {
// Sends the call, and stores the reply in `answer`. `statusKey`: key of the result in the reply.
Task<> Send(const char* path, const char* statusKey, Json::Object fields, ReaderState<SignInAnswer>& answer);
}  // namespace SignIn

// Signs in with an account of one service. `Site`: the service's class, for example AppleSignInDao.
template <class Site>
class SignInDao {
public:
    // Signs in, unless the server has already replied. `fields`: the call's parameters.
    static Task<> Using(Json::Object fields) {
        return SignIn::Send(Site::kPath, Site::kStatusKey, std::move(fields), answer_);
    }
    static void Reset() { answer_->isDone = false; }          // the next call of Using() signs in again
    static const SignInAnswer& Answer() { return *answer_; }  // the server's last reply

private:
    static inline ReaderState<SignInAnswer> answer_;
};

// Signs in with a Facebook account.
struct FacebookInfoDao : SignInDao<FacebookInfoDao> {
    static constexpr const char* kPath = CairnConfig::API_POST_FB_INFO;
    static constexpr char kStatusKey[] = "fb_regist_status";  // key of the result in the reply
};

// Signs in with an Apple account.
struct AppleSignInDao : SignInDao<AppleSignInDao> {
    static constexpr const char* kPath = CairnConfig::API_POST_APPLE_SIGNIN;
    static constexpr char kStatusKey[] = "apple_regist_status";  // key of the result in the reply
    // The server's results of a sign-in.
    enum Status {
        AppleStatusRegistError,
        AppleStatusRegistComplete,
        AppleStatusRegistAlready,
        AppleStatusRegistOtherError
    };
};
