// Lets the reader choose an icon for their profile. One tab has the icons that they own, the other has those
// that they can get. A filter shows only the icons of some titles.
#pragma once

#include "platform/ui/ui.h"
#include "review/data/profile_image_dao.h"
#include "shell/widgets/filters/label_button_list.h"

class IconChoice : public Component {
public:
    Event<int> chosen;  // fired with the icon's ID when the reader has chosen one
    Event<> closed;

    void Open(int imageId);  // `imageId`: the current icon

    void OnTapAcquiredTab() { ChangeTab(true); }
    void OnTapUnacquiredTab() { ChangeTab(false); }
    void OnTapPullDown();   // opens the filter
    void OnDecideButton();  // applies the filter
    void OnTapSetImage();   // chooses the highlighted icon for the profile
    void OnCloseIconList();

    Ref<LabelButtonList> titles;  // the filter's buttons

private:
    Task<> Load();
    void ChangeTab(bool isAcquired);
    void ShowFilter(bool isOpen);
    void SetIcon();  // lists the current tab's icons; doesn't choose one
    template <class T>
    void Fill(const std::vector<T>& icons);
    void Show(Object& cell, const AcquiedListDto& icon);
    void Show(Object& cell, const UnAcquiedListDto& icon);
    void Highlight(const Object& cell);

    ProfileImages images_;
    int highlightedIconId_ = 0;  // only icons that the reader owns
    bool isOwnTabOpen_ = true;
    std::set<int> titleIds_;  // titles whose icons are shown; empty: all
};
