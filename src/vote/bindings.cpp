#include "platform/at_start.h"
#include "platform/scene/scenes.h"
#include "shared/home/home_dao.h"
#include "shell/web/page_screens.h"
#include "vote/data/vote_home_dao.h"
#include "vote/vote.h"

// A home that opens later asks for everything anyway.
void Vote::TicketsChanged() {
    if (Scenes::Active() == "VoteHomeScene") voteHome->updateTicketFlag = true;
}

namespace {

const AtStart bindings([] {
    pageScreens->CurrentVote = []() -> std::optional<PageScreens::Vote> {
        const auto& event = HomeData().mVoteEventDto;
        if (!event) return std::nullopt;
        return PageScreens::Vote{event->mVoteId, event->voteName};
    };
});

}  // namespace
