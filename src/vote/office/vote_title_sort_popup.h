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

    void OnResetButton();   // removes the filter
    void OnDecideButton();  // applies the filter and closes the popup

private:
    void SetTitleButtonList(const std::vector<MVoteTitleDto>& titles);
    void ShowChoice() const;  // highlights the chosen titles

    std::string key_;                // the chosen titles are stored under this key
    std::function<void()> decided_;  // runs when the reader has confirmed their choice
};
