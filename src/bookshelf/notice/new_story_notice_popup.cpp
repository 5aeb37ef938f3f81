// Popup on the home screen with new stories about the reader's favourite characters. Other features open it
// with Bookshelf::ShowNewStories.

#include "bookshelf/notice/popup_story_base.h"
#include "bookshelf/texts.h"
#include "interfaces/bookshelf.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

// Stays without content until ShowPop is called, since it does its work there and not in OnCreate.
// ShowPop fills the list first, because the number of stories decides whether the popup stays
// open.
class NewStoryNoticePopup : public Component {
public:
    void ShowPop() {
        // Counts the stories that could be shown, not the entries received. If the catalogue has
        // none of them, the popup closes although the list had entries.
        if (CreateStoryList() == 0) return CommonPopupManager::Close(Host());
        const std::string& name = User().nickName;
        // Without a nickname the reader is addressed as "あなた" (you); otherwise "ミカ" becomes
        // "ミカさん".
        SetText(Host(), "Above/Message",
                fmt::format(Message::NewStoryNoticeMessage, name.empty() ? "あなた" : name + "さん"));
        const Object& button = *Host().Child("Template/Button");
        SetText(button, "Label", Message::NewStoryNoticeButton);
        button.Get<Button>()->tap.Set([] { Bookshelf::Open(Bookshelf::TAB::New); });
    }

private:
    // Fills the list, and returns the number of its stories.
    int CreateStoryList() {
        Object& grid = *Host().Child("ScrollPanel/Grid");
        int count = 0;
        for (const NewStoryNoticeInfoDto& entry : HomeData().newStoryNoticeInfoList) {
            Object& cell = *Layout::Load(CairnConfig::PREFAB_POPUP_STORY_BASE)->Instantiate(&grid);
            // The cell has to exist before SetData can tell whether its story can be shown. The
            // index counts shown stories, so it has no gaps: if the second of three entries is
            // rejected, the third gets index 2.
            const bool isThere = cell.Get<PopupStoryBase>()->SetData(
                MasterDao::MGstoryDao()->GetDto(entry.storyId), entry.caption, count + 1,
                EventLogConfig::ROUTE_NEW_STORY_NOTICE_POPUP, SessionDataKey::NEW_STORY_NOTICE_POPUP_FLAG,
                PopupStoryBase::POPUP_TYPE::NewStoryNotice, entry.releaseDate);
            // A rejected cell is destroyed at once, so that it is gone when Reposition arranges
            // the table.
            isThere ? static_cast<void>(++count) : cell.DestroyNow();
        }
        grid.Get<Table>()->Reposition();
        return count;
    }
};

const auto type = ComponentType<NewStoryNoticePopup>("NewStoryNoticePopup");

}  // namespace

// The popup is created first and filled by ShowPop afterwards, so it may close again immediately.
void Bookshelf::ShowNewStories() {
    using namespace PopupLayoutManager;
    CommonPopupManager::ShowPopup<NewStoryNoticePopup>(CairnConfig::POPUP_NEW_STORY_NOTICE, {},
                                                       LAYOUT_TYPE::simpleA, SIZE_TYPE::verticalLarge)
        ->ShowPop();
}
