// The picture of a gacha event behind 25 covers. They open one by one as the reader collects the event's
// items. When all are open, the picture gets its colours.
#pragma once

#include "gacha/data/gacha_event_item_list_dao.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/ui.h"

class GachaCompletion : public Component {
public:
    static constexpr int kCoverCount = 25;
    static constexpr float MASK_DURATION = 3;  // seconds for which a cover fades out

    // Shows the event's picture, with the covers as the reader last saw them.
    void ShowPicture(int eventId, const GachaEventItemListDao& list);
    Task<> Reveal();  // opens the covers that the reader has earned since the last visit

    void OnSaveCompleteIllust();  // opens the picture, so that the reader can save it

    Ref<Animator> effect;  // plays when the picture is complete

    // Numbers of the covers in the order in which they open, which depends on the event.
    static const std::array<int, kCoverCount>& CoverOrderOf(int eventId);

private:
    std::string StorageKey(const char* key) const;
    void SetColored(bool isColored) const;

    int eventId_ = 0;
    std::string completeUrl_;
    std::vector<Ref<Object>> tweenMaskList_;  // covers that the next animation opens
    float currentRate_ = 0;                   // share of the covers that the reader has earned, from 0 to 1
    bool isComplete_ = false;
};
