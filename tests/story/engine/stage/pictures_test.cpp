// Compares pictures of the whole stage.
#include "platform/draw/display.h"
#include "tests/story/engine/stage/stage_run.h"

namespace ScriptEngine {
namespace {

class StagePictures : public StageRun {
protected:
    StagePictures() : StageRun({400, 225}) {}  // half the size of the story's pictures
    void ShowScene(const std::string& person) const {
        Show({{FarType::BACKGROUND, MakeImage("bookshop", {MakeFix(AnchorType::CENTER, {1, 0})})},
              {FarType::BASE_C, MakeImage(person, {MakeFix(AnchorType::CENTER, {0, 1.05f})})}});
    }
};

// The share of pixels that differ in this part. (0, 0) is the upper left corner.
float Difference(const ::Image& a, const ::Image& b, const Rect& part) {
    int different = 0;
    for (int y = static_cast<int>(part.y); y < static_cast<int>(part.Top()); ++y) {
        for (int x = static_cast<int>(part.x); x < static_cast<int>(part.Right()); ++x) {
            different += a.Row(y)[x] != b.Row(y)[x];
        }
    }
    return static_cast<float>(different) / (part.width * part.height);
}

TEST_F(StagePictures, ANewExpressionChangesOnlyTheFace) {
    // The screen in the very next frame, even if some pictures are still being prepared.
    const auto next = [] {
        Tick();
        return Display::Screenshot();
    };
    const ::Image loading = next();
    ShowScene("ren");
    const ::Image calm = next();
    EXPECT_GT(Difference(loading, calm, {0, 0, 400, 225}), 0.9f);
    ShowScene("ren-laugh");
    EXPECT_FALSE(GetStage().IsRunningEffect());
    const ::Image laughing = next();
    EXPECT_GT(Difference(calm, laughing, {165, 50, 70, 55}), 0.05f);
    EXPECT_EQ(Difference(calm, laughing, {0, 0, 400, 30}), 0);
    EXPECT_EQ(Difference(calm, laughing, {0, 140, 400, 85}), 0);
    EXPECT_EQ(Difference(laughing, Picture(), {0, 0, 400, 225}), 0);
}

}  // namespace
}  // namespace ScriptEngine
