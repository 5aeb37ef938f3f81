/*
 * Checks the two widgets that narrow down a list of titles: buttons that wrap into rows, and a row
 * of checkboxes. The fixture loads a catalogue, puts the list into a scrolling view and writes
 * what either widget reports into choices_. A test can thus compare the order of the taps and also
 * see that changes made by the widget itself are not reported.
 */
#include <gmock/gmock.h>

#include "platform/scene/layout.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/widgets/filters/checkbox_condition_base.h"
#include "shell/widgets/filters/label_button_list.h"
#include "tests/support/catalogue.h"
#include "tests/support/screen.h"

namespace {

using testing::ElementsAre;
using Choice = std::pair<int, bool>;
using Row = CheckboxConditionBase;

class FiltersTest : public Screen {
protected:
    FiltersTest() {
        Json::Array titles;
        // The remainder picks the name, so title 3 gets the first one, with ten characters, which
        // Show relies on.
        for (int id = 1; id <= 20; ++id)
            titles.push_back(Catalogue::Title(id, {{"name", kNames[static_cast<std::size_t>(id) % 3]}}));
        titles.push_back(
            Catalogue::Title(21, {{"name", "とても長い題名の、どの端末の画面にも入りきらない恋の物語"}}));
        Catalogue::Load({{"m_title", titles}});
        Object* view = Object::Create("View", Root());
        view->Add<Panel>()->SetClip({440, 330});
        view->Add<ScrollView>();
        Object* list = Object::Create("Titles", view);
        list->SetPosition(-210, 140);
        list_ = list->Add<LabelButtonList>();
        list_->_MaxWidth = 420;
        list_->_perX = 8;
        list_->_perY = 44;
        list_->toggled.Add([this](int id, bool chosen) { choices_.emplace_back(id, chosen); });
    }
    // Shows this many titles, whose names have ten characters each: two fit in a row.
    float Show(int count) {
        // The unknown title must get no button, or the positions of the others would shift.
        std::vector<Choice> titles{{99, true}};  // an unknown title
        for (int i = 1; i <= count; ++i) titles.emplace_back(3, false);
        return list_->SetLabelButton(titles);
    }
    Row& MakeRow(Row::CONDITION_TYPE type) {
        Object* object = Layout::Load("Prefabs/Scene/Bookshelf/CheckConditionBase")->Instantiate(Root());
        object->SetPosition(0, 250);
        Row& row = *object->Get<Row>();
        // The second box starts checked.
        row.CreateCheckbox(type, Row::three, "プレイ状況", {false, true, false},
                           {"未読", "読みかけ", "既読"});
        row.toggled.Add([this](int index, bool chosen) { choices_.emplace_back(index, chosen); });
        return row;
    }
    static std::vector<bool> Checked(const Row& row) {
        std::vector<bool> checked;
        for (const CheckboxBase* box : row.Host().All<CheckboxBase>()) checked.push_back(box->IsChecked());
        return checked;
    }

    static constexpr std::array kNames{"雨の夜の約束と青い傘", "月曜日の恋", "灯台守"};
    LabelButtonList* list_;
    std::vector<Choice> choices_;
};

TEST_F(FiltersTest, ALongListOfTitlesWrapsAndScrolls) {
    EXPECT_EQ(Show(2), 0);
    const Object& second = *list_->Host().Child(1);
    // One button and one gap: 170 + 8. A third button would end at 2 * 178 + 170 = 526, beyond the
    // limit of 420.
    EXPECT_EQ(second.Position().x, 178);
    EXPECT_EQ(second.Get<Widget>()->Size().x, 170);
    // Fourteen titles fill seven rows, and the last one lies six steps of 44 below the first.
    EXPECT_EQ(Show(14), 6 * 44);
    EXPECT_FALSE(list_->IsScroll());
    // An eighth row no longer adds height; the list scrolls instead.
    EXPECT_EQ(Show(15), 6 * 44);
    EXPECT_TRUE(list_->IsScroll());
}

TEST_F(FiltersTest, ATapSelectsATitleAndASecondTapDeselectsIt) {
    std::vector<Choice> titles;
    for (int id = 1; id <= 21; ++id) titles.emplace_back(id, id == 2);
    list_->SetLabelButton(titles);
    MakeRow(Row::CONDITION_TYPE::read);
    Tap(*list_->Host().Child(0));
    Tap(*list_->Host().Child(0));
    Tap(*list_->Host().Child(1));
    // Title 2 was selected from the start, so its first tap deselects it.
    EXPECT_THAT(choices_, ElementsAre(Choice(1, true), Choice(1, false), Choice(2, false)));
    // The last title's name is too long for a row, so its button is limited to the full width.
    EXPECT_LE(list_->Host().Child(20)->Get<Widget>()->Size().x, 420);
}

TEST_F(FiltersTest, SeveralDiscountsCanBeSelectedButOnlyOneReadingState) {
    Row& reading = MakeRow(Row::CONDITION_TYPE::read);
    Tap(*reading.Host().Child("1"));
    // Checking the first box has unchecked the second. Just the tapped box is reported, as
    // choices_ shows below.
    EXPECT_THAT(Checked(reading), ElementsAre(true, false, false));
    Tap(*reading.Host().Child("1"));
    EXPECT_THAT(Checked(reading), ElementsAre(false, false, false));
    // The next row is created at the same place, so this one must go first or it could take the
    // taps.
    reading.Host().DestroyNow();

    Row& discount = MakeRow(Row::CONDITION_TYPE::discount);
    Tap(*discount.Host().Child("3"));
    EXPECT_THAT(Checked(discount), ElementsAre(false, true, true));
    EXPECT_THAT(choices_, ElementsAre(Choice(1, true), Choice(1, false), Choice(3, true)));

    // Filling the same row again, with fewer labels than states, must not add boxes to the three
    // it has.
    discount.CreateCheckbox(Row::CONDITION_TYPE::read, Row::two, "", {true, true}, {"one"});
    EXPECT_EQ(Checked(discount).size(), 3U);
}

}  // namespace
