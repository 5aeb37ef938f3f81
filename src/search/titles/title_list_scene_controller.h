// All titles, one below the other. A name and tags narrow the list: one chosen tag is enough for a title.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"

struct MTitleDto;

class TitleListSceneController : public Component, public SceneSingleton<TitleListSceneController> {
public:
    static constexpr int TAG_MAX_CHARA_CNT = 25;  // of a tag's name; the rest isn't shown

    void OnTitleSearchButton();
    void OnTagListShowButton();
    void OnTagClearButton();

    Ref<Table> grid;  // ends with "ComingSoon"
    Ref<InputField> name;
    Ref<Object> tagPanel;    // with the tags and the button that clears them
    Ref<Object> showButton;  // of the tag panel
    Ref<Widget> ground;      // of the form over the list

protected:
    void OnCreate() override;

private:
    void SetTitleList();
    void CreateTags();
    float ShowTagRows() const;  // answers the height that they take
    void PlaceList();
    void OnTapTag(int tagId);
    void ShowChosenTags() const;
    void SearchTitle();
    void ShowWanted();

    std::vector<int> selectedTagList_;
    std::function<bool(const MTitleDto&)> isWanted_ = [](const MTitleDto&) { return true; };
    std::vector<std::pair<int, Ref<Object>>> tagButtons_;
    float closedHeight_ = 0;  // of the form
};
