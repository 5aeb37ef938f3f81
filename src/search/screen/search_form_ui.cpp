/*
 * Collects chosen tags, typed words, order and category into one search, and adapts the form to
 * the outcome. Choosing any of them ends in SubmitSearch, which hands everything to
 * SearchTopSceneController. Its OnSearchComplete event comes back here and divides the words
 * between tagStack_ and the input field. The form also lies above the results and gives way to
 * them: FitTags decides how much room the tags get, and OnUpdate lets HideTags shrink it as the
 * results scroll.
 */
#include "search/screen/search_form_ui.h"

#include <boost/algorithm/string/join.hpp>

#include "platform/scene/component_types.h"
#include "shell/widgets/tab_look.h"

namespace SearchTop {
namespace {

// Sizes in layout units.
constexpr float kTagsTop = 52;  // distance from the form's upper edge to the tags
// If there are more than three rows of tags, or more than one on a low screen, the tags get their own
// scrolling area.
constexpr float kThreeRows = 178, kScrolledRows = 148, kOneRow = 60, kScrolledRow = 90;
constexpr float kLowList = 600;
constexpr float kGap = 24, kRowBelow = 64, kMarginBelow = 24;

}  // namespace

void SearchFormUI::OnCreate() {
    std::vector<std::string> orders;
    for (const auto& row : SearchResultDao::_SortOrderPair) orders.emplace_back(row.title);
    order->SetItems(orders);
    SetShown(order->Host(), "Arrow", false);  // the texts contain arrows
    // Selected before the handler is added, so filling the menu starts no search.
    order->Select(orders.front());
    order->changed.Add(this, [this] { SubmitSearch(); });
    TagList().tapped.Add(this, [this](const auto& tag) { OnTagSelected(tag); });
    auto& searches = *SearchTopSceneController::Singleton();
    searches.OnTagsLoaded.Add(this, [this] { ShowTags(); });
    searches.OnSearchComplete.Add(this, [this](const auto& search) { OnSearchComplete(search); });
    ShowCategory();
    // The tags may have been loaded before this form began to listen for OnTagsLoaded.
    ShowTags();
}

void SearchFormUI::ShowTags() {
    TagList().LineUp(SearchTagDao::Tags());
    TagList().ShowChosen(tagStack_);
    FitTags();
}

// On a high screen, tags of 200 units need 200 + 24 = 224. That is more than 178, so they get 148
// and scroll by themselves. Tags of 60 need 84, keep that height, and don't scroll. Without tags
// the height is 0, with no gap either.
void SearchFormUI::FitTags() {
    listHeight_ = results->Get<Panel>()->ClipSize().y;
    const bool isLow = listHeight_ < kLowList;
    const float height = TagList().Height() > 0 ? TagList().Height() + kGap : 0;
    tagsHeight_ = height;
    if (height > (isLow ? kOneRow : kThreeRows)) tagsHeight_ = isLow ? kScrolledRow : kScrolledRows;
    tagPanel->SetEnabled(height > tagsHeight_);  // if disabled, a drag on the tags scrolls the results
    // Shows the tags in full, because that also sets the results' margins for the new height.
    // OnUpdate then hides what the scroll offset asks for.
    HideTags(0);
}

void SearchFormUI::OnUpdate() {
    if (results->Get<Panel>()->ClipSize().y != listHeight_) FitTags();  // the window's size has changed
    // The tags give way by as much as the results have scrolled, until none are left. Pulling the
    // results beyond their start gives a negative offset, which counts as 0.
    const float way = std::clamp(results->Offset(), 0.0f, tagsHeight_);
    if (way != hiddenTagsHeight_) HideTags(way);
}

// `way` is the height to hide, from 0 to tagsHeight_. With tags of 148, the results begin 52 + 148
// + 64 = 264 below the edge. At a way of 50 the tags keep 98 and the background shrinks to 214,
// but the margin stays at 264: changing it during a scroll would move the results a second time.
void SearchFormUI::HideTags(float way) {
    if (hiddenTagsHeight_ < 0 || way == 0)
        results->SetMargins({kTagsTop + tagsHeight_ + kRowBelow, kMarginBelow});
    hiddenTagsHeight_ = way;
    const float height = tagsHeight_ - way;
    tagPanel->Host().SetShown(height > 0);
    auto& region = *tagPanel->Get<Panel>();
    // The clip's centre moves with its height, so the upper edge stays in place and the tags
    // disappear from below.
    region.SetClip({region.ClipSize().x, height}, {0, -height / 2});
    rowBelowTags->SetPosition(0, -kTagsTop - height);
    background->SetHeight(kTagsTop + height + kRowBelow);
}

void SearchFormUI::OnTagSelected(const SearchTagDto::Tag& tag) {
    // A tap toggles the tag: if nothing was erased, it wasn't chosen yet.
    if (std::erase(tagStack_, tag) == 0) tagStack_.push_back(tag);
    TagList().ShowChosen(tagStack_);
    SubmitSearch();
}

// Typing doesn't start a search. Clearing the field does, with the chosen tags.
void SearchFormUI::OnInputValueChanged() {
    // autoInput_ is set while OnSearchComplete writes the field. If all words have become tags,
    // that text is empty, and without the flag it would start another search.
    if (input->Text().empty() && !autoInput_) SubmitSearch();
}

void SearchFormUI::SubmitSearch() {
    // Remembered so that OnSearchComplete can tell whether the reader has typed since.
    lastSearchText_ = input->Text();
    std::vector<std::string> words;
    for (const SearchTagDto::Tag& tag : tagStack_) words.push_back(tag.name);
    words.push_back(lastSearchText_);
    const auto& rows = SearchResultDao::_SortOrderPair;
    // Always finds a row, as long as the menu's items are exactly these titles. OnCreate fills it
    // from the same table.
    const auto* chosen =
        std::ranges::find(rows, order->SelectedText(), &SearchResultDao::SortOrderPair::title);
    SearchTopSceneController::Singleton()->Search(boost::join(words, " "), *chosen, currentCategory_);
}

// After a search, selects the tags that are among its words. The other words stay in the field.
void SearchFormUI::OnSearchComplete(const SearchResultDto::Send& search) {
    tagStack_.clear();
    std::vector<std::string> words;
    for (const std::string& word : search.tags) {
        const auto& known = SearchTagDao::Tags();
        const auto tag = std::ranges::find(known, word, &SearchTagDto::Tag::name);
        if (tag == known.end())
            words.push_back(word);
        else
            tagStack_.push_back(*tag);
    }
    words.insert(words.end(), search.free_words.begin(), search.free_words.end());
    TagList().ShowChosen(tagStack_);
    // The chosen tags are updated even then; only the field keeps what the reader has typed.
    if (input->Text() != lastSearchText_) return;  // the reader is already typing the next search
    autoInput_ = true;
    input->SetText(boost::join(words, " "));
    autoInput_ = false;
}

void SearchFormUI::SelectCategory(Category category) {
    // Tapping the current tab doesn't repeat the search.
    if (category == currentCategory_) return;
    currentCategory_ = category;
    ShowCategory();
    SubmitSearch();
}

void SearchFormUI::ShowCategory() const {
    SetTabActive(*rowBelowTags->Child("TitleTab"), currentCategory_ == Category::title);
    SetTabActive(*rowBelowTags->Child("StoryTab"), currentCategory_ == Category::gstory);
    SetTabActive(*rowBelowTags->Child("CharaTab"), currentCategory_ == Category::chara);
}

// Sets category and tag before the one search at the end; SelectCategory would start a search with
// the old tags. Text in the field remains part of the search. An ID that no loaded tag has leaves
// no tag chosen.
void SearchFormUI::SearchTitleTagId(int tagId) {
    currentCategory_ = Category::title;
    ShowCategory();
    tagStack_.clear();
    std::ranges::copy_if(SearchTagDao::Tags(), std::back_inserter(tagStack_),
                         [tagId](const auto& tag) { return tag.m_search_tag_id == tagId; });
    TagList().ShowChosen(tagStack_);
    SubmitSearch();
}

static const auto type = ComponentType<SearchFormUI>("SearchTop.SearchFormUI")
                             .Field("input", &SearchFormUI::input)
                             .Field("order", &SearchFormUI::order)
                             .Field("tags", &SearchFormUI::tagPanel)
                             .Field("results", &SearchFormUI::results)
                             .Field("below", &SearchFormUI::rowBelowTags)
                             .Field("ground", &SearchFormUI::background)
                             .Method("OnTitleTabSelected", &SearchFormUI::OnTitleTabSelected)
                             .Method("OnStoryTabSelected", &SearchFormUI::OnStoryTabSelected)
                             .Method("OnCharaTabSelected", &SearchFormUI::OnCharaTabSelected)
                             .Method("Button_Search", &SearchFormUI::Button_Search)
                             .Method("OnInputValueChanged", &SearchFormUI::OnInputValueChanged);

}  // namespace SearchTop
