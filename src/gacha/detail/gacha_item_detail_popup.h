// Everything about an item of the events, and what one does with it: read the story, hear the music, …
#pragma once

#include "gacha/data/item_detail_dao.h"
#include "platform/ui/ui.h"

class GachaItemDetailPopup : public Component {
public:
    // Of an event's own screens. `music` plays again after a piece of music has been heard.
    static void Open(const GachaItem& item, bool isOwned, std::string music,
                     std::function<void()> closed = {});
    // Of screens that know the item's id. `isPreview`: of music that the reader doesn't have yet.
    static void Open(int itemId, bool isOwned, bool isPreview = false, std::string music = {},
                     std::function<void()> closed = {});

    void OnGoButton();
    void OnOpenEventButton();
    void OnCloseButton();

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
    int seriesId_ = 0;           // the event to open; 0: none
    std::string beforeBgmFile_;  // that plays when the popup opens
    std::function<void()> use_;
};
