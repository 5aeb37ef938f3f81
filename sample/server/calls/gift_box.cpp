/*
 * Keeps presents in the reader's saved state and hands them out on request. PutIntoGiftBox appends
 * a record with a new number and an end date; the receive call finds records by number, removes
 * them and grants what they hold. Both sides share one part of the state, which holds the
 * presents, the last number given and the latest arrival. Expired presents stay in that state, but
 * are neither listed nor handed out. The arrival date goes to the app with other replies.
 */
#include "sample/server/calls/gift_box.h"

#include "core/json/lenient_reader.h"
#include "core/storage/string_utility.h"
#include "sample/server/readers/belongings.h"

namespace {

using namespace Sample;

constexpr char kBox[] = "gift_box", kItems[] = "items", kLatest[] = "latest";
constexpr int kListed = 1, kReceived = 2, kTooLate = 4;  // results for the app

// The keys must match those that PutIntoGiftBox writes.
struct Waiting : Json::Record {
    int id = Needed("id"), points = Needed("points"), hearts = Needed("hearts"), story = Needed("story");
    int worth = Optional("worth");
    std::string name = Needed("name"), from = Needed("from"), icon = Needed("icon"), end = Needed("end");

    // Compares dates as texts, which requires that Dates::Text writes them so that they sort by
    // time. A present can still be taken at the very moment it ends.
    bool IsOver(DateTime now) const { return end < Dates::Text(now); }
};

std::vector<Waiting> Read(const User& user) {
    return Json::ValidRecords<Waiting>(StatePart(user, kBox), kItems);
}

// Lists the presents that haven't expired.
Json::Array List(Request& request) {
    Json::Array list;
    for (const Waiting& each : Read(request.user)) {
        if (each.IsOver(request.now)) continue;
        // The app shows one type per present, and a story outranks hearts, which outrank points. A
        // story with 50 points is thus type 3.
        list.push_back({{"u_stock_id", each.id},
                        {"receive_end_date", each.end},
                        {"item_type", each.story != 0    ? 3
                                      : each.hearts != 0 ? 2
                                                         : 1},
                        {"icon_file_path", each.icon},
                        {"item_name", each.name},
                        {"send_info", each.from}});
    }
    return list;
}

struct Content {
    int points = 0, hearts = 0;
};
// Removes the present from the state and grants its content. The present must still be in the box.
// Returns what was granted, which can be more points than the present names.
Content TakeOut(Request& request, const Waiting& present) {
    Json::Array& items = StatePart(request.user, kBox)[kItems].as_array();
    const auto its = std::ranges::find(items, present.id,
                                       [](const Json::Value& item) { return Json::To<int>(item.at("id")); });
    items.erase(its);
    // Must come before SetOwned, or the story would count as owned already. With 10 points and a
    // worth of 300, an owner gets 310 points, and anybody else gets 10 and the story.
    const bool isOwned = present.story != 0 && Owns(request.user, Goods::Story, present.story);
    const Content content{present.points + (isOwned ? present.worth : 0), present.hearts};
    if (content.points > 0) Grant(request, Currency::Point, content.points, present.from);
    if (content.hearts > 0) Grant(request, Currency::Heart, content.hearts, present.from);
    if (present.story != 0) SetOwned(request.user, Goods::Story, present.story);
    return content;
}

const CallHandler receive(CairnConfig::API_GIFT_BOX_STOCK_RECEIVE, [](Request& request) -> Json::Object {
    const std::string wanted = request.Text("u_stock_id");
    int status = kListed, points = 0, hearts = 0;
    for (const std::string& id : StringUtility::StringToList(wanted, ",")) {
        // Read again for each id, because TakeOut changes the box. If the request names an id
        // twice, the second one is no longer found and is skipped.
        const std::vector<Waiting> box = Read(request.user);
        const auto present =
            std::ranges::find(box, id, [](const Waiting& each) { return std::to_string(each.id); });
        if (present == box.end()) continue;  // the reader has already taken it
        if (present->IsOver(request.now)) {
            status = std::max(status, kTooLate);
            continue;
        }
        const Content content = TakeOut(request, *present);
        status = kReceived;
        points += content.points;
        hearts += content.hearts;
    }
    return {{"gift_box_list", List(request)},
            {"gifts_acquired_status", status},
            {"acquired_points_count", points},
            {"acquired_hearts_count", hearts}};
});

// Returns when the latest present arrived, so that the app can mark the gift box as new.
Json::Value Latest(Request& request) {
    const Json::Value* date = StatePart(request.user, kBox).if_contains(kLatest);
    return date ? *date : Json::Value("");
}
const ReplyAddition mark([](Request& request) -> Json::Object {
    return {{"common_user_data", {{"present_latest_date", Latest(request)}}}};
});
const ReplyAddition markInside(CairnConfig::API_GET_CAMPAIGN_TITLE, [](Request& request) -> Json::Object {
    return {{"ustock_latest_date", Latest(request)}};
});

}  // namespace

void Sample::PutIntoGiftBox(User& user, DateTime now, const Present& present) {
    Json::Object& box = StatePart(user, kBox);
    const Json::Value* last = box.if_contains("last");
    // Counts on from the last number instead of the size of the list, so that numbers aren't
    // reused: after presents 1 to 3, the next is 4, even if all have been taken.
    const int id = (last ? last->to_number<int>() : 0) + 1;
    box["last"] = id;
    box[kLatest] = Dates::Text(now);
    // Fetched after the other keys are set, because adding keys to the object can move its values.
    // For the first present it is null and becomes an array.
    Json::Value& items = box[kItems];
    if (!items.is_array()) items.emplace_array();
    items.get_array().push_back({{"id", id},
                                 {"points", present.points},
                                 {"hearts", present.hearts},
                                 {"story", present.storyId},
                                 {"worth", present.pointsIfOwned},
                                 {"name", present.name},
                                 {"from", present.giver},
                                 {"icon", present.icon},
                                 {"end", Dates::Text(now + present.keptFor)}});
}

// An expired present doesn't count, so a friend can give the same story again.
bool Sample::IsInGiftBox(const User& user, int story, DateTime now) {
    return std::ranges::any_of(Read(user),
                               [&](const Waiting& each) { return each.story == story && !each.IsOver(now); });
}
