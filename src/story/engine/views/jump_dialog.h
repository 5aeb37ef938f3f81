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

    void OnPressYes();  // skips to the next choice or the end
    void OnPressNo() { Hide(); }
    void OnPressClose() { Hide(); }

    // Set by the layout.
    Ref<Object> PanelObject;  // the whole dialog
    Ref<Label> LabelNotice;   // shows EXIST_CHOICE or NO_CHOICE

protected:
    void OnCreate() override;

private:
    bool areFilled_ = false;  // whether the reader has made ("filled") all choices
};

}  // namespace ScriptEngine
