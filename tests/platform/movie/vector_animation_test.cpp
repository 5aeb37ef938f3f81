#include "platform/movie/vector_animation.h"

#include <gtest/gtest.h>

namespace {

// A triangle with a corner at `far`, and a line around it.
std::string Triangle(const std::string& far, const std::string& scale, const std::string& line) {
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

TEST(VectorAnimation, LeavesOutWhatHasNoEnd) {
    struct Case {
        std::string far, scale, line;
        bool isDrawn;
    };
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
        const Image empty(960, 960), picture = animation ? animation->Draw(0, {960, 960}) : empty;
        EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5)) << far << line;
        EXPECT_EQ(picture != empty, isDrawn) << far << line;
    }
}

TEST(VectorAnimation, LayersShowWhatIsThere) {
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
        if (read) read->Draw(0, {8, 8});
    }
}

}  // namespace
