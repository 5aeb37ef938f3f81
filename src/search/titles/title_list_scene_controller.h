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

    void OnTitleSearchButton();
    void OnTagListShowButton();
    void OnTagClearButton();

    Ref<Table> grid;       // contains the titles, and "ComingSoon" as the last row
    Ref<InputField> name;  // the field for names of titles and characters
    Ref<Object> tagPanel;
    Ref<Object> showButton;  // opens and closes the tag panel
    Ref<Widget> background;  // background of the form over the list

protected:
    void OnCreate() override;

private:
    void SetTitleList();
    void CreateTags();
    float FitTagPanel() const;  // returns the tags' height in units
    void PlaceList();
    void OnTapTag(int tagId);
    void ShowChosenTags() const;
    void SearchTitle();
    void ShowMatchingTitles();

    std::vector<int> selectedTagList_;
    std::function<bool(const MTitleDto&)> matchesFilter_ = [](const MTitleDto&) { return true; };
    std::vector<std::pair<int, Ref<Object>>> tagButtons_;
    float closedHeight_ = 0;
};
