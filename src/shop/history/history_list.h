// A tab of the shop's history. Shows the first rows, and all rows on request.
#pragma once

#include "platform/scene/component.h"
#include "shop/history/history.h"

class HistoryList : public Component {
public:
    Shop::TAB kind = Shop::TAB::HISTORY;  // the tab whose history is listed

    Task<> Load();
    void OnMoreButton();

private:
    void Show(const std::vector<HistoryRow>& rows);
};
