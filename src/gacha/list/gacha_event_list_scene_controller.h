// All events: those that run, and those that are over.
#pragma once

#include "gacha/list/event_filter.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"

class GachaEventListSceneController : public Component {
public:
    using TAB = GachaEventListDao::TAB;

    void OnActiveTab() { StartOnce(ChangeTab(TAB::ACTIVE)); }
    void OnBackNumberTab() { StartOnce(ChangeTab(TAB::BACK_NUMBER)); }
    void OnTapConditionButton();
    void OnBackButton();

    Ref<Object> form;  // the tabs, and the conditions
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
    std::map<TAB, GachaEventListDao> lists_;  // that this visit has loaded
    std::map<TAB, bool> isKnown_;             // false: the server is asked again
};
