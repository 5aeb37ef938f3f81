// Pictures that introduce a part of the app, one page after the other. Account::Introduce opens it.
#pragma once

#include "account/account.h"
#include "platform/ui/ui.h"

class TutorialIntroPanel : public Component {
public:
    void ShowPopup(Account::Introduction part);  // without pages it closes by itself

    void OnNextButton();
    void OnSkipButton() { NextStep(); }
    void OnStartTitleButton() { NextStep(); }
    void OnBgmCheckButton();

private:
    Task<> Load();
    Task<PictureRef> LoadCover(std::string url);
    Task<> LoadPicture(Object& page, std::string url);
    void NextStep();

    Account::Introduction part_ = Account::Introduction::App;
    bool IsCheckBgm_ = false;  // the reader's room is to be quiet
};
