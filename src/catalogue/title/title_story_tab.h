// What the two tabs with the stories of a title have in common: a list that can be filtered and turned round,
// and what taps on its rows do.
#pragma once

#include "platform/ui/ui.h"
#include "shared/story/story_row.h"

class TitleStoryTab : public Component {
public:
    enum class TAB { ALL, NOT_PURCHASE, PURCHASE };  // which stories the list shows

    void OnTapAllStory() { Filter(TAB::ALL); }
    void OnTapNotPurchaseStory() { Filter(TAB::NOT_PURCHASE); }
    void OnTapPurchaseStory() { Filter(TAB::PURCHASE); }
    void OnSortButton();
    void ShowPrices();  // that have changed

protected:
    struct Kind {
        std::string_view tab;  // "MAIN", for the order that is kept
        const char* route;     // to the stories, for the event log
        bool showsTimeSales;
        bool ratesPrologues;
        bool numbersGroups;
    };
    explicit TitleStoryTab(const Kind& kind) : kind_(kind) {}

    void OnCreate() override;
    virtual MGstoryDao::List Stories() const = 0;
    static bool IsListed(const MGstoryDto& story);  // there is a way into it
    virtual bool IsWanted([[maybe_unused]] const MGstoryDto& story) const { return true; }

    void ShowGstory();            // makes the list anew
    void Search(bool isGliding);  // of its rows, shows those that are wanted

private:
    Object& List() const { return *Host().Child("StoryGrid"); }
    Object* Row(int index) const { return List().Child(KeyOf(index)); }
    std::string KeyOf(int index) const;
    std::string SortKey() const;

    void Filter(TAB tab);
    void ShowFilter() const;
    Task<> ShowGstoryTask();
    void CreateStories();
    void Reposition(bool isGliding);
    void CreateStory(int index, int group);
    void FillRow(Object& row, const ListedStory& listed) const;
    void ShowButtons(Object& row, int index);
    RowButtons Describe(const MGstoryDto& story) const;

    void OnTapStory(int index);
    Task<> Follow(StoryAction action, int gstoryId);

    Kind kind_;
    MGstoryDao::List gstoryDtoList_;  // a row's index is its story's place here
    TAB nowSelectTab_ = TAB::ALL;
    bool isSortAscending_ = true;  // in the order of their release
    TaskHandle building_;
};
