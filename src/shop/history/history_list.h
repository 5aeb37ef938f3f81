// A history in the shop: its first rows, and all of them when asked for.
#pragma once

#include "platform/scene/component.h"
#include "shop/history/history.h"

class HistoryList : public Component {
public:
    Shop::TAB kind = Shop::TAB::HISTORY;

    Task<> Load();  // when its tab is chosen: the others needn't be waited for
    void OnMoreButton();

private:
    void Show(const std::vector<HistoryRow>& rows);
};
