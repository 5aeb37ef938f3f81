// Popup to filter the office's characters by title. Each tab has its own filter, which is stored on the
// device.
#pragma once

#include "platform/ui/ui.h"
#include "vote/data/vote_records.h"

class VoteTitleSortPopup : public Component {
public:
    // `key`: the chosen titles are stored under this key. `decided` runs when the reader has confirmed their
    // choice.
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
