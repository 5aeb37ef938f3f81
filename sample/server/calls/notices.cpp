// Which notices a reader wants.

#include "core/json/number.h"
#include "sample/server/readers/belongings.h"

namespace {

using namespace Sample;

constexpr int kTitles = 3;

const Call wish(CairnConfig::API_PUSH_RESIST, [](Request& request) -> Json::Object {
    // All three come as text.
    const int type = Json::Number(request.Text("push_type")), title = Json::Number(request.Text("title_id"));
    const bool isIgnored = Json::Number(request.Text("ignore_push_flag")) != 0;
    SetPush(request.user, type, title, isIgnored);
    if (type == kTitles && title == 0)
        for (const Title& each : request.catalogue.Titles()) SetPush(request.user, type, each.id, isIgnored);
    return {};
});

}  // namespace
