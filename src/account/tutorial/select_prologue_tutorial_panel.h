// A new reader chooses among the titles that most begin with, and is asked once more before the story starts.
#pragma once

#include "account/first_titles.h"
#include "platform/ui/ui.h"

class SelectPrologueTutorialPanel : public Component {
public:
    void OnTapBackButton();  // to another title
    void OnTapOkButton();
    void ClosePopup();  // to look around alone

protected:
    void OnCreate() override;

private:
    Task<> StartTask();
    void OnTapButton(const TutorialTitleListDto& title);
    Task<> BeginPrologue();

    int titleId_ = 0;  // to be confirmed
    bool isLeaving_ = false;
};
