/*
 * Fills the history grid with one object per record and hides those past the limit. `Load` fetches
 * the rows and passes them to `Show`, which creates all the objects at once. `OnMoreButton`
 * therefore only has to reveal them and makes no further call.
 */
#include "shop/history/history_list.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shop/texts.h"

namespace {

constexpr std::size_t DISPLAY_LIMIT_COUNT = 11;

}  // namespace

Task<> HistoryList::Load() {
    const std::vector<HistoryRow> rows = co_await History::Using(kind);
    Show(rows);
}

void HistoryList::Show(const std::vector<HistoryRow>& rows) {
    Object& grid = *Host().Child("Grid");
    grid.DestroyChildren();
    const auto* base = Host().Child("ItemBase")->Get<Template>();
    for (const HistoryRow& row : rows) {
        Object& object = *base->Make(&grid);
        object.SetName(fmt::format("{:05}", grid.ChildCount() - 1));
        SetText(object, "DateLabel", row.date);
        SetText(object, "ReasonLabel", row.reason);
        SetText(object, "AmountLabel", row.amount);
        // The new row is already counted here, so the 11th is shown and the 12th hidden. The
        // "More" block likewise appears from 12 rows on.
        object.SetShown(grid.ChildCount() <= DISPLAY_LIMIT_COUNT);
    }
    SetTextOrHide(Host(), "None", rows.empty() ? Message::NoHistory : "");
    SetText(Host(), "More/MoreButton/Label", Message::SeeMore);
    SetShown(Host(), "More", rows.size() > DISPLAY_LIMIT_COUNT);
    // The grid is arranged before the table on the host, so that the outer layout works with the
    // grid's new extent.
    grid.Get<Table>()->Reposition();
    Get<Table>()->Reposition();
}

void HistoryList::OnMoreButton() {
    const Object& grid = *Host().Child("Grid");
    for (Object* row : grid.Children()) row->SetShown(true);
    SetShown(Host(), "More", false);
    grid.Get<Table>()->Reposition();
    Get<Table>()->Reposition();
}

static const auto type = ComponentType<HistoryList>("HistoryList")
                             .Field("kind", &HistoryList::kind)
                             .Method("OnMoreButton", &HistoryList::OnMoreButton);
