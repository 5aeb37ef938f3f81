// A row of dots, one for each page. A longer one marks the page in view.
//
//     <Object name="DotGrid" with="PageDots"> <Template name="DotBase"> <Sprite sprite="dot"/> </Template>
//     </Object>
#pragma once

#include "platform/ui/widget.h"

class PageDots : public Component {
public:
    void SetCount(int count);
    int Count() const { return static_cast<int>(dots_.size()); }
    // From 0 to below the count. Between two pages both share the length and the colour; the last one's
    // neighbour is the first.
    void Show(float page);

    float size = 6, chosenWidth = 18, gap = 9;  // units
    Color color = Color::Parse("d9cfdc").value(), chosenColor = Color::Parse("ce5396").value();

private:
    std::vector<Ref<Widget>> dots_;
};
