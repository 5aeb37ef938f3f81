// Shows the items that the reader has got in a gacha event one after another, each with a character's
// comment.
#pragma once

#include "gacha/data/gacha_play_dao.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/ui.h"

class GachaResultEffectController : public Component {
public:
    Event<int> shownCountChanged;  // fired with the number of items shown so far
    Event<> finished;              // fired when all items have been shown; at once if there is only one
    Event<const GetItemInfoDto&> tapped;  // fired if the reader taps the last item's picture

    // Ends when the last item has been shown.
    Task<> Show(std::vector<GetItemInfoDto> items);
    void SkipToFinish() { isSkipped_ = true; }  // jumps to the last item

    void OnItemPicture();

    Ref<Animator> animator;

private:
    Task<> SetInfo(const GetItemInfoDto& item);
    Task<> PlayAnimation(const char* trigger);

    std::vector<GetItemInfoDto> items_;
    bool isSkipped_ = false, isLast_ = false;
};

// Starts a new line after `length` characters, so that the comment fits its frame.
std::string WrapText(std::string_view text, int length);
