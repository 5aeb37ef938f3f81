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
    void Button_Search() { SubmitSearch(); }
    void OnInputValueChanged();

    Ref<InputField> input;
    Ref<PullDown> order;
    Ref<ScrollView> tagPanel, results;
    Ref<Object> rowBelowTags;  // contains the tabs of the categories, and `order`
    Ref<Widget> background;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void ShowTags();
    void FitTags();
    void OnTagSelected(const SearchTagDto::Tag& tag);
    void OnSearchComplete(const SearchResultDto::Send& search);
    void SelectCategory(Category category);
    void ShowCategory() const;
    void SubmitSearch();
    void HideTags(float way);
    TagListContainer& TagList() const { return *tagPanel->Host().First<TagListContainer>(); }

    Category currentCategory_ = Category::gstory;
    TagListContainer::Tags tagStack_;  // the chosen tags
    std::string lastSearchText_;
    bool autoInput_ = false;  // true while the form itself changes the field, which starts no search
    float tagsHeight_ = 0, hiddenTagsHeight_ = -1, listHeight_ = 0;
};

}  // namespace SearchTop
