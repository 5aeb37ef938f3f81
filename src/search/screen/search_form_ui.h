// The form of the search: a field for words, tags, the order, and tabs for titles, stories and characters. It
// covers the top of the results. When these are scrolled, the tags are hidden, and the rest stays.
#pragma once

#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/pull_down.h"
#include "search/screen/search_top_scene_controller.h"
#include "search/screen/tag_list_container.h"

namespace SearchTop {

class SearchFormUI : public Component, public SceneSingleton<SearchFormUI> {
public:
    using Category = SearchResultDto::Category;

    void SearchTitleTagId(int tagId);  // searches for titles with this tag and the words in the field

    void OnTitleTabSelected() { SelectCategory(Category::title); }
    void OnStoryTabSelected() { SelectCategory(Category::gstory); }
    void OnCharaTabSelected() { SelectCategory(Category::chara); }
    void Button_Search() { SubmitSearch(); }  // the search button was tapped
    void OnInputValueChanged();               // searches again if the field was cleared

    Ref<InputField> input;
    Ref<PullDown> order;  // the pull-down menu for the order of the results
    Ref<ScrollView> tagPanel, results;
    Ref<Object> rowBelowTags;  // contains the tabs of the categories, and `order`
    Ref<Widget> background;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void ShowTags();                                   // creates the buttons for the tags
    void FitTags();                                    // fits the tag panel's height to the tags
    void OnTagSelected(const SearchTagDto::Tag& tag);  // chooses the tag or removes it, then searches
    void OnSearchComplete(const SearchResultDto::Send& search);  // shows the search's tags and words
    void SelectCategory(Category category);                      // searches for this type of result
    void ShowCategory() const;                                   // highlights the category's tab
    void SubmitSearch();       // searches for the chosen tags and the field's words
    void HideTags(float way);  // hides the tags as far as the results have scrolled, `way` units
    TagListContainer& TagList() const { return *tagPanel->Host().First<TagListContainer>(); }

    Category currentCategory_ = Category::gstory;
    TagListContainer::Tags tagStack_;  // the chosen tags, in the order in which they were chosen
    std::string lastSearchText_;       // the field's text at the last search
    bool autoInput_ = false;           // true while the form itself changes the field, which starts no search
    // Heights in units: of the tag panel, of its hidden part, and of the visible results.
    float tagsHeight_ = 0, hiddenTagsHeight_ = -1, listHeight_ = 0;
};

}  // namespace SearchTop
