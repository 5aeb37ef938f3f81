/*
 * Calls AtStart::Run before it loads the title scene, and drops a link when no DeepLinkController
 * exists.
 */
#include "app/start.h"

#include "account/links/deep_link_controller.h"
#include "platform/at_start.h"
#include "platform/scene/scenes.h"

void App::Start() {
    AtStart::Run();
    Scenes::Load("TopScene");
}

void App::OpenLink(const std::string& link) {
    if (auto* links = Object::FindFirst<DeepLinkController>()) links->Receive(link);
}
