// Everything about an item of the events, and what one does with it: read the story, hear the music, …
#pragma once

#include "gacha/data/item_detail_dao.h"
#include "platform/ui/ui.h"

class GachaItemDetailPopup : public Component {
public:
    // Of an event's own screens. `bgm`: their music, which begins again when the item's has been heard.
    static void Open(const GachaItem& item, bool isOwned, std::string bgm, std::function<void()> closed);
    // Of screens that know the item's id. `isPreview`: of music that the reader doesn't have yet.
    static void Open(int itemId, bool isOwned, bool isPreview, std::string bgm);

    void OnGoButton();
    void OnOpenEventButton();

private:
    struct Use {
        std::string label;
        std::function<void()> action;
    };

    Task<> ShowItemDetailPopupTask(int itemId);
    void ShowItemDetailPopup(const GachaItem& item, bool allowsCloset);
    Task<> Translate(int gstoryId, std::string details);
    std::optional<Use> UseOf(const GachaItem& item, bool allowsCloset);
    void OnStoryButton(int gstoryId);
    void OnBgmButton(const std::string& file);
    void OnOpenClosetButton(const GachaItem& item);

    bool isOwned_ = false, isPreview_ = false;
    int seriesId_ = 0;  // the event to open; 0: none
    std::string beforeBgmFile_;
    std::function<void()> use_;
};
