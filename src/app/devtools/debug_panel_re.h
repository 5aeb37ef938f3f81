// The window of the developer tools. It covers every screen, but not the popups that open later. Its pages
// are in menu/ and harness/.
#pragma once

#include "app/devtools/sheet.h"
#include "shell/names/scene_name.h"

class DebugPanelRe : public Component {
public:
    using PageFiller = std::function<void(DebugPanelRe&, DebugSheet&)>;

    using BackAction = std::function<void(DebugPanelRe&)>;

    // Replaces the current page. `page` adds the rows of the new one. The back button calls `back`, or opens
    // the main menu if there is none.
    void ShowPage(const std::string& title, const PageFiller& page, BackAction back = {});

    void TapDebugButton();  // opens or closes the window
    void Close();
    void OnTapBackButton();
    void GoTo(SceneName scene);  // closes the window and opens another scene

    Ref<Camera> camera;  // draws only the developer tools

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Task<> DebugOpenTask();
    void ShowMenu();
    void ShowBaseInfo() const;
    void DragButton(const Touch& touch);

    DebugSheet& Sheet() const { return *Host().First<DebugSheet>(); }
    Object& Window() const { return *Host().Child("Window"); }

    BackAction back_;
    int popupsBelow_ = 0;
};
