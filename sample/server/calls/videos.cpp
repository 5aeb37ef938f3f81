#include "sample/server/calls/videos.h"

#include "sample/server/stories/offers.h"

namespace {

using namespace Sample;

constexpr char kBegun[] = "videos";  // key in the user's state: purpose of a started video -> 1

// Stories and chapters have the same key, because the app reports the start of their videos in the same way.
std::string KeyOf(VideoReward video) {
    return std::to_string(static_cast<int>(video == VideoReward::ForChapter ? VideoReward::ForStory : video));
}

// The start and the end of a video. After the end, opens a chapter for the rest of the day. The roulette and
// the room have other calls for their rewards.
const CallHandler video(CairnConfig::API_REWARD_PLAY_HISOTRY, [](Request& request) -> Json::Object {
    const VideoReward video{request.Number("reward_type")};
    const bool isOver = request.Number("play_flag") == 1;
    if (!isOver) StatePart(request.user, kBegun)[KeyOf(video)] = 1;
    if (!isOver || KeyOf(video) != KeyOf(VideoReward::ForStory) || !ClaimVideoReward(request, video))
        return {};
    const auto item = FindItem(request, request.Number("m_exchange_item_id"));
    const auto offer = item ? OfferOf(request, item->place.story->id) : std::nullopt;
    if (!offer || !offer->canOpenByVideo) return request.Refuse("this chapter doesn't open for a video");
    OpenToday(request, item->place);
    return {};
});

}  // namespace

bool Sample::ClaimVideoReward(Request& request, VideoReward video) {
    const bool hasBegun = StatePart(request.user, kBegun).erase(KeyOf(video)) > 0;
    if (!hasBegun) request.Refuse("no video was watched for it");
    return hasBegun;
}
