/*
 * Sends a sign-in request and copies the fields of the reply into the answer that the service's
 * class keeps between calls.
 */
#include "account/signin/sign_in_dao.h"

#include "core/json/field.h"
#include "shell/calls/common_web_request.h"

Task<> SignIn::Send(const char* path, const char* statusKey, Json::Object fields,
                    ReaderState<SignInAnswer>& answer) {
    if (answer->isDone) co_return;
    const Json::Tree data = co_await CommonWebRequest::Api(path, std::move(fields));
    // Without a JSON object isDone stays false, so a later call sends again.
    if (!data || !data->is_object()) co_return;
    Json::Reader reply(*data, "sign-in");
    reply.Optional(statusKey).Into(answer->registStatus);
    reply.Optional("new_last_name").Into(answer->newLastName);
    reply.Optional("new_first_name").Into(answer->newFirstName);
    reply.Optional("full_name").Into(answer->fullName);
    answer->isDone = true;
}
