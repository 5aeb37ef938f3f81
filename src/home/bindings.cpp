#include "home/screen/data/home_common_dao.h"
#include "home/screen/data/home_dao.h"
#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"

namespace {

const AtStart bindings([] {
    upperFloors->ReconnectHome = HomeCommonDao::ReConnect;
    upperFloors->OpenNewsNotification = []() -> Task<> {
        co_await HomeDao::OpenNotification(HomeDao::ATION_TYPE_NEWS);
    };
});

}  // namespace
