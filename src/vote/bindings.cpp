/*
 * At start, gives the page screens a function that looks up the home data's vote ID on each call.
 */
#include "platform/at_start.h"
#include "shared/home/home_dao.h"
#include "shell/web/page_screens.h"

namespace {

const AtStart bindings([] {
    pageScreens->CurrentVote = [] {
        const auto& event = HomeData().mVoteEventDto;
        return event ? std::optional(event->mVoteId) : std::nullopt;
    };
});

}  // namespace
