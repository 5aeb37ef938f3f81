/*
 * Tests a row of banners that moves on by itself, follows the finger and shares touches with the
 * scrolling page around it. MakeCarousel builds the page and the cells and collects taps in
 * tapped_. The tests then let time pass or simulate touches, and read the current entry and the
 * places of cells. A cell at 0 is in the middle, with its neighbours at -430 and 430.
 */
#include "platform/ui/lists/carousel.h"

#include "platform/files/assets.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/scroll_view.h"
#include "tests/support/files.h"
#include "tests/support/screen.h"

namespace {

// Banners 420 units wide, in cells of 430, on a page that scrolls.
class CarouselTest : public Screen {
protected:
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/platform/assets"); }

    // Also sets page_, so a test must call this before it uses the page. With zero entries it
    // makes an empty carousel that the test can fill later.
    Carousel& MakeCarousel(std::size_t entries) {
        Root()->First<Camera>()->SetBackground(Color::Parse("faf7f9"));
        auto* page = Object::Create("Page", Root());
        page->Add<Panel>()->SetClip({480, 400});
        page_ = page->Add<ScrollView>();
        auto& carousel = *Layout::Load("Parts/Strip")->Instantiate(page)->Get<Carousel>();
        // These 800 units below the strip make the page taller than its region of 400, so that it
        // can scroll.
        auto* rest = Object::Create("Rest", page)->Add<Widget>();
        rest->SetSize({480, 800});
        rest->Host().SetPosition(0, -500);
        page_->ResetPosition();
        carousel.Fill(entries, [this](Object& cell, std::size_t entry) {
            constexpr std::array kPictures{"banner-rain", "banner-free", "jacket-winter"};
            cell.Child("Loading")->SetShown(false);
            cell.Child("Texture")->Get<Texture>()->SetPictureName(kPictures[entry % kPictures.size()]);
            // Taps add up in order: "01" means a tap on entry 0 and then one on entry 1.
            cell.Get<Button>()->tap.Add([this, entry] { tapped_ += std::to_string(entry); });
        });
        return carousel;
    }
    // Takes the name of a cell, which can differ from the number of its entry: with two entries
    // there is also a cell "3".
    static float Place(const Carousel& carousel, std::string_view cell) {
        return carousel.Host().Child("BannerGrid")->Child(cell)->Position().x;
    }
    ScrollView* page_ = nullptr;
    std::string tapped_;
    int draws_ = 0;
};

TEST_F(CarouselTest, IsNotRedrawnUntilItMovesToTheNextBanner) {
    const Carousel& carousel = MakeCarousel(3);
    // Lets the first frames be drawn before the counting starts.
    Wait(1);
    Tick();
    Frames::SetDrawStep([this] { ++draws_; });
    // That makes about 5.3 seconds without a movement; the next 0.3 seconds must bring the change
    // to entry 1.
    Wait(4.3f);
    EXPECT_EQ(draws_, 0);
    EXPECT_EQ(carousel.Current(), 0U);
    Wait(0.3f);
    EXPECT_EQ(carousel.Current(), 1U);
    Wait(0.5f);
    EXPECT_FLOAT_EQ(Place(carousel, "1"), 0);
    EXPECT_FLOAT_EQ(Place(carousel, "2"), 430);
    EXPECT_FLOAT_EQ(Place(carousel, "0"), -430);
    // Time for two more movements, from 1 to 2 and from 2 to 0.
    Wait(2 * 6.1f);
    EXPECT_EQ(carousel.Current(), 0U);  // after the last banner, the first one follows
}

TEST_F(CarouselTest, DoesNotMoveWhileItIsScrolledOutOfView) {
    const Carousel& carousel = MakeCarousel(3);
    page_->MoveTo(page_->MaxOffset());
    // The scrolling itself causes drawing, which must be over before draws are counted.
    Tick(2);
    Frames::SetDrawStep([this] { ++draws_; });
    // In view, the carousel would have moved twice in this time.
    Wait(13);
    EXPECT_EQ(draws_, 0);
    page_->MoveTo(0);
    Wait(6.1f);
    EXPECT_EQ(carousel.Current(), 1U);
}

TEST_F(CarouselTest, ANonLoopingCarouselStopsAtItsFirstAndLastPages) {
    // Starts empty, so that the entries are added only after looping has been turned off.
    Carousel& book = MakeCarousel(0);
    book.SetEndless(false);
    book.Fill(2, [](Object&, std::size_t) {});
    Wait(7);
    EXPECT_EQ(book.Current(), 0U) << "a carousel that doesn't loop doesn't move by itself";
    const Vec2 place = PlaceOf(book.Host());
    Drag(place, {200, 0});
    EXPECT_FLOAT_EQ(Place(book, "0"), 0) << "the first page can't be dragged to the right";
    book.ShowNext();
    Tap(place);  // a tap doesn't stop the movement
    Wait(0.4f);
    EXPECT_FLOAT_EQ(Place(book, "1"), 0);
    // The last page is already shown, so neither this call nor the drag to the left may change
    // anything.
    book.ShowNext();
    Wait(0.4f);
    Drag(place, {-200, 0});
    Wait(0.4f);
    EXPECT_FLOAT_EQ(Place(book, "1"), 0);
    EXPECT_EQ(book.Current(), 1U);
}

TEST_F(CarouselTest, FollowsTheFingerAndSnapsToABanner) {
    const Carousel& carousel = MakeCarousel(3);
    const Vec2 place = PlaceOf(carousel.Host());
    // Each case starts where the one before it ended: 30 units are too few to leave 0, -80 leads
    // to 1, 80 back to 0, and 200 to the right wraps round to 2.
    const struct {
        Vec2 way;
        std::size_t current;
    } cases[] = {{{-30, 0}, 0}, {{-80, 0}, 1}, {{80, 0}, 0}, {{200, 30}, 2}};
    for (const auto& [way, current] : cases) {
        Drag(place, way);
        EXPECT_EQ(carousel.Current(), current) << way.x;
        Wait(0.3f);
        EXPECT_FLOAT_EQ(Place(carousel, std::to_string(current)), 0);
    }
    // The 30 units upwards in the last case must not have scrolled the page, and no drag may count
    // as a tap.
    EXPECT_EQ(page_->Offset(), 0);
    EXPECT_EQ(tapped_, "");
    // Pressed and moved by hand, because the finger has to rest before it is lifted. A drag of 80
    // was enough above, but here even 200 units don't change the entry.
    Touches::Press(0, place);
    Tick();
    Touches::Move(0, place - Vec2(200, 0));
    Tick();
    Touches::Move(0, place - Vec2(200, 150));  // the drag turns down, but still moves the carousel
    Tick();
    EXPECT_EQ(page_->Offset(), 0);
    Tick(2);
    Touches::Release(0, place - Vec2(200, 150));  // the finger has rested, so the carousel moves back
    Tick();
    EXPECT_EQ(carousel.Current(), 2U);
}

TEST_F(CarouselTest, VerticalDragsScrollThePage) {
    const Carousel& carousel = MakeCarousel(3);
    const Vec2 place = PlaceOf(carousel.Host());
    Drag(place, {20, 100});
    EXPECT_GT(page_->Offset(), 80);
    EXPECT_FLOAT_EQ(Place(carousel, "0"), 0);
    // Together with the 2.7 seconds below, this ends in the middle of an automatic movement, about
    // 5.7 seconds after the drag.
    Wait(3);
    page_->ResetPosition();
    Wait(2.7f);
    ASSERT_LT(Place(carousel, "0"), 0) << "the carousel is moving";
    Drag(place, {20, 100});  // the page also scrolls while the carousel moves
    EXPECT_GT(page_->Offset(), 80);
    Wait(0.3f);
    // Whichever entry the carousel chose, it must have come to rest exactly in the middle.
    EXPECT_FLOAT_EQ(Place(carousel, std::to_string(carousel.Current())), 0);
}

TEST_F(CarouselTest, ATapDuringAMovementHitsTheVisibleBanner) {
    const Carousel& carousel = MakeCarousel(3);
    const Vec2 place = PlaceOf(carousel.Host());
    // Hits entry 0, the first character expected in tapped_.
    Tap(carousel.Host());
    Wait(5.6f);
    ASSERT_LT(Place(carousel, "0"), 0) << "the carousel is moving";
    Wait(0.4f);
    Tap(place);  // the next banner is almost in place
    EXPECT_EQ(tapped_, "01");
}

TEST_F(CarouselTest, LoopsOnlyWithAtLeastTwoBanners) {
    Carousel& carousel = MakeCarousel(1);
    const Vec2 place = PlaceOf(carousel.Host());
    Drag(place, {-200, 0});
    Wait(7);
    EXPECT_FLOAT_EQ(Place(carousel, "0"), 0);
    // The function may be empty here, since there is no entry to fill a cell for. The wait that
    // follows covers the time of an automatic movement.
    carousel.Fill(0, {});
    Wait(7);
    carousel.Fill(2, [this](Object& cell, std::size_t entry) {
        cell.Get<Button>()->tap.Add([this, entry] { tapped_ += std::to_string(entry); });
    });
    Wait(0.1f);
    // The dots count entries, not cells.
    EXPECT_EQ(carousel.Host().Child("DotGrid")->First<PageDots>()->Count(), 2);
    for (int i = 0; i < 3; ++i) {
        Drag(place, {-200, 0});
        Wait(0.3f);
    }
    // Three drags lead from entry 0 to 1, 0 and 1 again. The cell now in the middle is "3", which
    // shows entry 3 % 2 = 1, as the tap confirms.
    EXPECT_FLOAT_EQ(Place(carousel, "3"), 0);
    Tap(place);
    EXPECT_EQ(tapped_, "1");
}

}  // namespace
