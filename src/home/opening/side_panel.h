// Opens small panels next to the home's header or footer. The home can be used while they are open.
#pragma once

#include "home/screen/home_screen.h"
#include "platform/scene/layout.h"
#include "platform/ui/anchors.h"
#include "shell/header/header_footer_panel.h"

// `name` is the panel's layout, `bar` is "Header" or "Footer".
template <class Panel>
Panel* OpenSidePanel(const std::string& name, std::string_view bar) {
    Object* camera = HomeScreen::Singleton()->Host().Child("MainCamera");
    Object* panel = Layout::Load("Prefabs/Panel/" + name)->Instantiate(camera);
    panel->SetName(name);
    auto* anchor = panel->Get<Anchor>();
    anchor->target = Object::FindFirst<HeaderFooterPanel>()->Host().Child(bar);
    anchor->Apply();
    return panel->Get<Panel>();
}
