// Of which titles the office shows the characters: each tab has titles of its own, and the device keeps them.
#pragma once

#include "platform/ui/ui.h"
#include "vote/data/vote_records.h"

class VoteTitleSortPopup : public Component {
public:
    static void Open(const std::vector<MVoteTitleDto>& titles, std::string key,
                     std::function<void()> decided);

    void OnResetButton();
    void OnDecideButton();

private:
    void SetTitleButtonList(const std::vector<MVoteTitleDto>& titles);
    void ShowChoice() const;

    std::string key_;
    std::function<void()> decided_;
};
