// What the reader has bought at the passport service comes with the next start, or when they return to the
// app. The setting "credited" says how that went: 1 all of it, 2 a part, 3 nothing; "credited_items" 1: it
// isn't only points and hearts.

#include "sample/server/belongings.h"

namespace {

using namespace Sample;

constexpr int kNothing = 3, kPoints = 300, kHearts = 2;

Json::Object Credit(Request& request) {
    const int status = request.Setting("credited");
    Json::Object& before = Part(request.user, "credited");
    if (status == 0 || before.contains("all")) return {};
    before["all"] = 1;
    if (status != kNothing) {
        Grant(request, Currency::Point, kPoints, "テセラ", true);
        Grant(request, Currency::Heart, kHearts, "テセラ", true);
    }
    Json::Object result{{"status", status},
                        {"point", status == kNothing ? 0 : kPoints},
                        {"heart", status == kNothing ? 0 : kHearts},
                        {"bonus_flag", 0}};
    if (request.Setting("credited_items") == 1)
        result["item_info"] = {{{"item_name", "第一幕 雪の契約"}, {"count", 1}},
                               {{"item_name", "ストーリー 100pt OFF クーポン"}, {"count", 2}}};
    return {{"common_user_data", {{"result_outer_purchase", result}}}};
}
const Addition start(CairnConfig::API_COMEBACK_BONUS_REGIST, Credit);
const Addition back(CairnConfig::API_RESUME_CHECK, Credit);

}  // namespace
