/*
 * Lists the stories that belong to the same series as the one in the popup. Each entry of the
 * chart gets a row from the template, and StoryListDetailContainer fills it. The tab and the link
 * to it are shown only if rows are left at the end.
 */
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/widgets/fill.h"
#include "storydetail/popup/story_detail_popup.h"
#include "storydetail/series/story_list_detail_container.h"
#include "storydetail/texts.h"

void StoryDetailPopup::CreateStorySeries() {
    Object& tab = Section("SeriesTab");
    Object& list = *tab.Child("SeriesGrid");
    list.DestroyChildren();
    const auto& chart = Detail().gstoryChartList;
    const bool isMain = Detail().gstoryInfo->genreType == StoryDetailDao::GENRE_TYPE_MAIN;
    SetText(tab, "Label",
            isMain ? fmt::format(Message::MainStoryChartLabel, chart.size())
                   : fmt::format(Message::SpecialStoryChartLabel, chart.size()));
    int index = 0;
    for (const GStoryChartListDto& entry : chart) {
        Object& row = *tab.Child("SeriesBase")->Get<Template>()->Make(&list);
        auto* story = row.Add<StoryListDetailContainer>();
        // The number goes up for dropped entries, too: if the third has no row, the fourth still
        // gets 4. A dropped row has to be gone at once, because ChildCount below decides whether
        // the tab is shown.
        if (!story->CreateMainStorySeries(++index, entry, gstoryId, *this)) row.DestroyNow();
    }
    tab.SetShown(list.ChildCount() > 0);
    SetTextOrHide(Sections(), "SeriesLink", list.ChildCount() > 0 ? Message::ReadMainStory : "");
    list.Get<Table>()->Reposition();
    tab.Get<Table>()->Reposition();
}
