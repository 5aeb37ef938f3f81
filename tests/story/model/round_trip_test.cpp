// Writes stories, reads them again, and compares them.

#include <gtest/gtest.h>

#include "tests/story/model/stories.h"

namespace ScriptEngine {
namespace {

// Pairs a packing method with the header that the loader must report once it has read the package
// back. The encrypted form expects JSON, just like the plain JSON form.
struct Form {
    const char* name;
    Result<std::string> (Loader::*pack)(const StoryBody&) const;
    Loader::HeaderType header;
};

class RoundTrip : public testing::TestWithParam<Form> {};

TEST_P(RoundTrip, PackingAndLoadingKeepsTheWholeStory) {
    const auto story = Checked(Loader().RetrieveXml(RichXml()));
    ASSERT_EQ(story->Sheets.size(), 3);
    for (const char* name : {"aoi_smile.png", "theme", "empty.mp3"}) {
        // The length 7 is needed because the data starts with a zero byte, where std::string would
        // otherwise stop and stay empty. "empty.mp3" is the name that starts with 'e' and gets no
        // data.
        story->Resources.Set(name, Resource(name, *name == 'e' ? "" : std::string("\0bytes\xff", 7)));
    }
    Loader loader({.cipherSeed = "seed"});
    const auto package = (loader.*GetParam().pack)(*story);
    ASSERT_TRUE(package) << package.error().ToString();
    // TryLoad isn't told which form it receives. The same loader packs and loads, so both steps
    // use the same seed.
    EXPECT_EQ(Serialize(*Checked(loader.TryLoad(*package))), Serialize(*story));
    EXPECT_EQ(loader.Header(), GetParam().header);
    EXPECT_TRUE(loader.Problems().empty());
}

INSTANTIATE_TEST_SUITE_P(Forms, RoundTrip,
                         testing::Values(Form{"Json", &Loader::PackQs4j, Loader::HeaderType::JSON},
                                         Form{"Xml", &Loader::PackQs4x, Loader::HeaderType::XML},
                                         Form{"Encrypted", &Loader::PackQs4c, Loader::HeaderType::JSON}),
                         [](const auto& form) { return form.param.name; });

TEST(RoundTrip, ReadingAndWritingJsonKeepsEveryField) {
    const auto story = Checked(Loader().RetrieveJson(RichJson()));
    // Parsing and serializing the script drops its white space, but the order of its keys still
    // counts.
    EXPECT_EQ(boost::json::serialize(story->ToHash()),
              boost::json::serialize(boost::json::parse(RichJson())));
}

}  // namespace
}  // namespace ScriptEngine
