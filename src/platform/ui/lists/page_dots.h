// A row of dots, one for each page. The dot of the current page is longer.
//
//     <Object name="DotGrid" with="PageDots"> <Template name="DotBase"> <Sprite sprite="dot"/> </Template>
//     </Object>
#pragma once

#include "platform/ui/widget.h"

class PageDots : public Component {
public:
    void SetCount(int count);
    int Count() const { return static_cast<int>(dots_.size()); }
    // Marks a page, from 0. A fraction is between two pages, whose dots then share the length and the colour.
    // After the last page, the first one follows.
    void Show(float page);

    // Sizes are in units. `chosenWidth` is the width of the current page's dot.
    float size = 6, chosenWidth = 18, gap = 9;
    Color color = Color::Parse("d9cfdc").value(), chosenColor = Color::Parse("ce5396").value();

private:
    std::vector<Ref<Widget>> dots_;
};
