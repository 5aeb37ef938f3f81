// Sets texts and colours of a layout's objects, and shows or hides them:
//
//     SetText(row, "Buttons/ReadButton/Label", Message::Read);
#pragma once

#include "platform/ui/label.h"

inline void SetText(const Object& parent, std::string_view path, std::string text) {
    parent.Child(path)->Get<Label>()->SetText(std::move(text));
}

inline void SetShown(const Object& parent, std::string_view path, bool shown) {
    parent.Child(path)->SetShown(shown);
}

// Colours texts and transparent buttons so that they suit their background, such as a title's colour.
inline void SetForegroundColor(const Object& parent, std::initializer_list<const char*> parts,
                               const Color& color) {
    for (const char* part : parts)
        for (Widget* widget : parent.Child(part)->All<Widget>(SearchScope::All)) widget->SetColor(color);
}

// Shows a text with the object around it, or hides both if the text is empty.
inline void SetTextOrHide(const Object& parent, std::string_view path, const std::string& text) {
    const Object& note = *parent.Child(path);
    SetText(note, "Label", text);
    SetShown(parent, path, !text.empty());
}
