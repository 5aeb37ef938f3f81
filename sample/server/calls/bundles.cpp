/*
 * Describes bundles to the app in three ways: as tables added to several replies, as the details
 * of one requested bundle, and as a hint added to a story's details. All three walk the list from
 * Bundles(request.catalogue). Prices and labels are worked out anew for each request, because they
 * depend on what the reader already owns. The constants at namespace scope register the functions
 * for their calls, so no other code has to name them.
 */
#include "sample/server/stories/bundles.h"
#include "sample/server/stories/reading_tickets.h"
#include "sample/server/stories/room.h"

#include "core/net/api_paths.h"

namespace {

using namespace Sample;

constexpr int kNoSuchBundle = 404;
constexpr int kStory = 1;  // type of a bundle's part that is a story
constexpr int kToTake = 0, kTaken = 1;

Json::Object Tables(Request& request) {
    Json::Array bundles, items;
    for (const Bundle& bundle : Bundles(request.catalogue)) {
        for (const Bundle::Part& part : bundle.parts) {
            // A part with story id 0 gets no row in this table, and its bundle is still listed
            // below.
            if (part.storyId == 0) continue;
            // The counter runs on over all bundles and is read before the row is added. If the
            // fifth row belongs to bundle 3, its bgiid is 3 * 100 + 4 = 304 and its sort is 4.
            items.push_back({{"bgiid", bundle.id * 100 + static_cast<int>(items.size())},
                             {"bid", bundle.id},
                             {"gsid", part.storyId},
                             {"sort", items.size()}});
        }
        bundles.push_back({{"bid", bundle.id},
                           {"giid", bundle.ItemId()},
                           {"epn", SumOfParts(request, bundle)},
                           {"name", bundle.name},
                           {"label", SavingsLabel(request, bundle)},
                           {"img", bundle.picture},
                           {"caption", bundle.caption},
                           {"sort", bundle.id}});
    }
    return {{"common_master_data", {{"m_bundle", bundles}, {"m_bundle_get_item", items}}}};
}
// These replies update the labels that say how much a bundle saves, because it saves nothing once the reader
// owns a part of it.
const ReplyAddition tables[] = {{CairnConfig::API_GET_MASTER_CHECK, Tables},
                                {CairnConfig::API_POST_EXCHANGE_ITEM, Tables},
                                {CairnConfig::API_POST_TICKET_USE, Tables},
                                {CairnConfig::API_TIME_RELASE_REQUEST, Tables},
                                {CairnConfig::API_STORY_END, Tables}};

// Compares three sums: all parts, the parts this reader lacks, and what the reader would pay. With
// two parts of 300 and a discount of 100, a reader who has neither and gets the discount sees 600
// and 500, and diff_point is 100. If the reader has one part and gets no discount, both default
// prices are 600, both user prices are 300, and diff_point is 0.
Json::Object Info(const Bundle& bundle, const Request& request) {
    const int full = SumOfParts(request, bundle), point = PriceOfMissingParts(request, bundle);
    const int price = PriceForReader(request, bundle);
    return {{"bundle_exchange_item_id", bundle.ItemId()},
            {"bundle_exchange_type", point == 0 ? kTaken : kToTake},
            {"result_status", 1},
            {"default_before_point", full},
            // The discount is left out if this reader wouldn't get it.
            {"default_after_point", price < point ? full - bundle.discount : full},
            {"need_user_before_point", point},
            {"need_user_after_point", price},
            {"diff_point", point - price}};
}

const CallHandler detail(CairnConfig::API_GET_BUNDLE_DETAIL, [](Request& request) -> Json::Object {
    const auto& bundles = Bundles(request.catalogue);
    const auto found = std::ranges::find(bundles, request.Number("m_bundle_id"), &Bundle::id);
    if (found == bundles.end()) return request.Fail(kNoSuchBundle, "このセットは見つかりません。");
    Json::Array items;
    Json::Object stories, reply{{"bundle_info", Info(*found, request)}};
    for (const Bundle::Part& part : found->parts) {
        const auto roomItem = Room::FindRoomItem(request, part.roomItemId);
        // A part is either a room item or a story, and the room item wins if one is found.
        const int item = roomItem ? Room::ItemIdOf(*roomItem) : part.storyId;
        items.push_back({{"bgiid", items.size() + 1},
                         {"bid", found->id},
                         {"giid", item},
                         {"gict", roomItem ? Room::CategoryOf(roomItem->kind) : kStory},
                         {"sort", items.size()}});
        // The app needs a full record of a room item, but only the id of a story. A story named
        // twice appears once in gstory_list, since the id is the key.
        if (roomItem)
            Merge({{Room::ReplyListName(roomItem->kind), Json::Array{Room::RecordOf(request, *roomItem)}}},
                  reply);
        else
            stories[std::to_string(item)] = item;
    }
    reply["bundle_item_list"] = std::move(items);
    reply["gstory_list"] = std::move(stories);
    return reply;
});

// Tells readers about the bundle with this story, unless they have bought the story or read it with a ticket.
const ReplyAddition offer(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const int story = request.Number("gstory_id");
    const auto place = request.catalogue.FindStory(story);
    // The place must be tested first, because the ticket check dereferences it.
    if (!place || Owns(request.user, Goods::Story, story) || HasTicketFor(request, *place)) return {};
    // If several bundles contain the story, the first in the list is offered.
    for (const Bundle& bundle : Bundles(request.catalogue))
        if (std::ranges::count(bundle.parts, story, &Bundle::Part::storyId) > 0)
            return {
                {"bundle_info",
                 {{"bundle_id", bundle.id}, {"bundle_story_popup_caption", SavingsLabel(request, bundle)}}}};
    return {};
});

}  // namespace
