/*
 * Works out from a reader's reading times when a campaign's item became theirs.
 */
#include "sample/server/readers/campaigns.h"

#include "sample/server/readers/reading.h"

namespace Sample {

const std::vector<Campaign>& Campaigns(const Request& request) {
    return request.catalogue.Read<std::vector<Campaign>>("campaigns");
}

std::string DateOfItem(const Request& request, const Campaign& campaign) {
    const auto read = TimesOf(request, kRead, campaign.title);
    if (std::ssize(read) < campaign.chapters) return "";
    const std::string last = campaign.chapters == 0 ? "" : Dates::Text(read[campaign.chapters - 1]);
    // With 3 chapters needed, the third reading time decides, but never a date before the
    // campaign's start.
    const std::string date = std::max(last, campaign.start);
    return date <= campaign.end && date <= Dates::Text(request.now) ? date : "";
}

int ChaptersLeft(const Request& request, const Campaign& campaign) {
    if (!DateOfItem(request, campaign).empty()) return 0;
    // At least 1, since 0 would mean the item is theirs, even if enough was read too late.
    return std::max(1, campaign.chapters - static_cast<int>(TimesOf(request, kRead, campaign.title).size()));
}

}  // namespace Sample
