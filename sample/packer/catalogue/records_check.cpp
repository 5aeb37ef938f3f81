#include "sample/packer/catalogue/content_check.h"
#include "sample/records/bundle.h"
#include "sample/records/campaign.h"
#include "sample/records/coupon.h"
#include "sample/records/event.h"
#include "sample/records/offer.h"
#include "sample/records/review.h"
#include "sample/records/room.h"
#include "sample/records/sale.h"
#include "sample/records/title.h"

namespace StoryPacker {
namespace {

using Sample::Content;

template <class T>
void Check(const Content& content, std::string_view key, Mistakes& mistakes) {
    content.Read<T>(key, mistakes);
}

// By the records in which the server reads them. What isn't here is a feature's own: the server's log names
// its mistakes as soon as somebody asks for it.
const std::map<std::string_view, void (*)(const Content&, std::string_view, Mistakes&)> RECORDS{
    {"titles", Check<std::vector<Sample::Title>>},   {"offers", Check<std::vector<Sample::Offer>>},
    {"endings", Check<std::vector<Sample::Ending>>}, {"coupons", Check<std::vector<Sample::Coupon>>},
    {"bundles", Check<std::vector<Sample::Bundle>>}, {"campaigns", Check<std::vector<Sample::Campaign>>},
    {"reviews", Check<std::vector<Sample::Review>>}, {"readers", Check<std::vector<Sample::Reader>>},
    {"icons", Check<std::vector<Sample::Icon>>},     {"sale", Check<Sample::Sale>},
    {"events", Check<Sample::Gacha::Content>},       {"room", Check<Sample::Room::Content>}};

constexpr std::array<std::string_view, 8> NAMES{"titles",   "offers", "endings", "feeds",
                                                "pictures", "films",  "sounds",  "master"};

// One letter is missing, too many or wrong, or two have changed places.
bool IsSlipOf(std::string_view written, std::string_view name) {
    const auto strip = [&](auto isSame, auto cut) {
        while (!written.empty() && !name.empty() && isSame()) {
            cut(written);
            cut(name);
        }
    };
    strip([&] { return written.front() == name.front(); },
          [](std::string_view& text) { text.remove_prefix(1); });
    strip([&] { return written.back() == name.back(); },
          [](std::string_view& text) { text.remove_suffix(1); });
    const std::size_t length = std::max(written.size(), name.size());
    return length == 1 || (length == 2 && std::ranges::is_permutation(written, name));
}

}  // namespace

void CheckRecords(const Content& content, Mistakes& mistakes) {
    for (const auto& [key, check] : RECORDS) check(content, key, mistakes);
}

void NameUnknownKeys(const Content& content, const Json::Witness& witness, Mistakes& mistakes) {
    for (const auto& [object, keys] : witness.Asked()) {
        for (const auto& [key, value] : *object) {
            if (!keys.contains(std::string_view(key)))
                mistakes.insert(
                    content.MistakeAt(&value, fmt::format("nothing here is called \"{}\"; there are {}",
                                                          std::string_view(key), fmt::join(keys, ", "))));
        }
    }
    // The files' own keys may be any feature's. But without an "f" in "offers" everything is free.
    for (const auto& [key, value] : content.All()) {
        for (const std::string_view name : NAMES)
            if (IsSlipOf(key, name))
                mistakes.insert(content.MistakeAt(
                    &value, fmt::format("\"{}\" must be \"{}\"", std::string_view(key), name)));
    }
}

}  // namespace StoryPacker
