/*
 * Shows page numbers in fixed blocks of five and reports a tap through `chosen`, without turning
 * the page itself. Show sets labels, colours and tap actions from its two arguments, and Pager
 * stores neither of them, so its owner has to call Show again once the page has changed.
 */
#include "shell/widgets/pager.h"

#include "core/net/colors.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/tab_look.h"

namespace {

constexpr Color kOff{0.827f, 0.827f, 0.827f, 1};

// Returns the first of the five page numbers that are shown together.
constexpr int FirstBeside(int page) { return page - (page - 1) % Pager::PAGER_COUNT; }

}  // namespace

void Pager::Show(int page, int pageCount) {
    SetText(Host(), "NowPage", fmt::format(Message::NowPage, page, pageCount));
    // For page 7 of 12, first is 7 - 6 % 5 = 6 and next is 11: the block is 6 to 10, Prev leads to
    // 5 and Next to 11.
    const int first = FirstBeside(page), next = first + PAGER_COUNT;
    ShowArrow("PageTable/PageBack/Start", first > 1, 1);
    ShowArrow("PageTable/PageBack/Prev", first > 1, first - 1);
    ShowArrow("PageTable/PageGo/Next", next <= pageCount, next);
    ShowArrow("PageTable/PageGo/End", next <= pageCount, pageCount);

    Grid& numbers = *Host().Child("PageTable/PageGrid")->Get<Grid>();
    int number = first;
    for (Object* button : numbers.Host().Children()) {
        button->SetShown(number <= pageCount);
        SetTabActive(*button, number == page);
        SetTabText(*button, std::to_string(number));
        // The number is captured by value, because the loop goes on to change it.
        button->Get<Button>()->tap.Set([this, number, page] {
            if (number != page) chosen.Fire(number);
        });
        ++number;
    }
    numbers.Reposition();
}

void Pager::ShowArrow(std::string_view path, bool isEnabled, int page) {
    const Object& arrow = *Host().Child(path);
    for (const Object* stroke : arrow.Children())
        stroke->Get<Widget>()->SetColor(isEnabled ? CairnConfig::COLOR_PINK : kOff);
    arrow.Get<Button>()->SetEnabled(isEnabled);
    arrow.Get<Button>()->tap.Set([this, page] { chosen.Fire(page); });
}

static const auto type = ComponentType<Pager>("Pager");
