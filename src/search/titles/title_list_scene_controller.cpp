/*
 * Lists the titles and hides those that don't match the stored word and the chosen tags.
 * SearchTitle builds the filter as a function, and ShowMatchingTitles applies it to the cells,
 * both after a change of the filter and when the growing list calls back. The tag buttons are
 * created when their panel first opens. PlaceList then makes room for the panel above the list.
 */
#include "search/titles/title_list_scene_controller.h"

#include <boost/unordered/unordered_flat_set.hpp>

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/draw/line_break.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/controls/label_button.h"
#include "platform/ui/lists/flow.h"
#include "platform/ui/lists/growing_list.h"
#include "search/texts.h"
#include "search/titles/title_cell.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

namespace {

// Sizes in units.
constexpr float kTagMargin = 88;  // space below the tags, for the button that clears them
constexpr float kFiveRows = 272, kScrolledRows = 242;  // if there are more than five rows, they scroll
constexpr float kAroundTags = 12;

bool Contains(const std::string& name, const std::string& word) { return name.find(word) != name.npos; }

// Counts characters but cuts at a byte position, so that a character of several bytes is never
// split. With a limit of 2, a name of three characters with 3 bytes each would be cut at byte 6. A
// shorter name stays whole.
std::string GetTrimTagName(const std::string& name) {
    std::size_t at = 0;
    for (int i = 0; i < TitleListSceneController::TAG_MAX_CHARA_CNT && at < name.size(); ++i)
        at += LineBreak::ReadCharacter(name, at).length;
    return name.substr(0, at);
}

// Titles with a character whose name contains the word.
boost::unordered_flat_set<int> TitlesOfCharas(const std::string& word) {
    boost::unordered_flat_set<int> titles;
    for (const auto& chara : MasterDao::MCharaDao()->GetDtoList())
        if (Contains(chara->name, word)) titles.insert(chara->titleId);
    return titles;
}

// One common tag is enough: with 3 and 5 chosen, a title that has only 5 matches. An empty choice
// matches nothing, so the caller has to check for that first.
bool HasTag(int titleId, const std::vector<int>& tags) {
    const auto links = MasterDao::RTitleTagDao()->GetDtoListTitle(titleId);
    return std::ranges::any_of(links,
                               [&](const auto& link) { return std::ranges::count(tags, link->tagId) > 0; });
}

}  // namespace

void TitleListSceneController::OnCreate() {
    // Read before PlaceList changes the height of the background, as later heights are calculated
    // from this one.
    closedHeight_ = background->Size().y;
    name->SetPlaceholder(Message::SearchByName);
    name->SetText(Tacet::TcPermanentData::GetData(PrefsDataKey::TITLE_SEARCH_WORD));
    SetText(*tagPanel, "TagClearButton/Label", Message::ClearTagLabel);
    showButton->SetShown(!MasterDao::MTagDao()->GetDtoList().empty());
    SetText(grid->Host(), "ComingSoon/MessageLabel", Message::CommingSoonLabel);
    SetTitleList();
    PlaceList();
    SearchTitle();
}

void TitleListSceneController::SetTitleList() {
    Object& table = grid->Host();
    const Ref<Object> last = table.Child("ComingSoon");
    // Puts "ComingSoon" behind the other children. Two titles count as equal, and so does
    // "ComingSoon" compared with itself, as a sort order requires.
    grid->SetOrder([last](const Object& a, const Object& b) { return &a != last.Get() && &b == last.Get(); });
    const auto titles = MasterDao::MTitleDao()->GetDtoList();
    // Holds its own copy of `titles`, so it can still be called after this method has returned.
    const auto add = [this, titles, shape = table.First<Template>()](std::size_t i) {
        auto* cell = shape->Make(&grid->Host())->Get<TitleCell>();
        cell->Fill(titles[i]);
        cell->resized.Add(this, [this] { grid->Reposition(); });
    };
    // `add` doesn't test a new cell against the filter, so the callback does this.
    table.Add<GrowingList>()->Fill(titles.size(), add, [this] { ShowMatchingTitles(); });
}

// Filters the titles by the typed word. The word is stored, so the filter stays even after a restart.
void TitleListSceneController::OnTitleSearchButton() {
    Tacet::TcPermanentData::SetData(PrefsDataKey::TITLE_SEARCH_WORD, name->Text());
    SearchTitle();
}

void TitleListSceneController::SearchTitle() {
    // Uses the stored word and not the field. Text that was typed but not submitted has no effect
    // when a tag is tapped.
    const std::string word = Tacet::TcPermanentData::GetData(PrefsDataKey::TITLE_SEARCH_WORD);
    // Collected once for each search, so that the filter needs only a lookup for each title
    // instead of a pass through the characters.
    const auto byCharas = word.empty() ? boost::unordered_flat_set<int>() : TitlesOfCharas(word);
    // The word and the set are copied, because the filter is kept after this method ends. The
    // chosen tags are read through `this` at each call, so they are the current ones. For the word
    // "ab" and the tag 3, a title needs both: "ab" in its own name or a character's, and the tag.
    matchesFilter_ = [=, this](const MTitleDto& title) {
        const bool isNamed = word.empty() || Contains(title.name, word) || byCharas.contains(title.titleId);
        return isNamed && (selectedTagList_.empty() || HasTag(title.titleId, selectedTagList_));
    };
    ShowMatchingTitles();
    grid->Host().Nearest<ScrollView>()->ResetPosition();
}

void TitleListSceneController::ShowMatchingTitles() {
    // Hidden cells are tested too, so they appear again when the filter allows them. Children
    // without a TitleCell stay as they are.
    for (const Object* child : grid->Host().Children())
        if (auto* cell = child->Get<TitleCell>()) cell->Host().SetShown(matchesFilter_(cell->Title()));
    grid->Reposition();
}

void TitleListSceneController::OnTagListShowButton() {
    const bool isOpen = !tagPanel->IsShown();
    tagPanel->SetShown(isOpen);
    // Must happen before PlaceList, which measures the height of the buttons. Later openings keep
    // the same buttons.
    if (isOpen && tagButtons_.empty()) CreateTags();
    showButton->Child("Arrow")->SetRotation({0, 0, isOpen ? 90 : -90});
    PlaceList();
}

void TitleListSceneController::CreateTags() {
    auto& buttons = *tagPanel->First<Flow>();
    const auto* shape = tagPanel->First<Template>();
    for (const auto& tag : MasterDao::MTagDao()->GetDtoList()) {
        Object& button = *shape->Make(&buttons.Host());
        button.Get<LabelButton>()->SetText(GetTrimTagName(tag->Name()));
        button.Get<Button>()->tap.Add(this, [this, id = tag->tagId] { OnTapTag(id); });
        tagButtons_.emplace_back(tag->tagId, &button);
    }
    buttons.Reposition();
}

float TitleListSceneController::FitTagPanel() const {
    // Rows with a height of 200 are shown whole, in a region of 200 + 24 = 224. At 300 they exceed
    // 272, so 242 is used, the region is 266, and the rest is reached by scrolling. The returned
    // height excludes the space around the tags.
    const float all = tagPanel->First<Flow>()->Height(), height = all > kFiveRows ? kScrolledRows : all;
    auto& rows = *tagPanel->First<ScrollView>();
    const float region = height + 2 * kAroundTags;
    rows.Get<Panel>()->SetClip({rows.Get<Panel>()->ClipSize().x, region}, {0, -region / 2});
    rows.ResetPosition();
    return height;
}

// Moves the list below the form, which is taller while its tags are open.
void TitleListSceneController::PlaceList() {
    // With a closed height of 100 and tags of 200, this is 200 + 88 = 288. The background becomes
    // 388 high, and the clear button is placed at -100 - 288 + 44 = -344, the middle of the 88
    // units below the tags.
    const float tags = tagPanel->IsShown() ? FitTagPanel() + kTagMargin : 0;
    background->SetHeight(closedHeight_ + tags);
    Object& clear = *tagPanel->Child("TagClearButton");
    clear.SetPosition(clear.Position().x, -closedHeight_ - tags + kTagMargin / 2);
    grid->Host().Nearest<ScrollView>()->MoveWithMargins({closedHeight_ + tags, kTagMargin / 2});
}

void TitleListSceneController::OnTapTag(int tagId) {
    // A second tap removes the tag: `erase` returns 0 only if it wasn't chosen, and then it is
    // added. So no tag is in the list twice.
    if (std::erase(selectedTagList_, tagId) == 0) selectedTagList_.push_back(tagId);
    ShowChosenTags();
    SearchTitle();
}

void TitleListSceneController::OnTagClearButton() {
    selectedTagList_.clear();
    ShowChosenTags();
    SearchTitle();
}

void TitleListSceneController::ShowChosenTags() const {
    // Goes through all buttons, so that tags which are no longer chosen lose their mark.
    for (const auto& [id, button] : tagButtons_)
        button->Get<LabelButton>()->SetChosen(std::ranges::count(selectedTagList_, id) > 0);
}

static const auto type = ComponentType<TitleListSceneController>("TitleListSceneController")
                             .Field("grid", &TitleListSceneController::grid)
                             .Field("name", &TitleListSceneController::name)
                             .Field("tags", &TitleListSceneController::tagPanel)
                             .Field("show", &TitleListSceneController::showButton)
                             .Field("ground", &TitleListSceneController::background)
                             .Method("OnTitleSearchButton", &TitleListSceneController::OnTitleSearchButton)
                             .Method("OnTagListShowButton", &TitleListSceneController::OnTagListShowButton)
                             .Method("OnTagClearButton", &TitleListSceneController::OnTagClearButton);
