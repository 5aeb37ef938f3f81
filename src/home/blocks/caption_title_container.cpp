// One title with a picture, a description and a button for its prologue.

#include "home/blocks/taps.h"
#include "home/blocks/title_block.h"
#include "home/blocks/title_parts.h"
#include "home/screen/home_screen.h"
#include "interfaces/catalogue.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/popups/grow_sheet.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

namespace {

using enum E_HomeLayoutType;

// Shows only the first entry, even if the content has more. Tapping the picture or the card opens
// that entry, while the button inside the card starts the prologue.
class CaptionTitleContainer : public TitleBlock {
public:
    Task<> Fill(HomeBlockContent content) override {
        const auto title =
            content.entries.empty() ? nullptr : MasterDao::MTitleDao()->GetDto(content.entries[0]->titleId);
        // An empty list and a title that the catalogue doesn't know both end here, so the code
        // below can rely on entries[0].
        if (!title) {
            Host().Destroy();
            co_return;
        }
        // Kept for OnTapPrologue, which runs after this coroutine's local title is gone.
        titleId_ = title->titleId;
        FillHeader(Host(), *content.layout);
        const Object& card = *Host().Child("TitleBase");
        FillTitle(card, *title);
        SetShown(Host(), "Picture", !content.layout->imagePath.empty());
        FadeInPicture(*Host().Child("Picture/Texture"), content.layout->ImagePath(),
                      Host().Child("Picture/Loading"), GrowToPicture);
        OpenOnTap(*Host().Child("Picture"), content.entries[0], titleWithCaptionLayoutType);
        OpenOnTap(*Host().Child("TitleBase"), content.entries[0], titleWithCaptionLayoutType);
        Object& prologue = *card.Child("PrologueButton");
        // The button gets its own item, so that its taps are reported with the same entry as taps
        // on the card.
        auto* item = prologue.Add<HomeLayoutBannerItem>();
        item->Init(content.entries[0], titleWithCaptionLayoutType);
        prologue.Get<Button>()->tap.Add([this, item] { OnTapPrologue(*item); });
        // Comes last, when it is settled whether the picture is shown.
        Get<Table>()->Reposition();
    }

private:
    void OnTapPrologue(const HomeLayoutBannerItem& item) {
        HomeTaps::CallTapJoy(*this, _homeLayoutDto, item);
        // The route has to be set before StartPrologue, so that it is in place when the story
        // starts.
        if (!HomeScreen::IsRenewed())
            EventLogDao::SetStoryStartRoute(EventLogConfig::ROUTE_BEGINNER_TICKET_USE_POPUP);
        Titles::StartPrologue(titleId_);
    }

    int titleId_ = 0;
};

const auto type = ComponentType<CaptionTitleContainer>("CaptionTitleContainer");

}  // namespace
