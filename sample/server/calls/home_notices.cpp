// Notices at the edge of the home screen. News stay there until the reader has opened them, and the shop's
// notice until they have visited the shop.

#include "sample/server/readers/newcomers.h"
#include "sample/server/readers/shop_orders.h"

namespace {

using namespace Sample;

constexpr int kShop = 3;  // type of a notice that opens the shop
constexpr char kOpened[] = "notices_opened";

struct Notice : Json::Record {
    int id = Needed("id"), type = Needed("type");
};
struct Notices : Json::Record {
    std::string button = Needed("button");
    std::vector<Notice> list = Needed("list");
};

bool Waits(const Request& request, const Notice& notice) {
    const bool isKnown = notice.type == kShop && request.user.state.contains(kShopVisit);
    return !isKnown && !IsMarked(request.user, kOpened, notice.id);
}

const HomeReplyAddition home([](Request& request) -> Json::Object {
    Json::Array waiting;
    const auto& notices = request.catalogue.Read<Notices>("notices");
    if (IsTimeFor(NewFeature::Notices, request))
        for (const Notice& notice : notices.list)
            if (Waits(request, notice))
                waiting.push_back(
                    {{"npid", notice.id}, {"type", notice.type}, {"now_time", Dates::Text(request.now)}});
    return {{"home", {{"notification_popup_list", waiting}, {"notification_button_image", notices.button}}}};
});

const CallHandler opened(CairnConfig::API_POST_NOTIFICATION, [](Request& request) -> Json::Object {
    for (const Json::Value& id : request.fields.at("m_notification_popup_id").as_array())
        StatePart(request.user, kOpened)[Json::TextOf(id)] = 1;
    return {};
});

}  // namespace
