// Lets the reader choose an icon for their profile. One tab has the icons that they own, the other has those
// that they can get. A filter shows only the icons of some titles.
#pragma once

#include "platform/ui/ui.h"
#include "review/data/profile_image_dao.h"
#include "shell/widgets/filters/label_button_list.h"

class IconChoice : public Component {
public:
    Event<int> chosen;  // fired with the icon's ID when the reader has chosen one
    Event<> closed;     // fired when the list of icons has closed

    void Open(int imageId);  // `imageId`: the current icon

    void OnTapAcquiredTab() { ChangeTab(true); }
    void OnTapUnacquiredTab() { ChangeTab(false); }
    void OnTapPullDown();    // opens the filter
    void OnDecideButton();   // applies the filter
    void OnTapSetImage();    // chooses the highlighted icon for the profile
    void OnCloseIconList();  // closes the list of icons

    Ref<LabelButtonList> titles;  // the filter's buttons, one for each series of stories; set by the layout

private:
    Task<> Load();                    // loads and lists the icons
    void ChangeTab(bool isAcquired);  // `isAcquired`: the tab with icons that the reader has
    void ShowFilter(bool isOpen);
    void SetIcon();  // lists the current tab's icons; doesn't choose one
    template <class T>
    void Fill(const std::vector<T>& icons);
    void Show(Object& cell, const AcquiedListDto& icon);    // shows an icon that the reader has
    void Show(Object& cell, const UnAcquiedListDto& icon);  // shows an icon that the reader can get
    void Highlight(const Object& cell);                     // highlights only this icon

    ProfileImages images_;
    int imageId_ = 0;           // ID of the reader's own icon that was highlighted last
    bool isOwnTabOpen_ = true;  // true: lists the reader's own icons; false: icons that they can get
    std::set<int> titleIds_;    // titles whose icons are shown; empty: all
};
