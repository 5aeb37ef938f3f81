#include "account/links/deep_link_controller.h"
#include "account/tutorial/first_steps.h"
#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"

static const AtStart bindings([] {
    upperFloors->LeadNewReader = FirstSteps::Lead;
    upperFloors->FollowLink = [](std::string link) {
        Object::FindFirst<DeepLinkController>()->MoveScene(std::move(link));
    };
});
