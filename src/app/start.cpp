#include "app/start.h"

#include "platform/at_start.h"
#include "platform/scene/scenes.h"
#include "platform/scene/value_text.h"

void App::Start() {
    AtStart::Run();
    Scenes::Load("TopScene");
}

void App::Open(const std::string& link) {
    Object* receiver = Object::Find("DeepLink");
    if (!receiver) return;
    if (const auto receive = ValueText::FindMethod(*receiver, "DeepLinkController.Receive " + link))
        receive();
}
