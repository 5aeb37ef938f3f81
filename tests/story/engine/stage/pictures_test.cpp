// The stage as the reader sees it.
#include "tests/story/engine/stage/stage_run.h"

namespace ScriptEngine {
namespace {

class StagePictures : public StageRun {
protected:
    void ShowScene(const std::string& person) const {
        Show({{FarType::BACKGROUND, MakeImage("bookshop", {MakeFix(AnchorType::CENTER, {1, 0})})},
              {FarType::BASE_C, MakeImage(person, {MakeFix(AnchorType::CENTER, {0, 1.05f})})}});
    }
};

// How much of a part of two pictures, in pixels from the upper left corner, differs.
float Difference(const ::Image& a, const ::Image& b, const Rect& part) {
    int different = 0;
    for (int y = static_cast<int>(part.y); y < static_cast<int>(part.Top()); ++y) {
        for (int x = static_cast<int>(part.x); x < static_cast<int>(part.Right()); ++x) {
            different += a.Row(y)[x] != b.Row(y)[x];
        }
    }
    return static_cast<float>(different) / (part.width * part.height);
}

TEST_F(StagePictures, AnExpressionChangesAndNothingElse) {
    Tick(2);
    Look("loading");
    const ::Image loading = Picture();
    ShowScene("ren");
    Tick();
    const ::Image calm = Picture();
    Look("ren");
    EXPECT_GT(Difference(loading, calm, {0, 0, 800, 450}), 0.9f);
    ShowScene("ren-laugh");
    EXPECT_FALSE(GetStage().IsRunningEffect());
    Tick();
    const ::Image laughing = Picture();
    Look("ren-laugh");
    EXPECT_GT(Difference(calm, laughing, {330, 100, 140, 110}), 0.05f);
    EXPECT_EQ(Difference(calm, laughing, {0, 0, 800, 60}), 0);
    EXPECT_EQ(Difference(calm, laughing, {0, 280, 800, 170}), 0);
}

}  // namespace
}  // namespace ScriptEngine
