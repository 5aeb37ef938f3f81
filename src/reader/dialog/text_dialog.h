// The text box of visual novels.
#pragma once

#include "story/engine/views/text_dialog.h"

// The base class has a Singleton of its own. The using declaration picks this class's one; without
// it, TextDialog::Singleton would be ambiguous.
class TextDialog : public ScriptEngine::NTextDialog, public SceneSingleton<TextDialog> {
public:
    using SceneSingleton<TextDialog>::Singleton;

protected:
    TextLayout LayoutOf(FontSize size) const override;
    float LastLetterAlpha() const override { return 1; }
    Emphasis EmphasisOf(const ScriptEngine::ArticleText& text) const override;
};
