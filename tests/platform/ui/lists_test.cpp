/*
 * Tests tables, grids and scrolling lists, down to lists that are built in steps or snap to an
 * entry. Most tests fill a view from MakeView with the rows of AddRows: 1000 units of content in a
 * region of 400, so the offset runs from 0 to 600. They then scroll by touch, by wheel or by a
 * direct call, let frames pass and read the offset, which grows as the content moves up. After
 * cells are added or removed, the table has to arrange them before the view is checked.
 */
#include "platform/scene/layout.h"
#include "platform/ui/lists/centered_list.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/lists/growing_list.h"
#include "tests/support/screen.h"

namespace {

class ListsTest : public Screen {
protected:
    // A list in a region of 400 x 400 in the middle of the screen.
    static ScrollView& MakeView(Axis axis = Axis::Vertical, Object* parent = Root(),
                                Vec2 region = Vec2(400)) {
        // The panel clips what the view shows, and its region is the visible size of the list.
        Object* object = Object::Create("View", parent);
        object->Add<Panel>()->SetClip(region);
        auto* view = object->Add<ScrollView>();
        view->SetAxis(axis);
        return *view;
    }
    static Widget& AddCell(Object& list, const std::string& name, Vec2 size) {
        auto* widget = Object::Create(name, &list)->Add<Widget>();
        widget->SetSize(size);
        return *widget;
    }
    static Table& AddRows(ScrollView& view) {
        auto* rows = Object::Create("Rows", &view.Host())->Add<Table>();
        for (int i = 0; i < 10; ++i) AddCell(rows->Host(), std::to_string(i), {400, 100});
        // The rows need their places before the view can go to its start.
        rows->Reposition();
        view.ResetPosition();
        return *rows;
    }
    static constexpr Vec2 kMiddle{240, 427};
};

TEST_F(ListsTest, ATableStacksItsVisibleCellsInTheOrderOfTheirNames) {
    Object* popup = Object::Create("Popup", Root());
    // In world units everything now has a size of 0, so the table has to measure its cells in its
    // own units.
    popup->SetScale(0);  // the scale of a popup before it opens
    auto* table = Object::Create("Table", popup)->Add<Table>();
    table->SetOrder(CellOrder::Text);
    table->SetGap(10);
    AddCell(table->Host(), "9999", {100, 20});
    AddCell(table->Host(), "0001", {100, 40}).SetPivot(Pivot::Top);
    AddCell(table->Host(), "0000_0007", {100, 60});
    AddCell(table->Host(), "0000_0008", {100, 500}).Host().SetShown(false);
    // The cells start at 0: one 60 high has its centre at -30, and after a gap of 10 the next
    // starts at -70, where its top pivot is. It ends at -110, so the last one, 20 high, is centred
    // at -130. The hidden cell takes no room.
    table->Reposition();
    EXPECT_EQ(table->Host().Child("0000_0007")->Position().y, -30);
    EXPECT_EQ(table->Host().Child("0001")->Position().y, -70);
    EXPECT_EQ(table->Host().Child("9999")->Position().y, -130);
}

TEST_F(ListsTest, CellsAreSortedByTheNumbersInTheirNames) {
    auto* table = Object::Create("Table", Root())->Add<Table>();
    table->SetOrder(CellOrder::Name);
    for (const char* name : {"第100話", "z", "0009", "第11話", "第9話", "1000", "第9話b", "12"})
        AddCell(table->Host(), name, {100, 20});
    std::string names;
    for (const Object* cell : table->Cells()) names += cell->Name() + " ";
    // Compared as plain text, 1000 would come before 12 and 第100話 before 第9話.
    EXPECT_EQ(names, "0009 12 1000 z 第9話 第9話b 第11話 第100話 ");
}

TEST_F(ListsTest, AGridPlacesItsVisibleCellsInRowsAndColumns) {
    auto* grid = Object::Create("Grid", Root())->Add<Grid>();
    grid->SetCellSize({152, 200});
    for (int i = 0; i < 4; ++i) AddCell(grid->Host(), std::to_string(i), {140, 187});
    // The hidden cell leaves no hole: the last cell moves up to the third column, at 2 * 152 =
    // 304.
    grid->Host().Child(1)->SetShown(false);
    grid->Reposition();
    EXPECT_EQ(grid->Host().Child(3)->Position(), Vec3(304, 0, 0));
    grid->SetColumns(2);
    // The visible cells now come in the order 3, 2, 0, so with two columns the cell 0 starts the
    // second row.
    grid->SetOrder([](const Object& a, const Object& b) { return a.Name() > b.Name(); });
    grid->Reposition();
    EXPECT_EQ(grid->Host().Child(0)->Position(), Vec3(0, -200, 0));
    // Zero columns means a single row. The descending order still holds, so 3, 2 and 0 stand at
    // -152, 0 and 152.
    grid->SetColumns(0);
    grid->SetCentered(true);
    grid->Reposition();
    EXPECT_EQ(grid->Host().Child(0)->Position(), Vec3(152, 0, 0)) << "the first of three centred cells";
}

TEST_F(ListsTest, RoundingErrorsDoNotScrollAList) {
    ScrollView& view = MakeView();
    AddRows(view);
    // A window that is larger by a tiny fraction must not make the list move.
    view.Get<Panel>()->SetClip({400, 400.004f});
    Tick();
    EXPECT_EQ(view.Offset(), 0);
}

TEST_F(ListsTest, AListFollowsTheFingerAndThenKeepsScrolling) {
    ScrollView& view = MakeView();
    Table& rows = AddRows(view);
    int taps = 0;
    rows.Host().Child(1)->Add<Button>()->tap.Add([&] { ++taps; });
    std::string events;
    view.dragStarted.Add([&] { events += "start "; });
    view.dragFinished.Add([&] { events += "end "; });
    view.stoppedMoving.Add([&] { events += "stop"; });
    const Object& second = *rows.Host().Child(1);
    Drag(PlaceOf(second), {0, 100});
    // Up to 5 of the 100 units may be lost before the list starts to follow the finger.
    EXPECT_GE(view.Offset(), 100 - 5);
    EXPECT_TRUE(view.IsMoving());
    Wait(5);
    EXPECT_FALSE(view.IsMoving());
    // More than the finger has moved it, so the list went on scrolling after the release.
    EXPECT_GT(view.Offset(), 150);
    EXPECT_EQ(view.Get<Panel>()->ClipOffset().y, -view.Host().Position().y);  // the clip region hasn't moved
    // The string proves the order as well as the number of events: each came just once.
    EXPECT_EQ(events, "start end stop");
    EXPECT_EQ(taps, 0);
}

TEST_F(ListsTest, ATouchOnAScrollingListStopsItWithoutATap) {
    ScrollView& view = MakeView();
    Table& rows = AddRows(view);
    int taps = 0;
    for (Object* row : rows.Host().Children()) row->Add<Button>()->tap.Add([&] { ++taps; });
    Wait(0.6f);
    Drag(kMiddle, {0, 100});
    ASSERT_TRUE(view.IsMoving());
    // The first tap only stops the list; the second one reaches the row.
    Tap(kMiddle);
    EXPECT_FALSE(view.IsMoving());
    EXPECT_EQ(taps, 0);
    Tap(kMiddle);
    EXPECT_EQ(taps, 1);

    // Still inside the region, which reaches 200 units to each side. This finger stays down until
    // the end of the test.
    const Vec2 thumb = kMiddle + Vec2(180, 0);
    Touches::Press(1, thumb);
    Tick();
    Touches::Move(1, thumb + Vec2(0, 20));
    Tick(2);
    Tap(kMiddle);
    EXPECT_EQ(taps, 2) << "a resting thumb must not block taps";
    const float before = view.Offset();
    Drag(kMiddle, {0, 100});
    EXPECT_GT(view.Offset(), before + 90) << "a second finger must be able to scroll";
}

TEST_F(ListsTest, ATouchOnARowThatScrolledAwayIsNoTap) {
    ScrollView& view = MakeView();
    int taps = 0;
    for (Object* row : AddRows(view).Host().Children()) row->Add<Button>()->tap.Add([&] { ++taps; });
    Wait(0.6f);
    // After 20 units the finger is still on the same row, so the release counts as a tap. After
    // 100 units that row has left the finger, and the second round must add nothing, although the
    // row has come back.
    for (const float way : {20.0f, 100.0f}) {
        Touches::Press(1, kMiddle);
        Tick();
        view.MoveTo(way);
        // Needed between the two movements, so that a frame sees the list away from its start.
        Tick();
        view.MoveTo(0);
        Touches::Release(1, kMiddle);
        Tick();
        EXPECT_EQ(taps, 1) << way;
    }
}

TEST_F(ListsTest, ADraggedButtonIsNotPressed) {
    ScrollView& view = MakeView();
    auto* button = AddRows(view).Host().Child(1)->Add<Button>();
    button->tap.Add([] {});
    const Vec2 place = PlaceOf(button->Host());
    Wait(0.6f);
    Touches::Press(0, place);
    Tick();
    EXPECT_EQ(button->State(), ButtonState::Pressed);
    // Far enough for a drag, so the button is let go while the finger is still down.
    Touches::Move(0, place + Vec2(0, 20));
    Tick();
    EXPECT_EQ(button->State(), ButtonState::Normal);
}

TEST_F(ListsTest, AListPulledBeyondItsEndSpringsBack) {
    ScrollView& view = MakeView();
    AddRows(view);
    auto* bar = AddCell(*Root(), "Bar", {4, 400}).Host().Add<ScrollBar>();
    view.SetBar(bar);
    const float thumb = bar->ThumbSize();
    // 400 of 1000 units are visible.
    EXPECT_FLOAT_EQ(thumb, 0.4f);
    view.ScrollToShare(1);
    EXPECT_EQ(view.Offset(), 600);
    EXPECT_EQ(bar->Value(), 1);
    Touches::Press(0, kMiddle);
    Tick();
    Touches::Move(0, kMiddle + Vec2(0, 200));
    Tick(2);
    // Beyond the end the list still follows the finger, and the thumb of the bar shrinks as long
    // as it is pulled.
    EXPECT_GT(view.Offset(), 620);
    EXPECT_LT(bar->ThumbSize(), thumb);
    Touches::Release(0, kMiddle + Vec2(0, 200));
    Tick(2);
    // Gliding here is the way back to the end at 600.
    EXPECT_TRUE(view.IsGliding());
    Wait(2);
    EXPECT_FALSE(view.IsMoving());
    EXPECT_NEAR(view.Offset(), 600, 0.01);
    // The connection works in both directions: the bar also moves the list.
    bar->SetValue(0);
    EXPECT_NEAR(view.Offset(), 0, 0.01);
}

TEST_F(ListsTest, AListKeepsItsOffsetWhenItsSizeChanges) {
    ScrollView& view = MakeView();
    Table& rows = AddRows(view);
    view.Get<Panel>()->SetClip({400, 600});  // a larger window
    Tick();
    EXPECT_EQ(view.Offset(), 0);
    view.MoveTo(50);
    AddCell(rows.Host(), "10", {400, 100});
    rows.Reposition();
    Tick();
    EXPECT_EQ(view.Offset(), 50);
    // Eleven rows of 100 in a window of 600 leave 500 units to scroll.
    EXPECT_EQ(view.MaxOffset(), 500);
}

TEST_F(ListsTest, AScrolledListThatBecomesShorterShowsItsEnd) {
    ScrollView& view = MakeView();
    Table& rows = AddRows(view);
    view.MoveTo(view.MaxOffset());
    const Vec3 place = view.Host().Position();
    rows.Host().DestroyChildren();
    rows.Reposition();
    Tick(2);
    // A list that is about to be filled again would otherwise lose its place.
    EXPECT_EQ(view.Host().Position(), place) << "an empty list must not move";
    for (int i = 0; i < 8; ++i) AddCell(rows.Host(), std::to_string(i), {400, 100});
    rows.Reposition();
    Tick(2);
    // Eight rows end at 800 - 400 = 400, so the old offset of 600 is too far.
    EXPECT_EQ(view.Offset(), 400);
    view.GlideTo(400);
    // The index stays 5, because the rows after a destroyed one move up.
    for (int i = 5; i < 8; ++i) rows.Host().Child(5)->DestroyNow();
    rows.Reposition();
    Wait(1);
    // Five rows are left: 500 - 400 = 100.
    EXPECT_EQ(view.Offset(), 100) << "a list that was scrolling shows its end, too";
    view.Get<Panel>()->SetClip({400, 450});
    Tick(2);
    EXPECT_EQ(view.Offset(), 50) << "the list still shows its end in a taller window";
}

TEST_F(ListsTest, ARowReceivesTouchesOnlyWhileItIsInView) {
    const Table& rows = AddRows(MakeView());
    Object& last = *rows.Host().Child("9");
    last.Add<TouchArea>();
    // The touch reaches the view itself, since the last row is far below its region.
    EXPECT_EQ(Touches::FindArea(kMiddle)->Host().Name(), "View");
    // Brings the row to the touched point without scrolling the list.
    last.SetPosition(0, -200);
    EXPECT_EQ(Touches::FindArea(kMiddle), last.Get<TouchArea>());
}

TEST_F(ListsTest, ATableArrangesItsCellsOnlyOncePerFrame) {
    Table& rows = AddRows(MakeView());
    int times = 0;
    rows.repositioned.Add([&] { ++times; });
    // The three requests are joined into one arrangement in a later frame.
    for (int i = 0; i < 3; ++i) rows.RepositionLater();
    Tick(2);
    EXPECT_EQ(times, 1);
}

TEST_F(ListsTest, ALongListIsBuiltOverSeveralFrames) {
    // Two full steps and one row more, so the list needs three steps.
    constexpr std::size_t kRows = 2 * GrowingList::kRowsPerFrame + 1;
    Object* list = Object::Create("List", Root());
    std::size_t steps = 0;
    // The first function adds one row, and the second one is called after each step.
    list->Add<GrowingList>()->Fill(
        kRows, [&](std::size_t row) { Object::Create(std::to_string(row), list); }, [&] { ++steps; });
    EXPECT_EQ(list->ChildCount(), GrowingList::kRowsPerFrame) << "the first rows are added immediately";
    // While it is hidden, the list doesn't grow, and steps stays at 1.
    list->SetShown(false);
    Tick(5);
    EXPECT_EQ(steps, 1);
    list->SetShown(true);
    Tick(5);
    EXPECT_EQ(list->ChildCount(), kRows);
    EXPECT_EQ(steps, 3);
}

TEST_F(ListsTest, ARefilledListDoesNotScrollToItsEarlierPosition) {
    ScrollView& view = MakeView();
    auto* table = Object::Create("Rows", &view.Host())->Add<Table>();
    auto* list = table->Host().Add<GrowingList>();
    // Adds a cell without arranging the table, which happens once after each step.
    const auto add = [&](std::size_t row) { AddCell(table->Host(), std::to_string(row), {400, 100}); };
    const auto grown = [&] { table->Reposition(); };
    list->Fill(3 * GrowingList::kRowsPerFrame, add, grown);
    // Just the first third of the rows exists so far, so the offset can't be reached yet and has
    // to wait.
    list->ReturnTo(9000);
    EXPECT_EQ(list->Offset(), 9000) << "the list reports the offset that it will restore";
    table->Host().DestroyChildren();
    view.ResetPosition();
    // The new content must drop the waiting offset, and the panel must not stay hidden for it.
    list->Fill(2, add, grown);
    EXPECT_EQ(view.Get<Panel>()->Alpha(), 1);
    EXPECT_EQ(view.Offset(), 0);
}

TEST_F(ListsTest, AHorizontalListInsideAPageTakesOnlyHorizontalDrags) {
    ScrollView& page = MakeView();
    AddRows(page);
    // The strip lies in the second row of the page, so both views are below the same finger.
    ScrollView& strip = MakeView(Axis::Horizontal, page.Host().Child("Rows")->Child(1), {400, 100});
    auto* cells = Object::Create("Cells", &strip.Host())->Add<Grid>();
    for (int i = 0; i < 10; ++i) AddCell(cells->Host(), std::to_string(i), {100, 100});
    cells->Reposition();
    strip.ResetPosition();
    const Vec2 place = PlaceOf(*page.Host().Child("Rows")->Child(1));
    // Mostly horizontal, so the strip takes the whole drag and the page ignores the 20 units
    // upwards.
    Drag(place, {-100, 20});
    EXPECT_GT(strip.Offset(), 90);
    EXPECT_EQ(page.Offset(), 0);
    const float before = strip.Offset();
    Wait(5);
    EXPECT_GT(strip.Offset(), before);
    const float rest = strip.Offset();
    Touches::Hover(place);
    // The wheel turns mainly vertically, so the page gets it, although the strip is below the
    // pointer. One step scrolls 80 units.
    ScrollView::TurnWheel({0.3f, -1});
    Wait(1);
    EXPECT_EQ(strip.Offset(), rest) << "small horizontal movements must be ignored";
    EXPECT_EQ(page.Offset(), 80);
    // The page has moved up by 80, and the touch follows the strip to its new place.
    Drag(place + Vec2(0, 80), {-20, 100});
    EXPECT_EQ(strip.Offset(), rest);
    EXPECT_GT(page.Offset(), 90);
}

TEST_F(ListsTest, AnIdleListDrawsNothing) {
    ScrollView& view = MakeView();
    AddRows(view);
    Drag(kMiddle, {0, 100});
    EXPECT_TRUE(view.IsMoving());
    Wait(5);
    // Once the list has come to rest, it must stop asking for frames, even after more of them have
    // passed.
    EXPECT_FALSE(Frames::IsDrawRequested());
    Tick(5);
    EXPECT_FALSE(Frames::IsDrawRequested());
}

TEST_F(ListsTest, TheMouseWheelScrollsTheListBelowThePointer) {
    ScrollView& view = MakeView();
    AddRows(view);
    Tick();
    // Outside the region of the list, so the wheel has no effect.
    Touches::Hover({5, 5});
    ScrollView::TurnWheel({0, -1});
    Wait(1);
    EXPECT_EQ(view.Offset(), 0);
    Touches::Hover(kMiddle);
    // Two steps in the same frame add up to 2 * 80 = 160 units.
    ScrollView::TurnWheel({0, -1});
    ScrollView::TurnWheel({0, -1});
    EXPECT_TRUE(view.IsMoving());
    // Movement by the wheel isn't reported as gliding.
    EXPECT_FALSE(view.IsGliding());
    Wait(1);
    EXPECT_NEAR(view.Offset(), 160, 1);
    // Five steps back would be 400 units, but the list stops at its start.
    ScrollView::TurnWheel({0, 5});
    Wait(1);
    EXPECT_NEAR(view.Offset(), 0, 1);
}

TEST_F(ListsTest, ACenteredListSnapsToTheEntryInItsMiddle) {
    const Object* drum = Layout::Load("Parts/DrumRoll")->Instantiate(Root())->Child("ScrollView");
    auto* list = drum->Get<CenteredList>();
    auto* grid = drum->First<Grid>();
    for (int i = 1; i <= 12; ++i) {
        Object& entry = *drum->First<Template>()->Make(&grid->Host());
        entry.SetName(std::to_string(i));
        entry.First<Label>()->SetText(fmt::format("{}月", i));
    }
    // The entries need their places before one of them can be centred.
    grid->Reposition();
    list->CenterOn(*grid->Host().Child("7"));
    EXPECT_EQ(list->CenteredEntry()->Name(), "7");
    std::string passed;
    // Added after the list was centred on 7, so the string begins with the first entry that
    // passes.
    list->centered.Add([&](Object& entry) { passed += entry.Name() + " "; });
    Drag(kMiddle, {0, 50}, 10);
    Wait(4);
    // Measured in the space of the drum, like the region it is compared with.
    const auto bounds = ContentBounds(*list->CenteredEntry(), *drum);
    EXPECT_NEAR(bounds->Center().y, drum->Get<Panel>()->ClipRegion()->Center().y, 0.6);
    EXPECT_TRUE(passed.starts_with("8 9 ")) << passed;
    list->CenterOn(*grid->Host().Child("1"));
    // Pulls the list beyond its first entry, to which it has to return.
    Drag(kMiddle, {0, -100});
    Wait(3);
    EXPECT_EQ(list->CenteredEntry()->Name(), "1");
}

}  // namespace
