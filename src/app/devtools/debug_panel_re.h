// The window of the developer tools. It covers every screen, but not the popups that open later. Its pages
// are in menu/ and harness/.
#pragma once

#include "app/devtools/sheet.h"
#include "shell/names/scene_name.h"

class DebugPanelRe : public Component {
public:
    using Page = std::function<void(DebugPanelRe&, DebugSheet&)>;

    using BackAction = std::function<void(DebugPanelRe&)>;

    // Replaces the current page. The back button calls `back`, or opens the main menu if there is none.
    void Show(const std::string& title, const Page& page, BackAction back = {});

    void TapDebugButton();  // opens or closes the window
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

    BackAction back_;
    int popupsBelow_ = 0;  // number of popups that were open before the window
};
