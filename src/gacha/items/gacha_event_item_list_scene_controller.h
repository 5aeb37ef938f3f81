// The items of an event, those of the reader and the others, and the way to the picture behind them.
#pragma once

#include "gacha/items/completion.h"
#include "platform/ui/lists/arrangement.h"

class GachaEventItemListSceneController : public Component {
public:
    void OnCompIllustButton();
    void OnItemListButton();
    void OnOddsButton();
    void OnEventTopButton();
    void OnReturnRoomButton();

    Ref<Table> table;
    Ref<Object> bar;
    Ref<GachaCompletion> completion;

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask();
    void CreateItems(const std::vector<GachaItemDto>& items);
    void FillCell(Object& cell, const GachaItemDto& item);
    void OnClickItemIcon(Object& cell, const GachaItemDto& item);
    Task<> ShowCompletion();

    int gachaSeriesId_ = 0;
    bool isChanging_ = false;  // to the picture, or back
};
