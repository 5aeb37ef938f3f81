/*
 * Fills the named children of a panel, which must exist because they are dereferenced at once.
 * FillStoryCard sets the texts first and goes on with colours and picture only for a listed story.
 * ColorButton derives the pressed colour from the normal one, and ColorReadButton calls it with
 * the title's colours.
 */
#include "storyflow/panels/story_card.h"

#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

namespace {
constexpr float kGap = 10;        // units between the name and the message
constexpr float kPressed = 0.2f;  // how much darker a pressed button is: 0 to 1

void SetTexts(const Object& card, const std::string& name, const std::string& message) {
    SetText(card, "TitleLabel", name);
    const std::size_t begin = message.find_first_not_of(" \n");  // skips spaces meant for another layout
    // A message of only spaces and newlines gives npos, and substr(npos) would throw.
    SetText(card, "MessageLabel", begin == message.npos ? "" : message.substr(begin));
    // The message is below the name, which may have several lines.
    const Object& title = *card.Child("TitleLabel");
    Object& text = *card.Child("MessageLabel");
    // A smaller y is lower: a name at y 100 with a text height of 30 puts the message at 100 - 30
    // - 10 = 60.
    text.SetPosition(text.Position().x, title.Position().y - title.Get<Label>()->TextSize().y - kGap);
}
}  // namespace

void FillStoryCard(const Object& panel, const ListedStory& story, const std::string& message,
                   const std::string& name) {
    const Object& card = *panel.Child("Card");
    SetTexts(card, name.empty() && story ? story.story->name : name, message);
    // No picture will come without a story, so the loading sign is hidden here.
    if (!story) return SetShown(card, "Loading", false);
    card.Child("TitleBackground")->Get<Widget>()->SetColor(story.title->bgColor1);
    SetForegroundColor(card, {"HeaderLabel", "TitleLabel", "MessageLabel"}, story.title->textColor1);
    FadeInPicture(*card.Child("StoryImage"), story.story->ImgUrl(), card.Child("Loading"));
}

void ColorReadButton(const Object& panel, const ListedStory& story) {
    if (story) ColorButton(*panel.Child("ReadButton"), story.title->bgColor4, story.title->textColor2);
}

void ColorButton(const Object& button, const Color& face, const Color& text) {
    button.Get<Button>()->SetColor(ButtonState::Normal, face);
    button.Get<Button>()->SetColor(ButtonState::Pressed, Mix(face, kBlack, kPressed));
    button.Child("Label")->Get<Label>()->SetColor(text);
}
