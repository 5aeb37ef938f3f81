/*
 * Shows how far the reader has got with an event by uncovering its picture. ShowPicture must come
 * first: it lays out the covers, hides those already seen open and queues the newly earned ones.
 * Reveal then fades out the queue and, for a full collection, brings in the colours and the save
 * button. Both rely on values stored per event to tell what the reader has already watched.
 */
#include "gacha/items/completion.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/myroom.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/recoloring/uber_unlit_ui.h"

using namespace Tacet::TcPermanentData;

namespace {

// Each row holds every number from 1 to 25 once. A missing or repeated number would leave a cover
// closed for good.
constexpr std::array<std::array<int, GachaCompletion::kCoverCount>, 3> kOrders{
    {{19, 14, 23, 8, 1, 16, 17, 9, 25, 12, 5, 15, 20, 10, 6, 22, 11, 24, 3, 7, 21, 13, 4, 18, 2},
     {8, 20, 7, 23, 17, 25, 4, 21, 14, 18, 5, 13, 15, 10, 22, 12, 19, 11, 3, 1, 6, 9, 24, 2, 16},
     {11, 4, 20, 13, 2, 12, 5, 3, 7, 14, 6, 24, 10, 16, 18, 23, 21, 8, 25, 1, 9, 15, 17, 19, 22}}};

}  // namespace

// The remainder picks the row: event 7 gives 7 % 3 = 1, the second row. A negative id would give a
// negative remainder, which max turns into the first row.
const std::array<int, GachaCompletion::kCoverCount>& GachaCompletion::CoverOrderOf(int eventId) {
    return kOrders[static_cast<std::size_t>(std::max(0, eventId % 3))];
}

std::string GachaCompletion::StorageKey(const char* key) const {
    return fmt::format(fmt::runtime(key), eventId_);
}

// Meant to run once per component, as it adds 25 covers and appends to tweenMaskList_ without
// emptying either.
void GachaCompletion::ShowPicture(int eventId, const GachaEventItemListDao& list) {
    eventId_ = eventId;
    completeUrl_ = MasterDao::SetPathUrl(list.completeImage);
    FadeInPicture(*Host().Child("Container/Illust"), MasterDao::SetPathUrl(list.lowQualityImage));
    const float share = list.status.CollectedShare();
    const std::string opened = GetData(StorageKey(PrefsDataKey::GACHA_EVENT_COMPLETE_PANEL_TWEEN));
    // Share of the covers that were open at the last visit; 0 if nothing is stored.
    const float seen = std::strtof(opened.c_str(), nullptr);
    Object& mask = *Host().Child("Container/Mask");
    for (int i = 0; i < kCoverCount; ++i)
        Host().Child(i % 2 == 0 ? "Container/Light" : "Container/Dark")->Get<Template>()->Make(&mask);
    mask.Get<Grid>()->Reposition();
    int place = 0;
    // Place n opens at n / 25. With a share of 0.5, the loop opens 12 covers (12 / 25 = 0.48),
    // stops at the 13th (0.52) and leaves currentRate_ at 0.48.
    for (const int number : CoverOrderOf(eventId)) {
        const float opensAt = static_cast<float>(++place) / kCoverCount;
        if (share < opensAt) break;
        // Cover numbers start at 1 and children at 0. The mask must have no children besides the
        // covers, or the numbers would point to the wrong ones.
        Object& cover = *mask.Child(static_cast<std::size_t>(number - 1));
        if (opensAt <= seen)
            cover.SetShown(false);
        else
            tweenMaskList_.emplace_back(&cover);
        currentRate_ = opensAt;
    }
    isComplete_ = share >= 1;
    // A complete picture stays grey until its effect has been started once, so that Reveal can
    // bring in the colours.
    SetColored(isComplete_ &&
               HasKeyAndNullOrEmptyCheck(StorageKey(PrefsDataKey::GACHA_EVENT_COMPLETE_EFFECT)));
}

void GachaCompletion::SetColored(bool isColored) const {
    auto* colors = Host().Child("Container/Illust")->GetOrAdd<UberUnlit::UberUnlitUIColorAdjust>();
    colors->glayScaleColorTint = Color{0.5f, 0.5f, 0.5f, isColored ? 0.0f : 1.0f};
}

// Fades the queued covers together, not in turn. A second call finds the queue empty and goes
// straight on to the check for completion.
Task<> GachaCompletion::Reveal() {
    for (const Ref<Object>& cover : tweenMaskList_)
        TweenAlpha::Begin(*cover, 1, 0, {.duration = MASK_DURATION, .curve = Curve::EaseInOut});
    if (!tweenMaskList_.empty()) {
        co_await Seconds{MASK_DURATION};
        // Stored after the fade, so a reader who leaves earlier sees it again next time.
        SetData(StorageKey(PrefsDataKey::GACHA_EVENT_COMPLETE_PANEL_TWEEN), fmt::format("{}", currentRate_));
    }
    tweenMaskList_.clear();
    if (!isComplete_) co_return;
    const std::string key = StorageKey(PrefsDataKey::GACHA_EVENT_COMPLETE_EFFECT);
    if (!HasKeyAndNullOrEmptyCheck(key)) {
        // Stored before the effect plays: if the reader leaves midway, it isn't repeated, and the
        // next visit starts in colour.
        SetData(key, "1");
        effect->Play("GachaCompleteEffect");
        while (effect->IsPlaying()) co_await NextFrame{};
        SetColored(true);
    }
    SetShown(Host(), "Promise", false);
    SetShown(Host(), "Container/SaveButton", true);
}

void GachaCompletion::OnSaveCompleteIllust() { Album::ShowPicture(completeUrl_, true); }

static const auto type = ComponentType<GachaCompletion>("GachaCompletion")
                             .Field("effect", &GachaCompletion::effect)
                             .Method("OnSaveCompleteIllust", &GachaCompletion::OnSaveCompleteIllust);
