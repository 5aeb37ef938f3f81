// The screen that lists running and past gacha events, in which readers pay hearts for random items.
#pragma once

#include "gacha/list/event_filter.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"

class GachaEventListSceneController : public Component {
public:
    using TAB = GachaEventListDao::TAB;

    void OnActiveTab() { StartOnce(ChangeTab(TAB::ACTIVE)); }
    void OnBackNumberTab() { StartOnce(ChangeTab(TAB::BACK_NUMBER)); }  // shows past events
    void OnTapConditionButton();                                        // opens or closes the filter
    void OnBackButton();                                                // returns to the reader's room

    Ref<Object> form;  // contains the tabs and the filter
    Ref<Table> events;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask();     // loads and shows the events
    Task<> ShowTutorial();  // explains the events to new readers
    Task<> ChangeTab(TAB tab);
    void ShowConditions(bool shown);  // opens or closes the filter
    void SetConditionMenu();          // fills the filter with its checkboxes and titles
    void Filter();                    // lists the events that match the filter
    void FillCell(Object& cell, const GachaEventListDto& event);
    // Shows when the event ends, and badges for a new event and for free plays.
    static void ShowBadges(const Object& cell, const GachaEventListDto& event);
    // Shows whether the reader has opened a past event again, or the price for it.
    static void ShowRelease(const Object& cell, const GachaEventListDto& event);
    void ShowEventDetail(int mGachaId);  // opens the event's main screen

    GachaEventFilter filter_;                 // what the reader has chosen to see
    std::map<TAB, GachaEventListDao> lists_;  // each tab's events, loaded since the screen was opened
    std::map<TAB, bool> isLoaded_;            // false: load the tab again when it is opened
};
