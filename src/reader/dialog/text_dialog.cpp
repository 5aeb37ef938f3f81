/*
 * Adapts the engine's text box to this reader: it sets the letter sizes and derives the emphasis
 * of a text from its motion.
 */
#include "reader/dialog/text_dialog.h"

#include "platform/scene/component_types.h"
#include "story/model/units/acts.h"

TextDialog::TextLayout TextDialog::LayoutOf(FontSize size) const {
    TextLayout layout = NTextDialog::LayoutOf(size);
    // Every size other than BIG gets 42.
    layout.fontSize = size == FontSize::BIG ? 56 : 42;
    return layout;
}

// If a text has several motions, only the first is used.
TextDialog::Emphasis TextDialog::EmphasisOf(const ScriptEngine::ArticleText& text) const {
    const auto act = text.Search<ScriptEngine::ActTextMotion>();
    // A text without a motion gets the default emphasis.
    if (!act) return {};
    // A motion has one effect, so a text is either big or shaking, not both.
    return {.size = act->Effect == ScriptEngine::TextEffectType::BIG ? FontSize::BIG : FontSize::NORMAL,
            .shakes = act->Effect == ScriptEngine::TextEffectType::VIBRATION};
}

static const auto type = ComponentType<TextDialog>("TextDialog").BasedOn<ScriptEngine::NTextDialog>();
