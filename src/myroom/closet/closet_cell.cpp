/*
 * Fills a closet cell with an item's picture, name, score and icons, and opens the item's details
 * from its info icon.
 */
#include "interfaces/myroom.h"

#include "interfaces/gacha.h"
#include "myroom/texts.h"
#include "platform/ui/button.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

void ClosetCell::Fill(Object& cell, const ClosetItemDto& item, Room::TAB tab, const std::string& bgm) {
    FadeInPicture(*cell.Child("Picture/Texture"), item.ImageFilePath(), cell.Child("Picture/Loading"));
    SetText(cell, "ItemName", item.name);
    SetTextOrHide(cell, "Score",
                  item.score != 0 ? fmt::format(Message::MyRoomClosetPopupScoreNum, item.score) : "");
    SetShown(cell, "VoiceIcon", tab == Room::TAB::COMMENT_PACK_TAB && item.voicePackFlag == 1);
    SetShown(cell, "InfoIcon", item.infoFlag == 1);
    // The handler holds copies, because it runs after Fill has returned, when the references may
    // no longer be valid.
    cell.Child("InfoIcon")->Get<Button>()->tap.Add([item, tab, bgm] { ShowInfo(item, tab, bgm); });
}

void ClosetCell::ShowInfo(const ClosetItemDto& item, Room::TAB tab, const std::string& bgm) {
    // For music that the reader lacks, both flags passed on are true; for a dress that they lack,
    // both are false.
    const bool isOwned = item.releaseFlag == 1, isMusic = tab == Room::TAB::BACKGROUNDMUSIC_TAB;
    Gacha::ShowItem(item.getItemId, isOwned || isMusic, isMusic && !isOwned, bgm);
}
