// Fills what a layout has prepared: SetText(row, "Buttons/ReadButton/Label", Message::Read).
#pragma once

#include "platform/ui/label.h"

inline void SetText(const Object& parent, std::string_view path, std::string text) {
    parent.Child(path)->Get<Label>()->SetText(std::move(text));
}

inline void SetShown(const Object& parent, std::string_view path, bool shown) {
    parent.Child(path)->SetShown(shown);
}

// Texts, and buttons of glass, in the colour that goes with what they stand on, such as a title's.
inline void SetForegroundColor(const Object& parent, std::initializer_list<const char*> parts,
                               const Color& ink) {
    for (const char* part : parts)
        for (Widget* widget : parent.Child(part)->All<Widget>(Scope::All)) widget->SetColor(ink);
}

// Something with a label in it, which is there only when it has something to say.
inline void ShowNote(const Object& parent, std::string_view path, const std::string& text) {
    const Object& note = *parent.Child(path);
    SetText(note, "Label", text);
    SetShown(parent, path, !text.empty());
}
