/*
 * Works out for each reader when a campaign runs, counted from their first day, and when they
 * earned its item, derived from the times at which they first read the title's chapters.
 */
#include "sample/server/stories/campaigns.h"

#include "sample/server/readers/newcomers.h"
#include "sample/server/stories/reading.h"

namespace Sample {

std::string StartFor(const Request& request, const Campaign& campaign) {
    return Dates::Text(FirstDay(request) - std::chrono::days(campaign.daysBeforeFirstDay));
}
std::string EndFor(const Request& request, const Campaign& campaign) {
    return Dates::Text(FirstDay(request) + std::chrono::days(campaign.daysUntilEnd + 1) -
                       std::chrono::seconds(1));
}
bool IsRunning(const Request& request, const Campaign& campaign) {
    const std::string now = Dates::Text(request.now);
    // Comparing texts works because they put the larger units first, at a fixed width; both ends
    // belong to the campaign.
    return StartFor(request, campaign) <= now && now <= EndFor(request, campaign);
}

const std::vector<Campaign>& Campaigns(const Request& request) {
    return request.catalogue.Read<std::vector<Campaign>>("campaigns");
}

std::string DateOfItem(const Request& request, const Campaign& campaign) {
    const auto read = FirstTimes(request, kRead, campaign.titleId);
    if (std::ssize(read) < campaign.chapterCount) return "";
    const std::string last = campaign.chapterCount == 0 ? "" : Dates::Text(read[campaign.chapterCount - 1]);
    // With 3 chapters needed and the third read before the start, the item dates from the start.
    const std::string date = std::max(last, StartFor(request, campaign));
    return date <= EndFor(request, campaign) && date <= Dates::Text(request.now) ? date : "";
}

int ChaptersLeft(const Request& request, const Campaign& campaign) {
    if (!DateOfItem(request, campaign).empty()) return 0;
    // At least 1, because 0 means that the reader has the item: whoever read enough chapters too
    // late gets 1.
    return std::max(
        1, campaign.chapterCount - static_cast<int>(FirstTimes(request, kRead, campaign.titleId).size()));
}

}  // namespace Sample
