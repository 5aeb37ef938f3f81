// The pages of a long list: five numbers at a time, with arrows to the numbers before and after them.
#pragma once

#include "platform/ui/ui.h"

class Pager : public Component {
public:
    static constexpr int PAGER_COUNT = 5;

    Event<int> chosen;

    void Show(int page, int pageCount);  // shows the numbers around this page; the first page is 1

private:
    void ShowArrow(std::string_view path, bool isEnabled, int page);
};
