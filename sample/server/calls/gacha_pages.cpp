// Web pages about gacha events: their items and chances. The app puts the event, its picture and its chances
// into the address.

#include "core/net/encrypt_utility.h"
#include "sample/server/page_data.h"
#include "sample/server/stories/gacha.h"

namespace {

using namespace Sample;

std::string Told(const Request& request, const char* field) {
    return EncryptUtility::Decode(request.Text(field)).value_or("");
}

Json::Object Odds(const Request& request) {
    return {{"picture", Told(request, "gacha_image")},
            {"odds", {Told(request, "n"), Told(request, "r"), Told(request, "sr")}}};
}

const PageDataProvider rates("/webview/common.php", Odds);

const PageDataProvider items(
    "/webview/gacha_event/gacha_event_common.php", [](Request& request) -> Json::Object {
        Json::Object facts = Odds(request);
        Json::Array items;
        for (const Gacha::Event& event : Gacha::Events(request)) {
            if (std::to_string(event.id) != Told(request, "gacha")) continue;
            for (const Gacha::Item& item : event.items)
                items.push_back({{"name", item.name}, {"details", item.details}, {"rate", item.rarity}});
        }
        facts["items"] = std::move(items);
        return facts;
    });

}  // namespace
