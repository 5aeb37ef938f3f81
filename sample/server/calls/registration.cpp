/*
 * Sets up a new user and later tells the app whether the account is in use on another device.
 * Registration stores the device that created the account, and a separate call stores the one seen
 * last. The reply with the common user data compares the two, so neither call may overwrite the
 * other's entry.
 */
#include "sample/server/readers/belongings.h"
#include "sample/server/readers/handover.h"
#include "sample/server/readers/newcomers.h"

namespace {

using namespace Sample;

const CallHandler registration(
    Tacet::TcAppConfig::TACET_USER_REGISTRATION_API_URL, [](Request& request) -> Json::Object {
        User& user = request.user;  // a new user
        user.state[kDevice] = DeviceOf(request);
        const Json::Value* newcomers = request.settings.if_contains("newcomers");
        // Without this setting, or with any value but 0, SetKnowsApp isn't called.
        if (newcomers && Json::TextOf(*newcomers) == "0") SetKnowsApp(user);
        for (const auto& [name, currency] :
             {std::pair{"points", Currency::Point}, std::pair{"hearts", Currency::Heart}}) {
            // A setting of 0 does set the balance, while a missing one leaves it as it was. The
            // amount counts as free currency.
            if (request.settings.contains(name)) SetBalance(user, currency, {.free = request.Setting(name)});
        }
        return {{"kmop_uid", user.id}, {"install_token", user.installToken}, {"secret_key", user.key}};
    });

const CallHandler device(Tacet::TcAppConfig::TACET_DEVICE_INFO_UPDATE_API_URL,
                         [](Request& request) -> Json::Object {
                             request.user.state[kLastDevice] = DeviceOf(request);
                             return {};
                         });

const ReplyAddition copied(CairnConfig::API_GET_COMMON_USER, [](Request& request) -> Json::Object {
    const Json::Value &own = request.user.StatePartOrNull(kDevice),
                      &seen = request.user.StatePartOrNull(kLastDevice);
    // Until both devices have been stored the flag is 0, because a missing entry would otherwise
    // count as a different device.
    const bool isElsewhere = !own.is_null() && !seen.is_null() && own != seen;
    return {{"common_user_data", {{"idfv_difference_flag", isElsewhere ? 1 : 0}}}};
});

}  // namespace
