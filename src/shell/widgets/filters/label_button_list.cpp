/*
 * Fills a list with buttons for titles and wraps them into rows. SetLabelButton looks up each
 * title, lets LabelButtonBase::Init size a button for the name, and places the buttons from left
 * to right. A tap flips the button's state and then reaches the list's toggled event together with
 * the title's id. The number of rows decides whether the surrounding scroll view is enabled, and
 * IsScroll reads this back.
 */
#include "shell/widgets/filters/label_button_list.h"

#include "core/storage/string_utility.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/scroll_view.h"
#include "state/master/master_dao.h"
#include "state/master/titles.h"

namespace {
constexpr float kTextMargin = 12;  // units; the margins left and right of the text, added up
}

float LabelButtonBase::Init(const std::string& text, float maxWidth, const Color& color) {
    color_ = color;
    // A name of 10 characters gives 10 * 17 = 170 units, unless maxWidth is smaller. Its label
    // then gets 170 - 12 = 158.
    const float width =
        std::min(static_cast<float>(StringUtility::CharacterCount(text)) * PER_FONT_WIDTH, maxWidth);
    Get<Sprite>()->SetWidth(width);
    auto* area = GetOrAdd<TouchArea>();
    area->SetSize({width, PER_LINE_HEIGHT});
    // The object's position is the button's left edge, so the middle is half a width to the right.
    area->SetCenter({width / 2, 0});
    auto* label = Host().First<Label>();
    label->Host().SetPosition(width / 2, 0);
    label->SetWidth(width - kTextMargin);
    label->SetText(text);
    Get<Button>()->tap.Add(this, [this] { OnTap(); });
    Show(false);
    return width;
}

void LabelButtonBase::Show(bool selected) {
    selected_ = selected;
    Get<Sprite>()->SetPictureName(selected ? "button-small" : "button-line-small");
    Get<Sprite>()->SetColor(selected ? color_ : kWhite);
    Host().First<Label>()->SetColor(selected ? kWhite : color_);
}

void LabelButtonBase::OnTap() {
    Show(!selected_);
    toggled.Fire(selected_);
}

float LabelButtonList::SetLabelButton(const std::vector<std::pair<int, bool>>& titleList) {
    Host().DestroyChildren();
    const auto titles = MasterDao::MTitleDao();
    Vec2 next{0};
    int rowCount = 1;
    for (const auto& [id, isChosen] : titleList) {
        const auto title = titles->GetDto(id);
        if (!title) continue;
        Object* object = Layout::Load("Prefabs/Scene/Bookshelf/LabelButtonBase")->Instantiate(&Host());
        object->SetName(title->name);
        auto* button = object->Get<LabelButtonBase>();
        const float width = button->Init(title->name, _MaxWidth, color);
        if (isChosen) button->Selected();
        button->toggled.Add(this, [this, id = id](bool isNow) { toggled.Fire(id, isNow); });

        // In a row of 400 units with gaps of 10, buttons of 170 stand at 0 and 180; a third would
        // end at 360 + 170 = 530, so it starts the next row. Init limits the width to _MaxWidth,
        // so a button at the start of a row fits.
        if (next.x + width > _MaxWidth) {
            next = {0, next.y - _perY};
            ++rowCount;
        }
        object->SetPosition(next.x, next.y);
        next.x += width + _perX;
    }
    if (auto* scroll = Host().Nearest<ScrollView>()) {
        scroll->SetEnabled(rowCount > MAX_ROW_COUNT);
        scroll->ResetPosition();
    }
    // Three rows that are 50 units apart return 100. From seven rows on, the result stays at six
    // steps, here 300, because further rows are reached by scrolling.
    return rowCount > MAX_ROW_COUNT ? _perY * (MAX_ROW_COUNT - 1) : -next.y;
}

// Reflects what the last SetLabelButton decided, so ask after filling the list.
bool LabelButtonList::IsScroll() const {
    const auto* scroll = Host().Nearest<ScrollView>();
    return scroll && scroll->IsEnabled();
}

static const auto button = ComponentType<LabelButtonBase>("LabelButtonBase");
static const auto list = ComponentType<LabelButtonList>("LabelButtonList")
                             .Field("maxWidth", &LabelButtonList::_MaxWidth)
                             .Field("color", &LabelButtonList::color)
                             .Field("gapX", &LabelButtonList::_perX)
                             .Field("rowHeight", &LabelButtonList::_perY);
