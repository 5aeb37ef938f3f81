#include "platform/draw/font_faces.h"
#include "platform/draw/text_layout.h"
#include "tests/support/screen.h"

namespace {

// The number of letters on each line.
std::vector<int> CountLetters(const TextLayout& layout) {
    std::vector<int> counts;
    std::optional<float> line;
    for (const TextLayout::Letter& letter : layout.Letters()) {
        if (line != letter.at.y) counts.push_back(0);
        line = letter.at.y;
        ++counts.back();
    }
    return counts;
}

TEST(TextLayout, BreaksLines) {
    struct Case {
        const char* text;
        float width;  // in ems
        std::vector<int> letters;
        Align align = Align::Left;
    };
    const Case cases[] = {
        {"これまで読んだ続き", 4, {4, 4, 1}},
        {"これまで、読んだ", 4, {5, 3}},     // 、 never begins a line: it extends into the margin
        {"これまで！読んだ", 4, {3, 4, 1}},  // ！ takes a letter to the next line
        {"あ「いう」え", 2, {1, 2, 2, 1}},   // 「 never ends a line, 」 never begins one
        {"ああちょっと", 3, {2, 3, 1}},      // a small letter never begins a line
        {"あいう……え", 4, {2, 4}},           // the dots stay together
        {"あい\nうえ\n\nお", 9, {2, 2, 1}},  // the empty line has no letters
        {"the end of it", 4, {7, 5}},        // the space at the end of a line has no width
        {"恋はend", 3, {2, 3}},              // English words aren't split
        {"aaaaaaaa", 2, {3, 3, 2}},          // a word longer than a line is split
        {"ああ あ", 2, {2, 1}},
        {"ﾊﾟﾊﾟﾊﾟ", 1.5f, {2, 2, 2}},  // two glyphs form one letter
        {"恋\tは\r\n恋", 9, {3, 1}},
        {"契約第2話を", 4, {2, 4}},  // 第2話 isn't split
        {"「契約」を交換しますか？", 7, {7, 5}},
        {"お名前や住所は、書かないでください。", 15, {8, 10}},  // the last line isn't just "い。"
        {"灯りは、七年、消えなかった。", 10, {7, 7}},           // the last line isn't just "かった。"
        {"お名前や住所は、書かないでください", 15, {15, 2}},    // without 。, the last line may be short
        {"Unlimited Reading Ticket」があります！", 16.5f, {17, 13}, Align::Center},
        {"「契約」を交換しますか？", 7, {5, 7}, Align::Center},  // centred lines are broken between phrases
        {"終電を逃した、ふたりの夜", 8, {7, 5}, Align::Center},
        {"遊べなくなりますのでご了承ください。", 13, {10, 8}, Align::Center},  // ご belongs to the next word
    };
    for (const Case& test : cases) {
        const TextLayout layout(test.text, {.size = 10, .align = test.align, .width = test.width * 10});
        EXPECT_EQ(CountLetters(layout), test.letters) << test.text;
        EXPECT_LE(layout.Size().x, test.width * 10 + 0.1f) << test.text;
    }
}

TEST(TextLayout, BreaksLinesBetweenPhrases) {
    const auto lines = [](const char* name, int most) {
        return CountLetters(TextLayout(name, {.size = 10, .width = 80, .maxLines = most}));
    };
    EXPECT_EQ(lines("蓮からのメッセージ", 4), (std::vector{4, 5}));
    EXPECT_EQ(lines("雪の降りつもる城でひらかれる夜会", 2), (std::vector{8, 8}))
        << "must fill both lines, even within a phrase";
}

TEST(TextLayout, EndsWithAnEllipsisWhenCut) {
    const TextLayout layout("これまで読んだ続きへ戻れません",
                            {.size = 10, .spacing = 4, .width = 50, .maxLines = 2});
    EXPECT_EQ(CountLetters(layout), std::vector({5, 5}));
    EXPECT_EQ(layout.Size(), Vec2(50, 28));
    EXPECT_EQ(layout.Letters().back().glyph, TextLayout("…", {.size = 10}).Letters().front().glyph);
    EXPECT_EQ(CountLetters(TextLayout("これまで", {.size = 10, .width = 50, .maxLines = 1})),
              std::vector({4}));
}

TEST(TextLayout, AlignsLines) {
    for (const auto& [align, left] :
         {std::pair(Align::Left, 0.0f), {Align::Center, 10.0f}, {Align::Right, 20.0f}}) {
        const TextLayout layout("ああああ\nああ", {.size = 10, .align = align});
        EXPECT_FLOAT_EQ(layout.Letters()[4].at.x, left);
        EXPECT_FLOAT_EQ(layout.Letters()[4].at.y - layout.Letters()[0].at.y, -10);
    }
}

TEST(TextLayout, FindsFontsForAllScriptsAndEmoji) {
    struct Case {
        const char* text;
        float width;  // in ems; 0: not checked
    };
    const Case cases[] = {{"Łucja", 0},  {"Zoe\u0308", 0}, {"N\u0308iko", 0},  // N̈ has no code of its own
                          {"민서", 0},   {"ว่าไง", 0},      {"سلام", 0},
                          {"❤︎", 0}, {"🌧", 1},      {"👩‍👩‍👧", 1},
                          {"🇯🇵", 1},     {"1️⃣", 1}};
    for (const auto& [text, width] : cases) {
        const TextLayout layout(text, {.size = 10});
        ASSERT_FALSE(layout.Letters().empty());
        const std::size_t face = FontFaces::FontNumberOf(layout.Letters().front().glyph);
        for (const TextLayout::Letter& letter : layout.Letters()) {
            EXPECT_NE(FontFaces::GlyphIndexOf(letter.glyph), 0U) << text;
            EXPECT_EQ(FontFaces::FontNumberOf(letter.glyph), face) << "several fonts in one word: " << text;
        }
        if (width > 0) EXPECT_FLOAT_EQ(layout.Size().x, width * 10) << text;
    }
}

TEST(TextLayout, RunsRightToLeftInArabic) {
    const auto at = [](std::string_view text) {
        std::vector<float> places;
        for (const CaretStop& stop : TextLayout::CaretStops(text, {.size = 10})) places.push_back(stop.at.x);
        return places;
    };
    const auto arabic = at("دار");
    ASSERT_EQ(arabic.size(), 4U);
    EXPECT_TRUE(std::ranges::is_sorted(arabic, std::greater())) << "Arabic runs from right to left";
    EXPECT_EQ(arabic.back(), 0);
    const auto mixed = at("恋دار恋");
    EXPECT_EQ(mixed[0], 0);
    EXPECT_GT(mixed[1], mixed[3]);
    EXPECT_GT(mixed[4], mixed[1] - 0.1f) << "text after the Arabic is to its right";
}

TEST(Markup, LeavesPlainTextUnchanged) {
    const std::string written = "[b]a[ce5396] [-] [u";
    EXPECT_EQ(ReadMarkup(written, false, true).text, written);
}

TEST(Markup, TagsSetTheColorAndStyleOfAText) {
    struct Part {
        std::string text;
        TextLook look;
        bool operator==(const Part&) const = default;
    };
    const Color navy = *Color::Parse("0e1438"), rose = *Color::Parse("CE5296FF");
    const MarkedText marked =
        ReadMarkup("a[0e1438]b[CE5296FF][u]c[/u][-]d[-][-]e[b]f[s]g[/b]h[/s] [12] [x]", false);
    std::vector<Part> parts;
    std::size_t begin = 0;
    for (const MarkedText::Part& part : marked.parts) {
        parts.push_back({marked.text.substr(begin, part.end - begin), part.look});
        begin = part.end;
    }
    const std::vector<Part> expected{
        {"a", {kWhite}},
        {"b", {navy}},
        {"c", {rose, false, true}},
        {"d", {navy}},
        {"e", {kWhite}},
        {"f", {kWhite, true}},
        {"g", {kWhite, true, false, true}},
        {"h", {kWhite, false, false, true}},
        {" [12] [x]", {kWhite}},
    };
    EXPECT_EQ(parts, expected);
}

class LabelTest : public Screen {
protected:
    // By how much red exceeds blue in the reddest pixel on the screen. Negative if every pixel has more blue.
    static int Redness(const char* text) {
        auto* label = Object::Create("label", Root())->Add<Label>();
        label->SetText(text);
        label->SetFontSize(40);
        label->SetColor(*Color::Parse("0000ff"));
        label->SetOutline(*Color::Parse("0000ff"), 1);
        int most = -255;
        for (const Image::Pixel pixel : Picture().pixels)
            most = std::max(most, static_cast<int>(pixel >> 16 & 0xff) - static_cast<int>(pixel & 0xff));
        label->Host().DestroyNow();
        return most;
    }
};

TEST_F(LabelTest, EmojiKeepTheirColors) {
    EXPECT_GT(Redness("❤️"), 100);
    EXPECT_LE(Redness("❤︎"), 0) << "a heart in text style isn't shown as an emoji";
}

TEST_F(LabelTest, ResizesWithItsText) {
    auto* label = Object::Create("label", Root())->Add<Label>();
    label->SetFontSize(20);
    label->SetText("恋は");
    EXPECT_EQ(label->Size(), Vec2(40, 20));
    label->SetText("恋は、つづきから。");
    EXPECT_EQ(label->Size(), Vec2(180, 20));
    label->SetWidth(100);
    label->SetSpacing(12);
    EXPECT_EQ(label->Size(), Vec2(100, 64));
    EXPECT_EQ(label->TextSize(), Vec2(100, 64));
    label->SetText("");
    EXPECT_EQ(label->TextSize(), Vec2(0));
}

TEST_F(LabelTest, ShrinksTextToFitItsBox) {
    const struct {
        int letters, mostLines;
        float height;
        int lines;
        bool isCut;
    } cases[] = {
        {5, 0, 24, 1, false},   // fits as it is
        {7, 0, 24, 1, false},   // fits with smaller letters
        {15, 0, 24, 2, false},  // fits on two lines with smaller letters
        {7, 1, 24, 1, true},    // isn't shrunk if the lines are limited
        {15, 0, 64, 3, false},  // fits with less space between the lines
        {99, 0, 64, 5, true},   // would need letters too small to read
    };
    for (const auto& [letters, mostLines, height, lines, isCut] : cases) {
        auto* label = Object::Create("label", Root())->Add<Label>();
        label->SetFontSize(20);
        label->SetSpacing(height > 24 ? 12 : 0);
        label->SetMaxLines(mostLines);
        label->SetSize({100, height});
        std::string text;
        for (int i = 0; i < letters; ++i) text += "恋";
        label->SetText(text);
        EXPECT_EQ(label->Size(), Vec2(100, height));
        EXPECT_EQ(label->LineCount(), lines) << letters;
        EXPECT_EQ(label->IsTruncated(), isCut) << letters;
    }
}

}  // namespace
