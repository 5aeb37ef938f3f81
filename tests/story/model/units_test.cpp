/*
 * Checks the story's unit tree without reading any script: units are built by hand, linked with
 * UnitsAdd, and then searched, compared, titled or labelled. The story-wide tests add a sheet to a
 * StoryBody first, because labels and unused resources are worked out from the sheets. Label
 * lookups need a call of ResetLabelTable after the steps have been added. The last test covers the
 * views that are built from a snapshot of the current units.
 */
#include <gtest/gtest.h>

#include "story/model/units/block_data.h"
#include "story/model/units/placements.h"
#include "story/model/units/story_body.h"
#include "story/model/units/visit.h"

namespace ScriptEngine {
namespace {

// Appends a new unit and returns it, so that calls can be nested: Add(*Add(*block)) puts a piece
// into a piece.
template <class T = ArticlePiece>
std::shared_ptr<T> Add(Unit& parent) {
    auto unit = std::make_shared<T>();
    parent.UnitsAdd(unit);
    return unit;
}

// Checks that Is<T>() is true exactly for the unit's own class and its base classes.
template <class Unit, class... Classes>
void ExpectClassesOf(const std::tuple<Classes...>*) {
    // The unit is created by its default constructor, so each class in the list needs one.
    const Unit unit;
    // Comparing whole vectors shows all wrong answers of a class at once. The expected values come
    // from the compiler, so a new class needs no new expectations.
    EXPECT_EQ((std::vector{unit.template Is<Classes>()...}),
              (std::vector{std::derived_from<Unit, Classes>...}))
        << Unit::CLASS_NAME;
}

// The pointer is never dereferenced and only carries the list of types. Bases adds classes that
// are asked for with Is but aren't created themselves.
template <class... All>
void ExpectClasses(const std::tuple<All...>*) {
    using Bases = std::tuple<All..., Article, Act, ActSequence>;
    (ExpectClassesOf<All>(static_cast<const Bases*>(nullptr)), ...);
}

TEST(StoryUnits, AreFoundByTheirClass) { ExpectClasses(static_cast<const UnitClasses*>(nullptr)); }

TEST(StoryUnits, AreFoundDepthFirst) {
    const auto block = std::make_shared<ArticleBlock>();
    const auto text = Add<ArticleText>(*Add(*block));
    const auto color = Add<ActTextColor>(*text);
    const auto second = Add(*block);
    const auto inner = Add(*second);
    EXPECT_EQ(block->Search<ActTextColor>(), color);
    EXPECT_EQ(block->Search<ArticleSound>(), nullptr);
    // The three pieces are the one that holds the text, then second, then inner. A unit comes
    // before its children, and the block itself isn't a piece, so inner has index 2.
    EXPECT_EQ(block->SearchUnits<ArticlePiece>().size(), 3);
    EXPECT_EQ(block->SearchUnits<ArticlePiece>()[2], inner);
    // The search climbs through all levels: from the colour to the text, the piece and then the
    // block.
    EXPECT_EQ(color->SearchParent<ArticleBlock>(), block->Units[0]);
    EXPECT_EQ(color->SearchParent<Sheet>(), nullptr);
}

TEST(StoryUnits, KnowTheirParentAndNeighbours) {
    auto block = std::make_shared<ArticleBlock>();
    const auto second = Add(*block);
    const auto first = std::make_shared<ArticlePiece>();
    // Inserting at 0 moves second to index 1. Adding null afterwards leaves the list as it is.
    block->UnitsInsert(0, first);
    block->UnitsAdd(nullptr);
    EXPECT_EQ(block->Units, (std::vector<std::shared_ptr<Unit>>{first, second}));
    first->RemoveSelf();
    EXPECT_EQ(block->Units.size(), 1);
    // RemoveSelf takes the unit out of the parent's list, but the unit still knows its former
    // parent.
    EXPECT_EQ(first->GetParent(), block);

    first->SetNext(second);
    // Clearing the next step changes one side only: second still names first as its previous step.
    first->SetNext(nullptr);
    EXPECT_EQ(first->GetNext(), nullptr);
    EXPECT_EQ(second->GetPrevious(), first);

    // Children must not own their parent. If they did, the block would survive this reset and
    // GetParent would still return it.
    block.reset();  // a step may still be in use when the story has been deleted
    EXPECT_EQ(second->GetParent(), nullptr);
}

TEST(StoryUnits, AreEqualIfTheyContinueTheSameEffect) {
    ActColorSequence left;
    ActColorSequence right;
    // Two sequences without a group are not the same effect, even if the rest of them is equal.
    EXPECT_FALSE(left.EqualsShallowly(&right));
    left.Group = right.Group = "VISIBLE_SOON.a.png";
    EXPECT_TRUE(left.EqualsShallowly(&right));
    EXPECT_FALSE(left.EqualsShallowly(nullptr));

    const ActSwap swap(ActFix(), "b.png", 5, 7);
    EXPECT_TRUE(swap.NeedShallow);
    // Swaps are compared by picture and frames. The placement doesn't count, so ActFix and ActMove
    // give equal swaps, while 8 instead of 7 as the last frame makes them differ.
    EXPECT_TRUE(swap.EqualsShallowly(std::make_unique<ActSwap>(ActMove(), "b.png", 5, 7).get()));
    EXPECT_FALSE(swap.EqualsShallowly(std::make_unique<ActSwap>(ActFix(), "b.png", 5, 8).get()));
    EXPECT_FALSE(swap.EqualsShallowly(&left));
}

// A code needs '#' and six hexadecimal digits: in "#ff8000" the middle pair 80 is 128, so green is
// 128 / 255. Everything else here gives opaque black. "#-f8000" has the right length, but a minus
// sign isn't a digit, although many number parsers would accept it.
TEST(StoryUnits, ConvertColourCodes) {
    const struct {
        const char* code;
        glm::vec4 color;
    } cases[] = {
        {"#ff8000", {1, 128 / 255.0f, 0, 1}},
        {"ff8000", {0, 0, 0, 1}},
        {"#ff80", {0, 0, 0, 1}},
        {"#ff80zz", {0, 0, 0, 1}},
        {"#-f8000", {0, 0, 0, 1}},
        {"", {0, 0, 0, 1}},
    };
    for (const auto& [code, color] : cases) {
        ActTextColor act;
        act.ColorCode = code;
        EXPECT_EQ(act.GetColor(), color) << code;
    }
}

TEST(StoryUnits, TheAverageScaleUsesTheLargerOfWidthAndHeight) {
    ActScaleSequence sequence;
    // Without passes the average is 0, not the result of a division by zero.
    EXPECT_EQ(sequence.Average(), 0);
    // The larger of the first two values counts in each pass: 5 from {1, 5} and 3 from {3, 0}, so
    // the average is (5 + 3) / 2 = 4. The values after them have no influence.
    sequence.Add({1, 5, 2, 9});
    sequence.Add({3, 0, 0});
    EXPECT_EQ(sequence.Average(), 4);
}

TEST(StoryUnits, HaveTitlesThatDescribeTheirContent) {
    ActSleep sleep;
    ActSound sound;
    sound.Source = SoundSourceType::VOICE;
    ArticleText text;
    // A text without a message still gets its prefix and the space after it.
    EXPECT_EQ(text.ToTitle(), "[text] ");
    text.Message = "Hello";
    EXPECT_EQ(text.ToTitle(), "[text] Hello");
    EXPECT_EQ(sleep.ToTitle(), "[sleep(0)]");
    EXPECT_EQ(sound.ToTitle(), "[sound(VOICE)]");
    EXPECT_EQ(ActJump().ToTitle(), "[jump]");
    EXPECT_EQ(ArticlePiece().ToTitle(), "[piece] ");
}

TEST(Labels, StepsAreFoundByTheirWrittenOrGeneratedLabels) {
    StoryBody story;
    const auto sheet = std::make_shared<Sheet>();
    story.AddSheet(sheet);
    const auto block = Add<ArticleBlock>(*sheet);
    const auto first = Add(*block);
    const auto unnamed = Add(*block);
    const auto last = Add(*block);
    Add(*last)->Label = "too deep";
    first->Label = last->Label = "a";

    story.ResetLabelTable();
    // Two steps have the label "a", and the later one wins. Only steps directly in a block are
    // entered, so the piece inside last isn't found.
    EXPECT_EQ(story.GetPiece("a"), last);
    EXPECT_EQ(story.GetPiece("too deep"), nullptr);
    EXPECT_EQ(story.GetPiece(std::nullopt), nullptr);
    const auto label = unnamed->Label;
    ASSERT_TRUE(label);
    EXPECT_TRUE(label->starts_with('@') && label->ends_with(".0001")) << *label;
    // A second reset must keep generated labels, or jumps that were stored with the first one
    // would lead nowhere.
    story.ResetLabelTable();
    EXPECT_EQ(unnamed->Label, label);
    EXPECT_EQ(story.GetPiece(label), unnamed);
}

TEST(StoryResources, AreDeletedUnlessAPictureUsesThem) {
    StoryBody story;
    const auto sheet = std::make_shared<Sheet>();
    story.AddSheet(sheet);
    const auto block = Add<ArticleBlock>(*sheet);
    for (const char* name : {"b.png", "a.PNG", "b.png", "missing.png"})
        Add<ArticleImage>(*block)->Name = name;
    Add<ArticleImage>(*block);
    for (const char* name : {"a.PNG", "theme.mp3", "b.png", "noextension"}) {
        story.Resources.Set(name, Resource(name, "data"));
    }
    // The extension is compared with its case, so "a.PNG" doesn't count as an image. It still
    // survives the clean-up below, which goes by use and not by type.
    EXPECT_TRUE(story.Resources.Find("b.png")->IsImage());
    EXPECT_FALSE(story.Resources.Find("a.PNG")->IsImage());
    EXPECT_EQ(story.Resources.Find("noextension")->Ext, "");

    story.GarbageCollectResources();
    std::vector<std::string> names;
    for (const auto& [name, resource] : story.Resources) names.push_back(name);
    // The order is that of the pictures, although "a.PNG" was stored first. The repeated "b.png"
    // appears once, and neither "missing.png" nor the picture without a name creates a resource.
    EXPECT_EQ(names, (std::vector<std::string>{"b.png", "a.PNG"}));
}

TEST(ScrollingViews, EachStepProvidesItsTextMusicAndPictures) {
    CurrentUnits current;
    EXPECT_EQ(Line(current).articleBgm, nullptr);
    EXPECT_TRUE(Image(current).imageName.empty());

    current.CurrentText = std::make_shared<ArticleText>();
    // Gaps in the lists must be skipped. With two sounds, the first is the music.
    current.Sounds = {std::make_shared<ArticleSound>(), nullptr, std::make_shared<ArticleSound>()};
    const auto picture = std::make_shared<ArticleImage>();
    picture->Name = "a.png";
    const auto background = std::make_shared<ArticleImage>();
    background->Name = "sky.jpg";
    current.CurrentImages = {nullptr, background, std::make_shared<ArticleImage>(),
                             picture, nullptr,    picture};
    const Line line(current);
    EXPECT_EQ(line.articleText, current.CurrentText);
    EXPECT_EQ(line.articleBgm, current.Sounds[0]);
    // Null entries and pictures without a name are left out, while a picture that is used twice
    // stays in the list twice.
    EXPECT_EQ(Image(current).imageName, (std::vector<std::string>{"sky.jpg", "a.png", "a.png"}));
}

}  // namespace
}  // namespace ScriptEngine
