/*
 * Builds and lays out the tab with a story's chapters and endings. SetStoryTab creates the buttons
 * in two grids but doesn't place them. Arrange does that afterwards, and again whenever
 * ToggleAccordion folds or unfolds a long list. Positions are added up from top to bottom, so each
 * part's place depends on the height of those above it.
 */
#include "core/net/cairn_config.h"
#include "interfaces/tickets.h"
#include "platform/draw/graphemes.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "storydetail/popup/story_detail_popup.h"

namespace {

constexpr std::size_t SHOW_ACCORDION_THRESHOLD = 16;          // longer lists are folded
constexpr std::size_t SHRINKED_SHOW_CHAPTER_NUM = 16;         // number of chapters in a folded list
constexpr float kGridTop = 56, kMargin = 5, kAccordion = 44;  // units; kGridTop: space above the chapters
constexpr float kButtonHeight = 64;                           // units; height of a chapter's button
constexpr Color kLocked{0.5f, 0.5f, 0.5f, 1};
// Chapters are named by their number with four digits, such as "0012", so these names come last as
// long as chapter numbers stay below 998. The blanks sort before the button that they push to the
// right.
constexpr char kBalance[] = "0998", kEndSet[] = "0999";  // names that are sorted after all chapters

struct ChapterColors {
    Color frame, background, label;
};

// No value means that the button keeps the colors of its template.
std::optional<ChapterColors> ColorsOf(ChapterLook look) {
    const Color navy = CairnConfig::COLOR_NAVY;
    switch (look) {
        case ChapterLook::Readable:
            return ChapterColors{navy, kWhite, navy};
        case ChapterLook::ForPoints:
            return ChapterColors{kWhite, navy, kWhite};
        case ChapterLook::Locked:
            return ChapterColors{kWhite, kLocked, kWhite};
        default:
            return std::nullopt;
    }
}

// Shortens a name that is too long with "…". Keeps the line below it, such as a price.
void SetName(Label& label, const std::string& text) {
    label.SetText(text);
    if (!label.IsTruncated()) return;
    // Without a line break, rfind returns npos, and the minimum makes that the end of the text.
    // Nothing is then kept after the "…".
    const std::size_t end = std::min(text.rfind('\n'), text.size());
    // Each try writes to the label, since only the label can tell whether a text is truncated.
    const auto fits = [&](std::size_t letters) {
        label.SetText(text.substr(0, letters) + "…" + text.substr(end));
        return !label.IsTruncated();
    };
    const std::vector<std::size_t> edges = Graphemes::Boundaries(text.substr(0, end));
    // A binary search over the places where a letter ends, so no letter is cut in two. If the
    // edges are 0, 3, 6 and 9, and 6 fits but 9 doesn't, the search stops at 9 and the step back
    // gives 6. The outer call to fits is needed because the last try of the search may have left a
    // different text in the label.
    fits(*(std::partition_point(edges.begin() + 1, edges.end(), fits) - 1));
}

void Dress(Object& object, const ChapterButton& button) {
    SetName(*object.Child("Label")->Get<Label>(), button.label);
    if (const auto colors = ColorsOf(button.look)) {
        object.Get<Widget>()->SetColor(colors->frame);
        object.Child("Background")->Get<Widget>()->SetColor(colors->background);
        object.Child("Label")->Get<Label>()->SetColor(colors->label);
    }
    const bool isCleared = button.clearType != ChapterInfoDto::CHAPTER_CLEAR_TYPE_NOT_CLEARED;
    const bool hasAlbum = button.clearType == ChapterInfoDto::CHAPTER_CLEAR_TYPE_ALBUM_CLEAR;
    SetShown(object, "IconTexture", isCleared);
    // Pink is only for chapters cleared with the album. Other cleared chapters get navy.
    object.Child("IconTexture/Color")
        ->Get<Widget>()
        ->SetColor(hasAlbum ? CairnConfig::COLOR_PINK : CairnConfig::COLOR_NAVY);
    SetShown(object, "ContinueTexture", button.isNext);
}

float HeightOf(const Grid& grid) {
    const auto columns = static_cast<std::size_t>(grid.Columns());
    // Rounds up, so that a row that is only partly filled counts: 17 cells in 4 columns give (17 +
    // 3) / 4 = 5 rows.
    const std::size_t rows = (grid.Cells().size() + columns - 1) / columns;
    return static_cast<float>(rows) * grid.CellSize().y;
}

// Takes a distance downwards from the top. The y axis points up, hence the minus sign.
void PlaceTop(Object& object, float top) { object.SetPosition(object.Position().x, -top); }

// Places the buttons of chapters and endings. A folded list shows only its first chapters. Returns the lower
// edge of the last visible row.
float PlaceCells(const Object& tab, bool isFolded) {
    Grid& chapters = *tab.Child("ChapterGrid")->Get<Grid>();
    Grid& sets = *tab.Child("MultiEndGrid")->Get<Grid>();
    // Undoes an earlier folding first, so that the cells are counted from the full list.
    for (Object* cell : chapters.Host().Children()) cell->SetShown(true);
    const std::vector<Object*> cells = chapters.Cells();
    for (std::size_t i = SHRINKED_SHOW_CHAPTER_NUM; i < cells.size(); ++i) cells[i]->SetShown(!isFolded);
    sets.Host().SetShown(!isFolded);
    chapters.Reposition();
    sets.Reposition();
    const float bottom = kGridTop + HeightOf(chapters);
    // The grid's position is the middle of its first row, so half a button is added. With 4 rows
    // of 70 units, the chapters end at 56 + 280 = 336 and the endings are placed at 368.
    PlaceTop(sets.Host(), bottom + kButtonHeight / 2);
    return isFolded ? bottom : bottom + HeightOf(sets);
}

}  // namespace

// Can be called again, since both grids are emptied first. Chapters with a displayFlag of 0 get no
// button but are included in the count above the list.
void StoryDetailPopup::SetStoryTab() {
    Object& tab = Section("ChapterTab");
    Object& grid = *tab.Child("ChapterGrid");
    Object& sets = *tab.Child("MultiEndGrid");
    grid.DestroyChildren();
    sets.DestroyChildren();
    tab.SetShown(!Detail().chapterInfoList.empty());
    SetText(tab, "ChapterCount", fmt::format(Message::ChapterCount, Detail().chapterInfoList.size()));
    for (const ChapterInfoDto& chapter : Detail().chapterInfoList)
        if (chapter.displayFlag != 0) CreateEpisodeButton(chapter, grid);
    // Has to follow the chapters, because the number of blanks depends on the cells that are
    // already in the grid.
    CreateAllEndingsButton(grid);
    int number = 0;
    for (const MultiendInfoDto& set : Detail().multiendInfoList)
        CreateEndingSetButton("MultiEndBase", sets, fmt::format("{:04}", ++number),
                              fmt::format(Message::MultiEndSetPoint, set.name, set.exchangePoint),
                              set.exchangeItemId);
}

void StoryDetailPopup::CreateEpisodeButton(const ChapterInfoDto& chapter, Object& grid) {
    const ChapterButton button = MakeChapterButton(Detail(), chapter, Tickets::IsStoryCovered(gstoryId));
    Object& object = *Section("ChapterTab/ChapterButtonBase").Get<Template>()->Make(&grid);
    object.SetName(fmt::format("{:04}", chapter.SortNumber()));
    Dress(object, button);
    // Buttons whose action does nothing get no handler.
    if (DoesSomething(button.tapAction))
        object.Get<Button>()->tap.Add([this, tap = button.tapAction] { RunAction(tap); });
}

// Blanks are added until the last of the rows of four holds two cells, which leaves two columns
// for the button. After 17 chapters one blank is enough, and after 15 it takes three: one to
// finish the row and two in the next.
void StoryDetailPopup::CreateAllEndingsButton(Object& grid) {
    const auto& set = Detail().specialItemInfo;
    if (!set || set->exchangeItemId == 0 || Detail().gstoryInfo->IsUnboughtTrial() || Detail().TimeRelease())
        return;
    // The button for all endings is as wide as two chapters. Empty cells before it move it to the end of its
    // row.
    while (grid.ChildCount() % 4 != 2) Object::Create(kBalance, &grid);
    CreateEndingSetButton("EndSetBase", grid, kEndSet, fmt::format(Message::EndSetPoint, set->point),
                          set->exchangeItemId);
}

void StoryDetailPopup::CreateEndingSetButton(std::string_view base, Object& grid, const std::string& name,
                                             const std::string& label, int itemId) {
    const StoryAction tap = StoryTap::Exchange{itemId};
    Object& object = *Section("ChapterTab").Child(base)->Get<Template>()->Make(&grid);
    object.SetName(name);
    Button& button = *object.First<Button>();
    SetName(*button.Host().Child("Label")->Get<Label>(), label);
    button.tap.Add([this, tap] { RunAction(tap); });
}

void StoryDetailPopup::ToggleAccordion() {
    // Scrolls back to the start only after folding, when the page gets shorter and the reader's
    // place may no longer exist.
    isAccordionShrinked_ = !isAccordionShrinked_;
    Arrange(isAccordionShrinked_);
}

void StoryDetailPopup::Arrange(bool scrollToStart) {
    const Object& tab = Section("ChapterTab");
    // A list of 16 chapters is shown whole and has no accordion. With 17 it can be folded.
    const bool isLong = Detail().chapterInfoList.size() > SHOW_ACCORDION_THRESHOLD;
    const bool isFolded = isLong && isAccordionShrinked_;
    float bottom = PlaceCells(tab, isFolded);
    Object& accordion = *tab.Child("Accordion");
    accordion.SetShown(isLong);
    SetText(accordion, "Label", isFolded ? Message::AccordionExpand : Message::AccordionShrink);
    // Placed by its middle, like the endings. If the rows end at 336, the accordion is at 358, the
    // next line moves the bottom to 380, and the tab becomes 385 high.
    PlaceTop(accordion, bottom + kAccordion / 2);
    if (isLong) bottom += kAccordion;
    tab.Get<Widget>()->SetHeight(bottom + kMargin);

    // The order matters: the tables need the tab's new height, the sheet is fitted to the tables,
    // and the scroll position is reset once all sizes are final.
    Section("CaptionPanel").Get<Table>()->Reposition();
    tab.Parent()->Get<Table>()->Reposition();
    FitSheet();
    if (scrollToStart) Sheet().Child("ScrollPanel")->Get<ScrollView>()->ResetPosition();
}
