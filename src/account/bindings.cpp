/*
 * Fills two shared hooks at start, so that their callers can guide new readers and follow links
 * without including this feature.
 */
#include "account/links/deep_link_controller.h"
#include "account/tutorial/first_steps.h"
#include "platform/at_start.h"
#include "shell/resident/feature_hooks.h"

static const AtStart bindings([] {
    featureHooks->GuideNewReader = FirstSteps::GuideNewReader;
    featureHooks->FollowLink = [](std::string link) {
        Object::FindFirst<DeepLinkController>()->MoveScene(std::move(link));
    };
});
