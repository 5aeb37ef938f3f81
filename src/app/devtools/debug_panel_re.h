// The window of the developer tools. It covers every screen, but not the popups that open later. Its pages
// are in menu/ and harness/.
#pragma once

#include "app/devtools/sheet.h"
#include "shell/names/scene_name.h"

class DebugPanelRe : public Component {
public:
    // Fills the sheet with the page's rows.
    using PageFiller = std::function<void(DebugPanelRe&, DebugSheet&)>;

    using BackAction = std::function<void(DebugPanelRe&)>;

    // Replaces the current page. `page` adds the rows of the new one. The back button calls `back`, or opens
    // the main menu if there is none.
    void ShowPage(const std::string& title, const PageFiller& page, BackAction back = {});

    void TapDebugButton();  // opens or closes the window
    void Close();
    void OnTapBackButton();
    void GoTo(SceneName scene);  // closes the window and opens another scene

    Ref<Camera> camera;  // draws only the developer tools; set by the layout

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Task<> DebugOpenTask();  // loads the state from the server, then opens the window
    void ShowMenu();
    void ShowBaseInfo() const;  // shows the reader's id, the app's version and more, below the page's title
    void Drag(const Touch& touch);  // moves the small button with the finger

    DebugSheet& Sheet() const { return *Host().First<DebugSheet>(); }  // contains the page's rows
    Object& Window() const { return *Host().Child("Window"); }         // opened by the small button

    BackAction back_;      // called by the back button; if empty, the button opens the main menu
    int popupsBelow_ = 0;  // number of popups that were open before the window
};
