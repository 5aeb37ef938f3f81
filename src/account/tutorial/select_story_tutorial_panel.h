// A new reader chooses among some titles. Who knows them from their older apps goes on with one of those.
#pragma once

#include "account/first_titles.h"
#include "platform/ui/ui.h"

class SelectStoryTutorialPanel : public Component {
public:
    void OnTapButton();       // looks for a story alone
    void OnTapTitleChoice();  // closes
    void OnTitleRecommendButton();

protected:
    void OnCreate() override;

private:
    Task<> StartTask();
    void ShowOwned(const std::vector<TutorialTitleListDto>& titles);
    void ShowBeginners(const std::vector<TutorialTitleListDto>& titles);
    Task<> OpenTitle(int titleId);
    Task<> BeginPrologue(int titleId);
    void Report(std::string button);

    bool isLeaving_ = false;  // one choice counts
};
