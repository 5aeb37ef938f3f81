// The picture behind an event's collection. Its covers open one by one, as the reader's items grow; with all
// of them it gets its colours.
#pragma once

#include "gacha/data/gacha_event_item_list_dao.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/ui.h"

class GachaCompletion : public Component {
public:
    static constexpr int kCovers = 25;
    static constexpr float MASK_DURATION = 3;  // seconds

    void Set(int seriesId, const GachaEventItemListDao& list);
    Task<> Reveal();  // opens the covers that have been earned since the last time

    void OnSaveCompleteIllust();

    Ref<Animator> effect;  // of the whole picture, once

    // The covers in the order in which they open.
    static const std::array<int, kCovers>& OrderOf(int seriesId);

private:
    std::string Key(const char* key) const;
    void SetColored(bool isColored) const;

    int seriesId_ = 0;
    std::string completeUrl_;
    std::vector<Ref<Object>> tweenMaskList_;
    float currentRate_ = 0;  // of the covers, that are open
    bool isComplete_ = false;
};
