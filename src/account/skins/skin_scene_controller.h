// The reader dresses the header and the footer.
#pragma once

#include "account/skins/skin_dao.h"
#include "platform/ui/lists/arrangement.h"

class SkinSceneController : public Component {
public:
    Ref<Table> skins;  // set by the layout

protected:
    void OnCreate() override;
    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask();
    void CreateSkinButton(const SkinDto& skin);
    void OnTapApplyButton(int skinId, const std::string& color);
    void ShowChosen() const;
};
