/*
 * Feeds small Lottie files, built as JSON text, to the reader and checks which are refused, which
 * are drawn, and that neither takes long. Limits act at two points: Read() returns null for a file
 * it refuses as a whole, while Draw() can leave out a single shape and return an empty picture.
 * The function passed to Read() supplies the bytes of the pictures that a file refers to, and
 * returns nothing where a test needs none.
 */
#include "platform/movie/vector_animation.h"

#include <gtest/gtest.h>

#include "platform/files/files.h"
#include "tests/support/files.h"

namespace {

// A triangle with a corner at `far`, and a line around it.
std::string Triangle(const std::string& far, const std::string& scale, const std::string& line) {
    // The corner has `far` as both of its coordinates, and `scale` is a percentage for both axes.
    // `line` is put into the stroke as it is, so it must be a list of JSON fields without a comma
    // at its end. Doubled braces become single ones in the result.
    return fmt::format(
        R"({{"v":"5.5","fr":30,"ip":0,"op":30,"w":100,"h":100,"layers":[{{"ty":4,"ip":0,"op":30,"st":0,
        "ks":{{"o":{{"k":100}},"r":{{"k":0}},"p":{{"k":[0,0,0]}},"a":{{"k":[0,0,0]}},"s":{{"k":[{1},{1},100]}}}},
        "shapes":[{{"ty":"gr","it":[
            {{"ty":"sh","ks":{{"k":{{"i":[[0,0],[0,0],[0,0]],"o":[[0,0],[0,0],[0,0]],
                                  "v":[[0,0],[{0},{0}],[50,0]],"c":true}}}}}},
            {{"ty":"st","c":{{"k":[1,0,0,1]}},"o":{{"k":100}},{2}}},
            {{"ty":"fl","c":{{"k":[1,0,0,1]}},"o":{{"k":100}}}},
            {{"ty":"tr","p":{{"k":[0,0]}},"a":{{"k":[0,0]}},"s":{{"k":[100,100]}},"r":{{"k":0}},"o":{{"k":100}}}}
        ]}}]}}]}})",
        far, scale, line);
}

TEST(VectorAnimation, SkipsHugeCoordinatesAndTinyDashes) {
    struct Case {
        std::string far, scale, line;
        bool isDrawn;
    };
    // The limits must hold for the result, not just for single numbers: 90000 at 90000 percent is
    // 81 million. The outline of the triangle with its corner at 20000 is about 56,600 long.
    // Dashes and gaps of 5 divide it into some 5,700 dashes, but those of 0.001 into 28 million.
    const Case cases[] = {
        {"90", "100", R"("w":{"k":3})", true},
        {"20000", "100", R"("w":{"k":3},"d":[{"n":"d","v":{"k":5}},{"n":"g","v":{"k":5}}])", true},
        {"2147483647", "100", R"("w":{"k":3})", false},
        {"90000", "90000", R"("w":{"k":3})", false},
        {"100", "100", R"("w":{"k":2000000000})", false},
        {"20000", "100", R"("w":{"k":3},"d":[{"n":"d","v":{"k":0.001}},{"n":"g","v":{"k":0.001}}])", false},
    };
    for (const auto& [far, scale, line, isDrawn] : cases) {
        const auto start = std::chrono::steady_clock::now();
        const auto animation =
            VectorAnimation::Read(Triangle(far, scale, line), [](auto) { return std::nullopt; });
        // A file that can't be read counts as not drawn, so a case may be stopped by Read() or by
        // Draw().
        const Image empty(960, 960), picture = animation ? animation->Draw(0, {960, 960}) : empty;
        EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5)) << far << line;
        EXPECT_EQ(picture != empty, isDrawn) << far << line;
    }
}

TEST(VectorAnimation, RejectsMissingAndCircularLayerReferences) {
    // The first picture is declared but can't be loaded, which is no reason to refuse the file. In
    // the fourth case, the asset contains a layer that shows the asset itself. Its id is a number
    // and the reference a text, and the circle must be found all the same. In the last case, a
    // layer is its own parent.
    const struct {
        const char *assets, *layer;
        bool isRead;
    } cases[] = {
        {R"({"id":"a","w":8,"h":8,"p":"a.png"})", R"("ty":2,"refId":"a")", true},
        {R"({"id":"a","w":8,"h":8,"p":"a.png"})", R"("ty":2,"refId":"b")", false},
        {"", R"("ty":2)", false},
        {R"({"id":1,"layers":[{"ty":0,"refId":"1","ks":{},"op":60}]})", R"("ty":0,"refId":"1")", false},
        {"", R"("ty":3,"ind":1,"parent":1)", false},
    };
    for (const auto& [assets, layer, isRead] : cases) {
        const std::string animation = fmt::format(
            R"({{"v":"5.5","fr":30,"ip":0,"op":60,"w":8,"h":8,"assets":[{}],"layers":[{{{},"ks":{{}},"op":60}}]}})",
            assets, layer);
        const auto read = VectorAnimation::Read(animation, [](auto) { return std::nullopt; });
        EXPECT_EQ(read != nullptr, isRead) << animation;
        // Drawing must also work without the picture that couldn't be loaded.
        if (read) read->Draw(0, {8, 8});
    }
}

// A star with many lines in the same rows of pixels. They must be sorted in each row, so each further corner
// makes all of them slower to draw.
TEST(VectorAnimation, SkipsShapesThatAreSlowToDraw) {
    // The spikes reach from 50 to 2000 around a corner of a picture 400 wide, so they run across
    // many of its rows. 20 corners make 40 lines, 3000 make 6000.
    for (const auto& [corners, isDrawn] : {std::pair(20, true), std::pair(3000, false)}) {
        const auto star = VectorAnimation::Read(
            fmt::format(
                R"({{"v":"5.5","fr":30,"ip":0,"op":60,"w":400,"h":400,"layers":[{{"ty":4,"ks":{{}},"op":60,"shapes":[
                {{"ty":"gr","it":[{{"ty":"sr","sy":1,"pt":{{"k":{}}},"p":{{"k":[0,0]}},"r":{{"k":0}},"or":{{"k":2000}},
                "os":{{"k":0}},"ir":{{"k":50}},"is":{{"k":0}}}},{{"ty":"fl","c":{{"k":[1,0,0,1]}},"o":{{"k":100}}}},
                {{"ty":"tr"}}]}}]}}]}})",
                corners),
            [](auto) { return std::nullopt; });
        // The file itself is accepted even with 3000 corners. Only its shape is left out when
        // drawing.
        ASSERT_TRUE(star);
        EXPECT_EQ(star->Draw(0, {400, 400}) != Image(400, 400), isDrawn) << corners;
    }
}

// Without limits, these small files would fill the memory, or take minutes to check.
TEST(VectorAnimation, SmallFilesCannotFillTheMemoryOrTakeMinutesToCheck) {
    const std::string square = R"({"ty":"rc","s":{"k":[9,9]},"p":{"k":[0,0]}},)";
    const auto copies = [](int count) {
        return fmt::format(R"({{"ty":"rp","c":{{"k":{}}},"tr":{{"ty":"tr"}}}},)", count);
    };
    const auto shapes = [](const std::string& list) {
        return fmt::format(R"({{"ty":4,"ks":{{}},"op":60,"shapes":[{}{{"ty":"tr"}}]}})", list);
    };
    std::string chain = R"({"ty":3,"ks":{},"op":60,"ind":0})";
    // Layer 89 has layer 88 as its parent, but layer 90 has layer 0 again. So no layer has more
    // than 90 others above it, and all 10,000 may be read.
    for (int i = 1; i < 10'000; ++i)
        chain += fmt::format(R"(,{{"ty":3,"ks":{{}},"op":60,"ind":{},"parent":{}}})", i, i % 90 ? i - 1 : 0);
    // Repeaters multiply: 300 copies of 300 copies are 90,000 squares, and 100 stars of 90,000
    // corners have 9 million, each from a few bytes of text.
    const struct {
        const char* what;
        std::string layers;
        bool isRead;
    } cases[] = {
        {"copies", shapes(square + copies(100)), true},
        {"copies of copies", shapes(square + copies(300) + copies(300)), false},
        {"corners", shapes(R"({"ty":"sr","pt":{"k":5}},)" + copies(100)), true},
        {"too many corners", shapes(R"({"ty":"sr","pt":{"k":90000}},)" + copies(100)), false},
        {"many layers", chain, true},
    };
    for (const auto& [what, layers, isRead] : cases) {
        const auto start = std::chrono::steady_clock::now();
        const std::string animation =
            fmt::format(R"({{"v":"5.5","fr":30,"ip":0,"op":60,"w":8,"h":8,"layers":[{}]}})", layers);
        EXPECT_EQ(VectorAnimation::Read(animation, [](auto) { return std::nullopt; }) != nullptr, isRead)
            << what;
        EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(10)) << what;
    }
}

TEST(VectorAnimation, LimitsTheSizeOfItsPictures) {
    const auto read = [](std::uint32_t side, int count) {
        TemporaryFolder folder;
        Image(1, 1, 0xff00ff00).SavePng(folder.Path() / "a.png");
        std::string png = *Files::Read(folder.Path() / "a.png");
        // Each number has four bytes, the highest first: 30'000 becomes 0, 0, 117, 48. The data
        // after the header is still that of one pixel, so a tiny file claims to be huge.
        for (const std::size_t at : {16, 20})  // the header of a PNG has its width and height
            for (int i = 0; i < 4; ++i) png[at + i] = static_cast<char>(side >> (24 - 8 * i));
        std::string assets;
        for (int i = 0; i < count; ++i)
            assets += fmt::format(R"({}{{"id":"{}","w":8,"h":8,"p":"a"}})", i ? "," : "", i);
        // No layer uses the pictures, so they must be checked as soon as the file is read.
        return VectorAnimation::Read(
                   fmt::format(
                       R"({{"v":"5.5","fr":30,"ip":0,"op":60,"w":8,"h":8,"assets":[{}],"layers":[]}})",
                       assets),
                   [&](auto) { return png; }) != nullptr;
    };
    EXPECT_TRUE(read(1, 3));
    EXPECT_FALSE(read(30'000, 1));
    // Three pictures of 3000 by 3000 claim 27 million pixels together, though they all come from
    // the same few bytes.
    EXPECT_FALSE(read(3000, 3));
}

}  // namespace
