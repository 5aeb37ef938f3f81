// Popup with the titles that the running ticket covers. The header opens it.

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/cell_glide.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "shell/widgets/sort_button.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "tickets/popups/ticket_popup.h"
#include "tickets/popups/unlimited_ticket_popup.h"
#include "tickets/tickets.h"

namespace {

// Loads the covered titles once, builds a cell for each, and afterwards only renames and
// repositions those cells. ShowStoryPopupTask drives the start, SetTitleList fills cells_, and
// ShowOrder applies the direction for both the first display and the sort button.
class UnlimitedTicketTitlePopup : public TicketPopup {
public:
    // Without cells, as before the titles have loaded, a tap leaves the direction as it is, so the
    // list first appears in ascending order.
    void OnSortButton() {
        if (!cells_.empty()) isSortAscending_ = !isSortAscending_;
        // Create the glide before ShowOrder moves the cells and begin it afterwards, because it
        // animates between the two arrangements.
        const CellGlide glide(*Sheet().Child("ScrollPanel/Grid")->Get<Grid>());
        ShowOrder();
        glide.Begin({.duration = 0.25f, .curve = Curve::EaseOut});
    }

protected:
    void OnStart() override { Start(ShowStoryPopupTask()); }

private:
    Task<> ShowStoryPopupTask() {
        const std::vector<int> titles = co_await Tickets::LoadTitleIds();
        const bool isRunning = co_await ShowTicket();
        // The titles were requested before this check, but without a running ticket no cell is
        // made and the tutorial isn't shown.
        if (!isRunning) co_return;
        SetTitleList(titles);
        if (!User().GetDtoTutorialDisplay(UnlimitedTicketListFirstTime, 0)) co_return;
        std::vector<Tutorial::Step> steps{{Message::TutorialMessage20, {}}};
        co_await Tutorial::Explain(&Sheet(), std::move(steps));
        // Saved only after the explanation has ended, so a reader who leaves halfway isn't
        // recorded as having seen it.
        co_await TutorialUpdateDao::Using(UnlimitedTicketListFirstTime, true, 0);
    }

    void SetTitleList(const std::vector<int>& titles) {
        Object& grid = *Sheet().Child("ScrollPanel/Grid");
        for (const int id : titles) {
            const auto title = MasterDao::MTitleDao()->GetDto(id);
            // A title that the master data doesn't know gets no cell, so cells_ can be shorter
            // than the list of IDs.
            if (!title) continue;
            Object& cell = *Sheet().Child("TitleBase")->Get<Template>()->Make(&grid);
            SetText(cell, "Text", title->name);
            ShowJacket(*cell.Child("Jacket"), title->IntroImgUrl(), title->ImgUrl(), title->bgColor1);
            cell.Get<Button>()->tap.Add(this, [id] {
                CommonPopupManager::ShowPopup<UnlimitedTicketPopup>("Prefabs/Popup/UnlimitedTicketPopup")
                    ->ShowUnlimitedTicketPopup(id);
            });
            cells_.emplace_back(&cell);
        }
        ShowOrder();
    }

    void ShowOrder() {
        SortButton::ShowOrder(*Sheet().Child("SortButton"), isSortAscending_);
        // The names carry the sort order: three cells become 000, 001, 002 when ascending and 999,
        // 998, 997 when descending. Three digits suffice for up to 1000 cells, and cells_ itself
        // is never reordered.
        constexpr std::size_t kLast = 999;
        for (std::size_t i = 0; i < cells_.size(); ++i)
            cells_[i]->SetName(fmt::format("{:03}", isSortAscending_ ? i : kLast - i));
        // Reposition must follow the renaming, since it lays the cells out by their new names.
        Sheet().Child("ScrollPanel/Grid")->Get<Grid>()->Reposition();
        Sheet().Child("ScrollPanel")->Get<ScrollView>()->ResetPosition();
    }

    std::vector<Ref<Object>> cells_;  // in the server's order
    bool isSortAscending_ = true;
};

const auto type = ComponentType<UnlimitedTicketTitlePopup>("UnlimitedTicketTitlePopup")
                      .Method("OnSortButton", &UnlimitedTicketTitlePopup::OnSortButton);

}  // namespace
