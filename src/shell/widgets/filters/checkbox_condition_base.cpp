/*
 * Builds a row of check boxes and reports taps on them. A tap makes CheckboxBase flip its own mark
 * and then fire its event; the row's OnTap follows, clears the other boxes if the row allows just
 * one, and passes the result on through toggled. Init and UnCheck change the mark without firing
 * an event.
 */
#include "shell/widgets/filters/checkbox_condition_base.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"

namespace {

// Returns the x positions of the boxes in a row.
const std::vector<float>& PlacesFor(int count) {
    // The index is the number of boxes. Entry 0 is empty and also serves counts outside 1 to 3,
    // for which CreateCheckbox then builds nothing.
    static const std::array<std::vector<float>, 4> places{{{}, {0}, {-60, 90}, {-80, 30, 140}}};
    return places[count >= 1 && count <= 3 ? static_cast<std::size_t>(count) : 0];
}

}  // namespace

void CheckboxBase::Init(const std::string& text, bool isCheck) {
    Host().First<Label>()->SetText(text);
    Show(isCheck);
    Get<Button>()->tap.Add(this, [this] {
        Show(!isChecked_);
        tapped.Fire();
    });
}

void CheckboxBase::Show(bool checked) {
    isChecked_ = checked;
    Get<Sprite>()->SetPictureName(checked ? "btn_check_on" : "btn_check_off");
}

void CheckboxConditionBase::CreateCheckbox(CONDITION_TYPE type, CHECK_COUNT count, const std::string& title,
                                           const std::vector<bool>& isCheck,
                                           const std::vector<std::string>& labelList) {
    const std::vector<float>& places = PlacesFor(count);
    if (places.empty() || places.size() != isCheck.size() || places.size() != labelList.size()) return;
    Host().Child("Title")->Get<Label>()->SetText(title);
    for (std::size_t i = 0; i < places.size(); ++i) {
        Object* object = Layout::Load("Prefabs/Scene/Bookshelf/CheckboxBase")->Instantiate(&Host());
        // OnTap relies on this numbering: it looks for box n at boxes_[n - 1].
        const int index = static_cast<int>(i) + 1;
        object->SetName(std::to_string(index));
        object->SetPosition(places[i], object->Position().y);
        auto* box = object->Get<CheckboxBase>();
        box->Init(labelList[i], isCheck[i]);
        box->tapped.Add(this, [this, type, index] { OnTap(type, index); });
        boxes_.push_back(box);
    }
}

void CheckboxConditionBase::OnTap(CONDITION_TYPE type, int index) {
    const auto& tapped = boxes_[static_cast<std::size_t>(index) - 1];
    // The tapped box has already changed its mark. If box 1 of a `read` row is checked and box 2
    // is tapped, box 1 is cleared silently and toggled fires once, with (2, true). Another tap on
    // box 2 gives (2, false) and leaves no box checked.
    if (type != CONDITION_TYPE::discount) {
        for (const auto& box : boxes_)
            if (box != tapped) box->UnCheck();
    }
    toggled.Fire(index, tapped->IsChecked());
}

static const auto box = ComponentType<CheckboxBase>("CheckboxBase");
static const auto row = ComponentType<CheckboxConditionBase>("CheckboxConditionBase");
