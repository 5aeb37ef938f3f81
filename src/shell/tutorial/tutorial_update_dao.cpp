/*
 * Reports to the server whether a tutorial was shown, and keeps the flag from the reply for
 * DisplayFlag.
 */
#include "shell/tutorial/tutorial_update_dao.h"

#include "core/json/field.h"
#include "platform/run_state.h"
#include "shell/calls/common_web_request.h"
#include "shell/resident/non_cancellable.h"

namespace {
RunState<int> displayFlag;
}

Task<> TutorialUpdateDao::Using(TutorialType tutorialId, bool isShow, int titleId) {
    const int shown = isShow ? 1 : 0, tutorial = tutorialId;
    Fields fields{{"display_flag", shown}, {"title_id", titleId}, {"tutorial_id", tutorial}};
    const Json::Tree reply = co_await NonCancellable(
        CommonWebRequest::AsynchronousAPI(CairnConfig::API_TUTORIAL_REGIST, std::move(fields)));
    // A failed call, a reply that is no object and one without the flag all leave the previous
    // value in place.
    const Json::Object* answer = reply ? reply->if_object() : nullptr;
    const Json::Value* flag = answer ? answer->if_contains("display_flag") : nullptr;
    if (flag) displayFlag = Json::To<int>(*flag);
}

int TutorialUpdateDao::DisplayFlag() { return *displayFlag; }
