// The list of all titles. The reader can filter it by the names of titles and characters, and by tags. A
// title needs only one of the chosen tags.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"

struct MTitleDto;

class TitleListSceneController : public Component, public SceneSingleton<TitleListSceneController> {
public:
    // Maximum length of a tag's name, in letters. The rest isn't shown.
    static constexpr int TAG_MAX_CHARA_CNT = 25;

    void OnTitleSearchButton();  // filters the titles by the typed name
    void OnTagListShowButton();  // opens or closes the tag panel
    void OnTagClearButton();     // removes all tags from the filter

    Ref<Table> grid;         // contains the titles, and "ComingSoon" as the last row
    Ref<InputField> name;    // the field for names of titles and characters
    Ref<Object> tagPanel;    // contains the tags and the button that clears them
    Ref<Object> showButton;  // opens and closes the tag panel
    Ref<Widget> background;  // background of the form over the list

protected:
    void OnCreate() override;

private:
    void SetTitleList();          // creates a cell for each title
    void CreateTags();            // creates a button for each tag
    float ShowTagRows() const;    // fits the panel to the tags; returns their height in units
    void PlaceList();             // fits the list to the form above it
    void OnTapTag(int tagId);     // adds the tag to the filter or removes it
    void ShowChosenTags() const;  // highlights the chosen tags
    void SearchTitle();           // filters the titles by the typed name and the chosen tags
    void ShowMatchingTitles();    // hides the titles that the filter excludes

    std::vector<int> selectedTagList_;  // ids of the chosen tags
    // Whether the current filter shows the title.
    std::function<bool(const MTitleDto&)> matchesFilter_ = [](const MTitleDto&) { return true; };
    std::vector<std::pair<int, Ref<Object>>> tagButtons_;  // tag id and button
    float closedHeight_ = 0;                               // the form's height without tags
};
