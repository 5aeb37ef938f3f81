// Shows what a play has brought, one item after the other, each with a word from its giver.
#pragma once

#include "gacha/data/gacha_play_dao.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/ui.h"

class GachaResultEffectController : public Component {
public:
    Event<int> counted;                   // so many items have been shown
    Event<> finished;                     // for a single item already at its start
    Event<const GetItemInfoDto&> tapped;  // the picture of the last one

    // Ends when the last item has been shown.
    Task<> Show(std::vector<GetItemInfoDto> items);
    void SkipToFinish() { isSkipped_ = true; }  // to the last item

    void OnItemPicture();

    Ref<Animator> animator;

private:
    Task<> SetInfo(const GetItemInfoDto& item);
    Task<> Play(const char* trigger);

    std::vector<GetItemInfoDto> items_;
    bool isSkipped_ = false, isLast_ = false;
};

// With a new line after so many characters: the comment's frame is no wider.
std::string WrapText(std::string_view text, int length);
