// The text box of English stories, which breaks lines between words.
#pragma once

#include "story/engine/views/text_dialog.h"

namespace ScriptEngine {

class NEnglishDialog final : public NTextDialog {
public:
    std::vector<Ref<Label>> _DialogLine;  // the lines of the text, from top to bottom
    Ref<Label> _WidthCheckLable;          // invisible; measures the width of lines
    Ref<Object> _LineRoot;

private:
    Config::Language Language() const override { return Config::Language::ENGLISH; }
    // Each letter also contains the colour tags before it.
    std::vector<std::string> LettersOf(const std::string& message) const override;
    void Initialize() override;
    void Clear() override;
    void SetCharacters(float count) override;
    void EnableBigText(FontSize size) override;
    Task<> VibratingDialog() override;

    void BreakLines();
    float WidthOf(std::size_t from, std::size_t to) const;  // before scaling

    std::vector<std::size_t> lineStarts_;
    Vec3 positionLineRootOrigin_{0};
};

}  // namespace ScriptEngine
