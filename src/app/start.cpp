#include "app/start.h"

#include "platform/at_start.h"
#include "platform/scene/scenes.h"

void App::Start() {
    AtStart::Run();
    Scenes::Load("TopScene");
}
