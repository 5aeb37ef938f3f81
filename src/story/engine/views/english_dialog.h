// The text box of English stories, which breaks lines between words.
#pragma once

#include "story/engine/views/text_dialog.h"

namespace ScriptEngine {

class NEnglishDialog final : public NTextDialog {
public:
    std::vector<Ref<Label>> _DialogLine;  // the lines of the text, from top to bottom
    Ref<Label> _WidthCheckLable;          // invisible; measures the width of lines
    Ref<Object> _LineRoot;                // the parent of all lines

private:
    Config::Language Language() const override { return Config::Language::ENGLISH; }
    // Splits the text into letters. Each also contains the colour tags before it.
    std::vector<std::string> LettersOf(const std::string& message) const override;
    void Initialize() override;
    void Clear() override;
    void SetCharacters(float count) override;    // shows the first `count` letters of the text
    void EnableBigText(FontSize size) override;  // changes the size of the letters
    Task<> VibratingDialog() override;           // shakes the lines

    void BreakLines();                                      // distributes the words over the lines
    float WidthOf(std::size_t from, std::size_t to) const;  // width of these letters before scaling

    std::vector<std::size_t> lineStarts_;  // index of each line's first letter
    Vec3 positionLineRootOrigin_{0};       // position of _LineRoot in the layout
};

}  // namespace ScriptEngine
