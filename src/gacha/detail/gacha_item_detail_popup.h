// Popup with the details of an item from a gacha event, and a button to use it: to read the story, play the
// music, and so on.
#pragma once

#include "gacha/data/item_detail_dao.h"
#include "platform/ui/ui.h"

class GachaItemDetailPopup : public Component {
public:
    // Shows an item on a screen of its event. `bgm`: the screen's music, which starts again after the item's.
    static void Open(const GachaItem& item, bool isOwned, std::string bgm, std::function<void()> closed);
    // Shows the item with this ID on any screen. `isPreview`: it is music that the reader doesn't have yet.
    static void Open(int itemId, bool isOwned, bool isPreview, std::string bgm);

    void OnGoButton();  // uses the item, for example reads the story
    void OnOpenEventButton();

private:
    struct ItemAction {
        std::string label;
        std::function<void()> action;
    };

    Task<> ShowItemDetailPopupTask(int itemId);
    // `allowsCloset`: if the item belongs to a character, a button opens the character's closet.
    void ShowItemDetailPopup(const GachaItem& item, bool allowsCloset);
    Task<> Translate(int gstoryId, std::string details);
    std::optional<ItemAction> ActionFor(const GachaItem& item, bool allowsCloset);
    void OnStoryButton(int gstoryId);
    void OnBgmButton(const std::string& file);
    void OnOpenClosetButton(const GachaItem& item);

    bool isOwned_ = false, isPreview_ = false;
    int eventId_ = 0;  // the event that the button opens; 0 for none
    std::string beforeBgmFile_;
    std::function<void()> action_;
};
