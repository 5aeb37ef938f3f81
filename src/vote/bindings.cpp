#include "platform/at_start.h"
#include "shared/home/home_dao.h"
#include "shell/web/page_screens.h"

namespace {

const AtStart bindings([] {
    pageScreens->CurrentVote = []() -> std::optional<PageScreens::Vote> {
        const auto& event = HomeData().mVoteEventDto;
        if (!event) return std::nullopt;
        return PageScreens::Vote{event->mVoteId, event->voteName};
    };
});

}  // namespace
