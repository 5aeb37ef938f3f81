// The text box of visual novels.
#pragma once

#include "story/engine/views/text_dialog.h"

class TextDialog : public ScriptEngine::NTextDialog, public SceneSingleton<TextDialog> {
public:
    using SceneSingleton<TextDialog>::Singleton;

protected:
    TextLayout LayoutOf(FontSize size) const override;    // size of the letters, and how many fit into a line
    float LastLetterAlpha() const override { return 1; }  // the letter that was typed last is opaque
    // Whether the text is big or shakes.
    Emphasis EmphasisOf(const ScriptEngine::ArticleText& text) const override;
};
