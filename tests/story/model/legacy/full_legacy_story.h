// A story in the older format for tests.
#pragma once

#include "story/model/legacy/qstory.h"

namespace ScriptEngine::Legacy {

inline QStory::Text TextOf(int number, std::vector<std::string> lines) {
    QStory::Text text;
    text.No = number;
    text.Lines = std::move(lines);
    return text;
}

// Sets flags, effects, pictures and a voice on top of the number and lines, so that a value lost
// in saving or loading shows up as a difference.
inline QStory::Text FullTextOf(int number, bool isNew) {
    QStory::Text text = TextOf(number, {"[2]花火、まだ間に合う？", "[0]――走ろう、[USER_FIRST_NAME]。"});
    text.IsDeviceVibrating = text.IsCharacterVibrating = text.IsTextVibrating = text.IsFlash = true;
    text.Mode = QStory::Text::ModeType::FullScreen;
    text.Blind = QStory::Text::EffectType::Out;
    text.Scroll = QStory::Text::ScrollType::R2L;
    text.FontSize = QStory::Text::Size::Big;
    text.BackImg = "river.jpg";
    text.CharImgLeft = "ren.png";
    text.CharImgRight = "mio.png";
    // Version 2.3 has no place for the accessories, so a story saved in that version must not have
    // them if it is to come back equal.
    if (isNew) text.AccessoryImg1 = "lamp.png";
    if (isNew) text.AccessoryImg2 = "fan.png";
    text.Voice = "ren1.mp3";
    return text;
}

// Uses every field. Unless `isNew`, it leaves out the fields that only version 3.0 has.
inline QStory FullLegacyStory(bool isNew = true) {
    QStory story;
    story.GameName = "夏祭りの夜";
    story.GameId = 42;
    story.AppName = 7;
    story.PlayMax = 3;
    story.TextImage = "box.png";
    story.ViewNames = {"蓮", "", "澪"};
    // The length is given because the data begins with a zero byte, which would otherwise end the
    // string at once: 1 + 7 + 1 = 9 bytes.
    story.Resources.Set("ren.png", Resource("ren.png", std::string("\0picture\xFF", 9)));
    // A resource without data has to survive too.
    story.Resources.Set("ren1.mp3", Resource("ren1.mp3", ""));
    QStory::Sheet& evening = story.Sheets[1];
    evening.No = 1;
    evening.NextNo = 2;
    // Each key repeats the number of its text.
    evening.Texts = {{1, FullTextOf(1, isNew)}, {2, TextOf(2, {"橋へ。"})}, {3, TextOf(3, {"川べりへ。"})}};
    evening.Texts[2].IsEnd = evening.Texts[3].IsEnd = true;
    evening.Selector = QStory::Selector{1, {{"橋へ行く", 2, 2, 10}, {"川べりへ行く", 3, 3, -5}}};
    // Adds six copies of this choice to the two above, which makes eight.
    if (isNew) evening.Selector->Choices.resize(8, {"帰る", 3, 2, 0});
    for (const int number : {2, 3}) {
        story.Sheets[number].No = number;
        story.Sheets[number].Texts = {{1, TextOf(1, {number == 2 ? "大輪がひらく。" : "水面に火が映る。"})}};
        story.Sheets[number].Texts[1].IsEnd = true;
    }
    return story;
}

}  // namespace ScriptEngine::Legacy
