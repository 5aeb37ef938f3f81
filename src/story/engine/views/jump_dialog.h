// Asks whether to skip the story up to the next choice or, if all choices have been made, to its end.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/label.h"

namespace ScriptEngine {

class NJumpDialog : public Component, public SceneSingleton<NJumpDialog> {
public:
    // The notice if a choice must still be made.
    static constexpr char EXIST_CHOICE[] = "選択肢までストーリーを\nスキップします";
    // The notice if all choices have been made.
    static constexpr char NO_CHOICE[] = "ストーリーをスキップします";

    void Show(bool areFilled);  // `areFilled`: all choices have been made
    void Hide();

    void OnPressYes();
    void OnPressNo() { Hide(); }
    void OnPressClose() { Hide(); }

    Ref<Object> PanelObject;
    Ref<Label> LabelNotice;

protected:
    void OnCreate() override;

private:
    bool areFilled_ = false;
};

}  // namespace ScriptEngine
