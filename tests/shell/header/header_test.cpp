#include "shell/header/header_footer_panel.h"

#include "platform/draw/display.h"
#include "platform/scene/layout.h"
#include "state/user/user_dao.h"
#include "tests/support/screen.h"

namespace {

class HeaderTest : public Screen {
protected:
    HeaderFooterPanel& Open() {
        return *Layout::Load("Parts/HeaderFooterPanel")->Instantiate(Root())->Get<HeaderFooterPanel>();
    }
};

TEST_F(HeaderTest, FirstLook) {
    EditUser().freePoint = 1250;
    EditUser().freeHeart = 38;
    HeaderFooterPanel& panel = Open();
    panel.SetSceneName("home");
    panel.SetSelectedFooterButton(SelectedFooterButtonType::HOME, true);
    Tick(2);
    Look("header");
    for (Object* button : panel.GetFooter()->Children()) button->SetShown(true);
    EditUser().unlimitedTicketInfo.emplace();
    EditUser().unlimitedTicketInfo->ticketUseStatus = 1;
    EditUser().unlimitedTicketInfo->nowTime = "2024-05-01 10:00:00";
    EditUser().unlimitedTicketInfo->limitTime = "2024-05-02 12:03:04";
    panel.SetUnlimitedTicket();
    Tick(2);
    Look("header_all");
}

}  // namespace
