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

    void OnGoButton();         // uses the item: runs `action_`
    void OnOpenEventButton();  // opens the event that offers the item

private:
    // Label and action of the button that uses the item.
    struct ItemAction {
        std::string label;
        std::function<void()> action;
    };

    Task<> ShowItemDetailPopupTask(int itemId);  // loads the item, then shows it
    // Shows the item. `allowsCloset`: if it belongs to a character, a button opens the character's closet.
    void ShowItemDetailPopup(const GachaItem& item, bool allowsCloset);
    Task<> Translate(int gstoryId, std::string details);  // shows a story's details in the reader's language
    // Returns the label and action of the item's button. Returns nothing if the item has no button.
    std::optional<ItemAction> ActionFor(const GachaItem& item, bool allowsCloset);
    void OnStoryButton(int gstoryId);
    void OnBgmButton(const std::string& file);
    // Opens the character's closet, if the reader may visit it.
    void OnOpenClosetButton(const GachaItem& item);

    bool isOwned_ = false, isPreview_ = false;  // `isPreview_`: music that the reader can only try
    int eventId_ = 0;                           // the event that the button opens; 0 if none
    std::string beforeBgmFile_;     // the music of the screen below, which starts again afterwards
    std::function<void()> action_;  // what the button does
};
