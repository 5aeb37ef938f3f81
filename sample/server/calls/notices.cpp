// Turns push notices on and off.

#include "sample/server/readers/belongings.h"

namespace {

using namespace Sample;

constexpr int kTitles = 3;

const CallHandler wish(CairnConfig::API_PUSH_RESIST, [](Request& request) -> Json::Object {
    const int type = request.Number("push_type"), title = request.Number("title_id");
    const bool isIgnored = request.Number("ignore_push_flag") != 0;
    SetPushIgnored(request.user, type, title, isIgnored);
    // Title 0 stands for all titles. With push_type 3 and title_id 0, the choice is saved for 0
    // itself and then for each title in the catalogue, replacing earlier choices for single
    // titles.
    if (type == kTitles && title == 0)
        for (const Title& each : request.catalogue.Titles())
            SetPushIgnored(request.user, type, each.id, isIgnored);
    return {};
});

}  // namespace
