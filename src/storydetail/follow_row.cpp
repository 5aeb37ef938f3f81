// What taps on the buttons of a story's row do, whichever list it is in.

#include "doors/storydetail.h"
#include "doors/storyflow.h"
#include "shared/story/row_buttons.h"
#include "shell/calls/event_log.h"
#include "shell/popups/closing.h"
#include "shell/web/outside.h"
#include "state/master/master_dao.h"
#include "storydetail/offers.h"
#include "storydetail/popup/start.h"

// Returns true only when a chapter begins. A purchase gives false, even if the reader bought
// something.
Task<bool> StoryDetail::FollowRow(RowButton button, StoryVisit visit) {
    const Closing closing;
    switch (button.tap) {
        case RowTap::StartAnew:  // a wait for the next chapter is lost
            // A refusal leaves everything as it was. After consent, the case below starts the
            // chapter in the same way as a plain start.
            if (!co_await AskToRestart(visit.gstoryId)) co_return false;
            [[fallthrough]];
        case RowTap::Start:
            visit.scenarioId = button.scenarioId;
            StoryFlow::Begin(visit);
            co_return true;
        case RowTap::GoOn:
            StoryFlow::GoOn(std::move(visit));
            co_return true;
        case RowTap::OpenPage:
            // A story that isn't in the master data opens no page.
            if (const auto story = MasterDao::MGstoryDao()->GetDto(visit.gstoryId))
                co_await WebPages::OpenOutside(story->link);
            co_return false;
        case RowTap::Exchange:
            // Set before the popup opens, so that a purchase in it can use the route.
            if (visit.route) EventLogDao::SetExchageRoute(*visit.route);
            ShowStoryExchange(visit.gstoryId, closing.Note());
            break;
        case RowTap::ReleaseEarly:
            ShowEarlyRelease(visit.gstoryId, button.chapterId, closing.Note());
            break;
    }
    // The cases that open a popup break out of the switch and wait here until it closes.
    co_await closing.Wait();
    co_return false;
}
