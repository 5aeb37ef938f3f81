/*
 * At program start, connects the shared hooks and reader events to the home's functions, so that
 * other code can reach the home through featureHooks and readerEvents alone.
 */
#include "home/blocks/reviews/home_recommend_dao.h"
#include "home/data/home_common_dao.h"
#include "interfaces/home.h"
#include "platform/at_start.h"
#include "shared/home/home_dao.h"
#include "shell/resident/feature_hooks.h"
#include "state/user/reader_events.h"

namespace {

const AtStart bindings([] {
    featureHooks->ResetHome = HomeCommonDao::ReConnect;
    featureHooks->UpdateHomeBadges = Home::UpdateTabBadges;
    // Wrapped in a lambda because the hook passes no notification type.
    featureHooks->MarkNewsAsRead = []() -> Task<> {
        co_await HomeDao::OpenNotification(HomeDao::ATION_TYPE_NEWS);
    };
    readerEvents->bookmarkChanged.Add(HomeRecommendDao::UpdateBookmark);  // even if no home is open
});

}  // namespace
