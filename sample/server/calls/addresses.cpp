// Items that are sent by post: prizes of campaigns, and items that come with a bought story.

#include "sample/server/page_data.h"
#include "sample/server/stories/campaigns.h"

namespace {

using namespace Sample;
using std::chrono::days;

constexpr int kMostAddresses = 4;
// The first number applies to page 0, the second to the pages from 1 on.
constexpr std::size_t kInSummary = 2, kOnPage = 10;
// The ids of items that came with a story start at kWithStory, those of items from earlier parcels at
// kEarlier.
constexpr int kWithStory = 1'000'000, kEarlier = 2'000'000;
constexpr days kTimeToChange{14}, kBetweenParcels{10};
constexpr const char* kTexts[] = {"last_name", "first_name", "zipcode",      "address1",
                                  "address2",  "address3",   "phone_number", "email"};
constexpr char kAddresses[] = "addresses";  // key in the user's state: number -> address

// Copies just the fields in kTexts, so that the id, the number and the flags of a call don't end
// up in a saved address. A missing field becomes null, which gives each result the same eight keys
// and lets SaveAddress compare addresses as a whole.
Json::Object TextsOf(const Json::Object& from) {
    Json::Object texts;
    for (const char* name : kTexts) {
        const Json::Value* text = from.if_contains(name);
        texts[name] = text ? *text : Json::Value();
    }
    return texts;
}

// Returns the address's number; 0 if there are too many.
int SaveAddress(User& user, const Json::Object& address) {
    Json::Object& known = StatePart(user, kAddresses);
    for (int number = 1; number <= kMostAddresses; ++number) {
        const std::string key = std::to_string(number);
        // Takes the first number that is free or already holds this very address. Entering the
        // address of number 1 again thus returns 1 and uses up no further number.
        if (known.contains(key) && known.at(key) != address) continue;
        known[key] = address;
        return number;
    }
    return 0;
}

void SendTo(Request& request, int item, int number, Json::Object address) {
    // For a new item, this adds a null under its id. That is how the next line tells a first entry
    // from a change.
    Json::Value& mailed = StatePart(request.user, kMailed)[std::to_string(item)];
    // A change keeps the date of the first entry, because Mail counts the time limit from it. An
    // address entered on 1 May and changed on 10 May can still be changed until 15 May, not 24
    // May.
    const Json::Value date = mailed.is_object() ? mailed.at("date") : Json::Value(Dates::Text(request.now));
    address["num"] = number;
    address["date"] = date;
    mailed = std::move(address);
}

// Whether this item belongs to the reader. Only then may they enter an address for it.
bool IsTheirs(const Request& request, int item) {
    // The highest range has to be tested first, since these ids are also above kWithStory. With 3
    // parcels, the ids 2000000 to 2000002 are valid.
    if (item >= kEarlier) return item < kEarlier + request.Setting("parcels");
    if (item >= kWithStory) return Owns(request.user, Goods::Story, item - kWithStory);
    const auto campaign = std::ranges::find(Campaigns(request), item, &Campaign::id);
    return campaign != Campaigns(request).end() && !DateOfItem(request, *campaign).empty();
}

const CallHandler input(CairnConfig::API_ADDRESS_INPUT, [](Request& request) -> Json::Object {
    const int item = request.Number("id"), number = request.Number("num");
    Json::Object& known = StatePart(request.user, kAddresses);
    const std::string key = std::to_string(number);
    // Removes the address from the saved ones only. Items keep their own copy, so their records
    // don't change. The result is 1, or 0 if there was no such number.
    if (request.fields.contains("isDelete")) return {{"result", known.erase(key)}};
    const Json::Object address = TextsOf(request.fields);
    const bool isChange = request.fields.contains("isUpdate");
    if (item > 0 && !IsTheirs(request, item)) return request.Refuse("the reader doesn't get this item");
    // A new address for an item is also saved for later use, while a change touches only the
    // item's copy. If four other addresses are saved already, the item still gets its address,
    // with the number 0. Without an item, the call replaces a saved address that exists.
    if (item > 0)
        SendTo(request, item, isChange ? number : SaveAddress(request.user, address), address);
    else if (known.contains(key))
        known[key] = address;
    return {{"result", 1}};
});

std::string NameOf(const Request& request, int item) {
    if (const auto story = request.catalogue.FindStory(item - kWithStory))
        return fmt::format("{} 銀の栞", story->story->name);
    const auto campaign = std::ranges::find(Campaigns(request), item, &Campaign::id);
    return campaign == Campaigns(request).end() ? "物語にちなんだ小さな品" : campaign->name;
}

Json::Object Record(const Request& request, int item, const std::string& name, DateTime ordered) {
    const Json::Value* mailed = StatePart(request.user, kMailed).if_contains(std::to_string(item));
    // Once the time is over, an item without an address of its own shows the one from the
    // catalogue. Before that, its fields are null.
    const bool isOut = request.now > ordered + kTimeToChange;
    const auto& earlier = request.catalogue.Read<Json::Object>("earlier_address");
    Json::Object record = TextsOf(mailed ? mailed->get_object() : isOut ? earlier : Json::Object());
    record["m_delivery_item_id"] = item;
    record["num"] = mailed ? mailed->at("num") : Json::Value(0);
    record["name"] = name;
    // The end of the time limit counts first, even if an address was entered.
    record["status"] = isOut ? "受付終了" : mailed ? "お届け先を登録済み" : "お届け先の入力待ち";
    record["input_limit_date"] = Dates::Text(ordered + kTimeToChange);
    record["order_date"] = Dates::Text(ordered);
    return record;
}

// Lists the reader's items in this order: those with an address, the newest first; an item that came with a
// story and still needs an address; earlier parcels.
std::vector<Json::Object> Mail(Request& request) {
    std::vector<Json::Object> records;
    const int story = request.Setting("posted"), gift = kWithStory + story;
    if (Owns(request.user, Goods::Story, story) && !IsMarked(request.user, kMailed, gift))
        records.push_back(Record(request, gift, NameOf(request, gift), request.now));
    for (const auto& [key, mailed] : StatePart(request.user, kMailed)) {
        // The keys are item ids as text. Earlier parcels are skipped here because the loop below
        // lists them all, and Record finds their entered addresses by id.
        const int item = std::stoi(std::string(key));
        const auto date = Dates::Parse(Json::TextOf(mailed.at("date")));
        if (item < kEarlier) records.push_back(Record(request, item, NameOf(request, item), *date));
    }
    // The gift without an address was added first, so this puts it behind the items with one.
    std::ranges::reverse(records);
    const auto& names = request.catalogue.Read<std::vector<std::string>>("earlier_mail");
    // Parcel 0 was ordered now, parcel 1 ten days ago and parcel 2 twenty days ago. With 14 days
    // to change, parcels 0 and 1 are still open and parcel 2 is closed. The names repeat if there
    // are more parcels than names.
    for (int i = 0; i < request.Setting("parcels"); ++i)
        records.push_back(Record(request, kEarlier + i, names[static_cast<std::size_t>(i) % names.size()],
                                 request.now - i * kBetweenParcels));
    return records;
}

const CallHandler mail(CairnConfig::API_GET_DELIVERY_ITEM, [](Request& request) -> Json::Object {
    const auto page = static_cast<std::size_t>(std::max(0, request.Number("page")));
    const std::vector<Json::Object> records = Mail(request);
    // Page 0 is the summary with the first 2 records. Page 1 starts at record 0 and page 2 at
    // record 10. A page past the end gives an empty list.
    const std::size_t first = page == 0 ? 0 : (page - 1) * kOnPage, most = page == 0 ? kInSummary : kOnPage;
    Json::Array items, addresses;
    for (std::size_t i = first; i < std::min(first + most, records.size()); ++i) items.push_back(records[i]);
    for (const auto& [key, address] : StatePart(request.user, kAddresses)) {
        Json::Object record = address.get_object();
        record["num"] = std::stoi(std::string(key));
        addresses.push_back(record);
    }
    return {
        {"privacy_info_list", addresses}, {"delivery_item_list", items}, {"history_count", records.size()}};
});

const ReplyAddition posted(CairnConfig::API_GET_MASTER_CHECK, [](Request& request) -> Json::Object {
    const int story = request.Setting("posted");
    if (story == 0) return {};
    // The same id that Mail gives to the gift, so that both replies mean the same item.
    const Json::Object record{{"diid", kWithStory + story}};
    return {{"common_master_data", {{"m_gstory", Json::Object{{std::to_string(story), record}}}}}};
});

// The form starts with the address that is to be changed. For a new one, it offers those that the reader has
// entered before.
const PageDataProvider form("/webview/privacy_info.php", [](Request& request) -> Json::Object {
    const std::string item = request.Text("id"), number = request.Text("n");
    Json::Object facts{{"addresses", StatePart(request.user, kAddresses)}};
    // Item "0" means a saved address, which is found by its number. Otherwise the item's own copy
    // is found by the item's id. If there is none, the form gets no "address".
    const Json::Object& from = StatePart(request.user, item == "0" ? kAddresses : kMailed);
    if (const Json::Value* address = from.if_contains(item == "0" ? number : item))
        facts["address"] = *address;
    return facts;
});

}  // namespace
