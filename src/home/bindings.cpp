#include "doors/home.h"
#include "home/blocks/reviews/home_recommend_dao.h"
#include "home/data/home_common_dao.h"
#include "platform/at_start.h"
#include "shared/home/home_dao.h"
#include "shell/resident/upper_floors.h"
#include "state/user/reader_events.h"

namespace {

const AtStart bindings([] {
    upperFloors->ReconnectHome = HomeCommonDao::ReConnect;
    upperFloors->ShowHomeMarks = Home::ShowMarks;
    upperFloors->OpenNewsNotification = []() -> Task<> {
        co_await HomeDao::OpenNotification(HomeDao::ATION_TYPE_NEWS);
    };
    readerEvents->bookmarks.Add(HomeRecommendDao::TakeFavorite);  // they outlive the home
});

}  // namespace
