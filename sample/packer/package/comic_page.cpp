/*
 * Draws panels from top to bottom on one canvas and returns the page as PNG. Each panel is built
 * in layers inside a clip: the background, then the people, then the text, which covers the rest.
 * The text becomes an SVG with the size and coordinates of the whole page, so it is drawn without
 * scaling. The first drawing that fails ends the page.
 */
#include "sample/packer/package/comic_page.h"

#include "sample/packer/package/canvas.h"

namespace StoryPacker {
namespace {

using ScriptEngine::Result;

// In pixels: 1.5 times the width in which the page is shown.
constexpr int kWidth = 720, kHeight = 1050;
constexpr double kMargin = 16, kGap = 14;
constexpr double kLetter = 24, kLine = 36;

// This is enough for text between tags. In an attribute, quotes would need escaping too.
std::string Escaped(std::string_view text) {
    std::string escaped;
    for (const char letter : text) {
        if (letter == '&') {
            escaped += "&amp;";
        } else if (letter == '<') {
            escaped += "&lt;";
        } else {
            escaped += letter;
        }
    }
    return escaped;
}

std::vector<std::string> LinesOf(const std::string& text) {
    std::istringstream stream(text);
    std::vector<std::string> lines;
    for (std::string line; std::getline(stream, line);) lines.push_back(line);
    return lines;
}

// Leaves out the continuation bytes of UTF-8, 10xxxxxx, to count letters and not bytes: "から" has 6
// bytes but 2 letters.
std::size_t Letters(std::string_view text) {
    return std::count_if(text.begin(), text.end(), [](char byte) { return (byte & 0xC0) != 0x80; });
}

// Returns a step's text as SVG: in a balloon if somebody speaks, or else in a box at the panel's lower edge.
std::string Words(const Step& step, const Area& panel, bool isRight) {
    const std::vector<std::string> lines = LinesOf(step.text);
    std::size_t longest = 0;
    for (const std::string& line : lines) longest = std::max(longest, Letters(line));
    // Allows the full font size for each letter, and 22 pixels on each side. Two lines of up to 10
    // letters give a box of 284 by 98. Lines aren't wrapped: in a panel 688 wide, a line of 26
    // letters makes the box cross the edge, where the clip cuts it.
    const double width = static_cast<double>(longest) * kLetter + 44;
    const double height = static_cast<double>(lines.size()) * kLine + 26;
    const bool isSpeech = !step.speaker.empty();
    // A balloon goes to the side away from the person drawn last.
    const double x = isSpeech && isRight ? panel.x + 24 : panel.x + panel.width - width - 24;
    const double y = isSpeech ? panel.y + 22 : panel.y + panel.height - height - 18;
    std::string svg = fmt::format(
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="{0}" height="{1}" viewBox="0 0 {0} {1}">)"
        R"(<rect x="{2}" y="{3}" width="{4}" height="{5}" rx="{6}" fill="{7}" stroke="#0e1438" stroke-width="3"/>)"
        R"(<g font-family="Noto Sans CJK JP" font-size="{8}" font-weight="{9}" fill="#0e1438">)",
        kWidth, kHeight, x, y, width, height, isSpeech ? 30 : 4, isSpeech ? "#ffffff" : "#fff0dc", kLetter,
        isSpeech ? "bold" : "normal");
    for (std::size_t i = 0; i < lines.size(); ++i) {
        svg += fmt::format(R"(<text x="{}" y="{}">{}</text>)", x + 22,
                           y + 13 + kLine * (static_cast<double>(i) + 0.74), Escaped(lines[i]));
    }
    return svg + "</g></svg>";
}

Result<void> DrawPanel(const Step& step, const Area& panel, const std::filesystem::path& drawings,
                       Canvas& canvas) {
    const Canvas::Clip clip(canvas, panel);
    const double height = panel.width * 9 / 16;  // backgrounds fill the panel's width
    // Centres the background on the panel. A panel of 688 by 330 gets a background of 688 by 387,
    // so the clip cuts 28.5 pixels at the top and at the bottom.
    const Area place{panel.x, panel.y + (panel.height - height) / 2, panel.width, height};
    if (auto drawn = canvas.Draw(drawings / (step.scene.Background() + ".svg"), place); !drawn) return drawn;
    bool isRight = false;
    for (const Person& person : step.scene.people) {
        if (!step.scene.fullScreenPicture.empty()) break;
        isRight = person.side != Side::Left;
        // People are taller than the panel, so the clip cuts their lower part: in a panel 330
        // high, a person is 495 high and begins about 20 below the top.
        const double size = panel.height * 1.5;
        const double middle = panel.x + panel.width * (isRight ? 0.74 : 0.26);
        const Area area{middle - size * 0.4, panel.y + panel.height * 0.06, size * 0.8, size};
        if (auto drawn = canvas.Draw(drawings / (person.picture + ".svg"), area); !drawn) return drawn;
    }
    return canvas.DrawText(Words(step, panel, isRight), {0, 0, kWidth, kHeight});
}

}  // namespace

Result<std::string> DrawComicPage(std::span<const Step> panels, const std::filesystem::path& drawings) {
    Canvas canvas(kWidth, kHeight);
    canvas.Fill(1, 1, 1);
    const auto count = static_cast<double>(panels.size());
    // With three panels, each is (1050 - 32 - 28) / 3 = 330 high.
    const double height = (kHeight - 2 * kMargin - kGap * (count - 1)) / count;
    double y = kMargin;
    for (const Step& step : panels) {
        const Area panel{kMargin, y, kWidth - 2 * kMargin, height};
        if (const auto drawn = DrawPanel(step, panel, drawings, canvas); !drawn) return drawn.error();
        // The panel's clip has ended by now; inside it, the outer half of the line would be cut
        // off.
        canvas.DrawFrame(panel);
        y += height + kGap;
    }
    return canvas.ToPng();
}

}  // namespace StoryPacker
