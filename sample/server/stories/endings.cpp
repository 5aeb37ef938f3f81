/*
 * Decides whether a reader can open a special ending, and sells the ones they can't open yet.
 * CanReachChapter is the common test: it removes reachable endings from the list of offers, marks
 * the ware as owned and passes over locked chapters in the search for the next one. Buying saves
 * the chapter as owned, so the test passes from then on.
 */
#include "sample/server/stories/endings.h"

#include "sample/server/stories/choices.h"
#include "sample/server/stories/wares.h"

namespace {

using namespace Sample;

const WareProvider wares([](Request& request, int item) -> std::optional<Ware> {
    const auto& endings = request.catalogue.Read<std::vector<EndingOffer>>("endings");
    const auto ending = std::ranges::find(endings, item, &EndingOffer::ItemId);
    const auto place =
        ending == endings.end() ? std::nullopt : request.catalogue.FindChapter(ending->chapterId);
    if (!place) return std::nullopt;
    // `give` holds the request by reference, so it must run while the request still exists.
    return Ware{
        .name = fmt::format("{} {}", place->story->name, place->GetChapter().name),
        .price = ending->price,
        .isOwned = CanReachChapter(request, *place),
        .purpose = PaymentPurpose::Reading,
        .give = [&request, chapter = ending->chapterId] { SetOwned(request.user, Goods::Chapter, chapter); }};
});

}  // namespace

namespace Sample {

std::vector<EndingOffer> EndingsFor(Request& request, const StoryPosition& story) {
    auto endings = request.catalogue.Read<std::vector<EndingOffer>>("endings");
    std::erase_if(endings, [&](const EndingOffer& ending) {
        const auto place = request.catalogue.FindChapter(ending.chapterId);
        return !place || place->story != story.story || CanReachChapter(request, *place);
    });
    return endings;
}

bool CanReachChapter(const Request& request, const StoryPosition& chapter) {
    // Exactly enough hearts will do: with 50 required, 50 open the chapter and 49 don't.
    return chapter.GetChapter().requiredLove <= LoveOf(request, *chapter.story) ||
           Owns(request.user, Goods::Chapter, chapter.GetChapter().id);
}

std::optional<StoryPosition> NextReachableChapter(const Request& request, const StoryPosition& read) {
    for (const StoryPosition& each : read.Chapters())
        if (each.chapterIndex > read.chapterIndex && CanReachChapter(request, each)) return each;
    return std::nullopt;
}

}  // namespace Sample
