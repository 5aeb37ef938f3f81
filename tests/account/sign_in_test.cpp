/*
 * Sends sign-in requests with scripted replies and checks when the stored answer blocks another
 * request and what a reset leaves in it.
 */
#include "account/signin/sign_in_dao.h"
#include "tests/support/server_screen.h"

namespace {

class SignInTest : public ServerScreen {};

TEST_F(SignInTest, AfterAValidReplyNothingIsSentUntilTheReplyIsReset) {
    BecomeUser();
    constexpr const char* kPath = AppleSignInDao::kPath;
    const auto answer = [&](const char* data) {
        server_->SetFault(kPath, 200, fmt::format(R"({{"result": true, "data": {}}})", data));
        Finish(AppleSignInDao::Using({{"token", "t"}}));
    };
    answer("[]");
    EXPECT_FALSE(AppleSignInDao::Answer().isDone);
    answer(R"({"apple_regist_status": "1", "new_last_name": "早瀬", "new_first_name": "澪"})");
    answer(R"({"apple_regist_status": 2})");
    // The empty list leaves isDone false, so the second request goes out. Its valid reply blocks
    // the third, which makes two calls for three attempts.
    EXPECT_EQ(CountCalls(kPath), 2u) << "no call is made until the reply is reset";
    EXPECT_EQ(AppleSignInDao::Answer().registStatus, AppleSignInDao::AppleStatusRegistComplete);
    AppleSignInDao::Reset();
    answer(R"({"apple_regist_status": 2, "new_last_name": "森"})");
    EXPECT_EQ(AppleSignInDao::Answer().registStatus, AppleSignInDao::AppleStatusRegistAlready);
    // The last reply has no first name. The one from the earlier reply is still there, so a reset
    // doesn't clear the names.
    EXPECT_EQ(AppleSignInDao::Answer().newLastName + AppleSignInDao::Answer().newFirstName, "森澪");
    EXPECT_FALSE(FacebookInfoDao::Answer().isDone);
}

}  // namespace
