// The window of the developers' tools, above every screen of the app and below the popups that open later.
// Its pages are in menu/ and harness/.
#pragma once

#include "app/devtools/sheet.h"
#include "shell/names/scene_name.h"

class DebugPanelRe : public Component {
public:
    using Page = std::function<void(DebugPanelRe&, DebugSheet&)>;

    using Way = std::function<void(DebugPanelRe&)>;

    // In place of the page in view. `back`: where its button leads, unless that is the main menu.
    void Show(const std::string& title, const Page& page, Way back = {});

    void TapDebugButton();  // opens or closes it
    void Close();
    void OnTapBackButton();
    void GoTo(SceneName scene);

    Ref<Camera> camera;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Task<> DebugOpenTask();
    void ShowMenu();
    void ShowBaseInfo() const;
    void Drag(const Touch& touch);

    DebugSheet& Sheet() const { return *Host().First<DebugSheet>(); }
    Object& Window() const { return *Host().Child("Window"); }

    Way back_;
    int popupsBelow_ = 0;  // those that were open before the window was
};
