// An event's picture behind 25 covers. They open one by one as the reader collects items. When all are open,
// the picture gets its colours.
#pragma once

#include "gacha/data/gacha_event_item_list_dao.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/ui.h"

class GachaCompletion : public Component {
public:
    static constexpr int kCoverCount = 25;
    static constexpr float MASK_DURATION = 3;  // seconds for which a cover fades out

    void Set(int seriesId, const GachaEventItemListDao& list);
    Task<> Reveal();  // opens the covers that the reader has earned since the last visit

    void OnSaveCompleteIllust();

    Ref<Animator> effect;  // plays when the picture is complete

    // Numbers of the covers in the order in which they open, which depends on the event.
    static const std::array<int, kCoverCount>& CoverOrderOf(int seriesId);

private:
    std::string Key(const char* key) const;  // adds the event's ID to `key`
    void SetColored(bool isColored) const;

    int seriesId_ = 0;
    std::string completeUrl_;
    std::vector<Ref<Object>> tweenMaskList_;  // covers that Reveal() opens
    float currentRate_ = 0;                   // share of the covers that the reader has earned, from 0 to 1
    bool isComplete_ = false;
};
