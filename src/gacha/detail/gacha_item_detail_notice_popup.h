// Popup that says why the reader can't visit an item's character yet, and opens the shop or the list of
// characters.
#pragma once

#include "platform/ui/ui.h"

class GachaItemDetailNoticePopup : public Component {
public:
    // Why the reader can't visit the character: only members of a monthly plan can, or the character hasn't
    // been unlocked yet.
    enum NOTICE_TYPE { NOTICE_TYPE_NOMEMBER = 1, NOTICE_TYPE_NORELEASE };

    static void Open(NOTICE_TYPE type, int charaId);

    void OnOpenButton();

private:
    Task<> VisitShop();
    Task<> VisitCharaList();

    bool isForMembers_ = false;
    int charaId_ = 0;
};
