// The screen that lists running and past gacha events.
#pragma once

#include "gacha/list/event_filter.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"

class GachaEventListSceneController : public Component {
public:
    using TAB = GachaEventListDao::TAB;

    void OnActiveTab() { StartOnce(ChangeTab(TAB::ACTIVE)); }
    void OnBackNumberTab() { StartOnce(ChangeTab(TAB::BACK_NUMBER)); }
    void OnTapConditionButton();  // opens or closes the filter
    void OnBackButton();          // returns to the reader's room

    Ref<Object> form;  // contains the tabs and the filter
    Ref<Table> events;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask();
    Task<> ShowTutorial();
    Task<> ChangeTab(TAB tab);
    void ShowConditions(bool shown);
    void SetConditionMenu();
    void Filter();
    void FillCell(Object& cell, const GachaEventListDto& event);
    static void ShowBadges(const Object& cell, const GachaEventListDto& event);
    static void ShowRelease(const Object& cell, const GachaEventListDto& event);
    void ShowEventDetail(int mGachaId);

    GachaEventFilter filter_;
    std::map<TAB, GachaEventListDao> lists_;
    std::map<TAB, bool> isLoaded_;
};
