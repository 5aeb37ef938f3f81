// Chapters that open for the rest of the day to those who watch a video.

#include "sample/server/offers.h"

namespace {

using namespace Sample;

constexpr int kStory = 2, kChapter = 3;  // what a video is for; rooms and wheels give their own rewards
constexpr char kBegun[] = "video";       // the item of the one that plays

const Call video(CairnConfig::API_REWARD_PLAY_HISOTRY, [](Request& request) -> Json::Object {
    const int kind = request.Number("reward_type");
    const bool isOver = request.Number("play_flag") == 1;
    if (kind != kStory && kind != kChapter) return {};
    const int itemId = request.Number("m_exchange_item_id");
    const Json::Value* begun = request.user.state.if_contains(kBegun);
    const bool wasPlayed = begun && Json::To<int>(*begun) == itemId;
    request.user.state[kBegun] = isOver ? 0 : itemId;
    if (!isOver || !wasPlayed) return {};
    const auto item = FindItem(request, itemId);
    const auto offer = item ? OfferOf(request, item->place.story->id) : std::nullopt;
    if (offer && offer->isForVideo) OpenToday(request, item->place);
    return {};
});

}  // namespace
