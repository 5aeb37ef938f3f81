/*
 * Builds stories for the tests from script files or from a few XML elements, and turns stories
 * into comparable text. Loader results pass through Checked, which reports a failure but still
 * returns a usable story, so callers can dereference it at once. BlockOf wraps its elements in a
 * minimal script with one scenario and searches the resulting sheet for its block.
 */
#include "tests/story/model/stories.h"

#include <gtest/gtest.h>

#include "tests/support/files.h"

namespace ScriptEngine {
namespace {

std::string Script(const char* name) {
    std::ifstream file(SourceFolder() / "tests/story/model/scripts" / name);
    return {std::istreambuf_iterator<char>(file), {}};
}

}  // namespace

std::string RichXml() { return Script("rich.xml"); }
std::string RichJson() { return Script("rich.json"); }

std::shared_ptr<StoryBody> Checked(const StoryResult& story) {
    // The error is read only if the check fails, because the message of a passed check isn't
    // evaluated.
    EXPECT_TRUE(story) << story.error().ToString();
    return story ? *story : std::make_shared<StoryBody>();
}

std::shared_ptr<ArticleBlock> BlockOf(std::string_view elements, const StorySettings& settings) {
    constexpr std::string_view DOCUMENT = R"(<GAME><VIEW_NAME>[USER_FIRST_NAME]</VIEW_NAME>
        <NAMES><NAME><VIEW_INDEX>1</VIEW_INDEX><VIEW_NAME>Aoi</VIEW_NAME><IMAGE_LIST><IMAGE>aoi.png</IMAGE></IMAGE_LIST>
        </NAME></NAMES><SCENARIO><SCENARIO_ID>1</SCENARIO_ID><TEXTS><TEXT><TEXT_NO>5</TEXT_NO>{}</TEXT></TEXTS></SCENARIO>
        </GAME>)";
    const auto story = Checked(Loader(settings).RetrieveXml(fmt::format(DOCUMENT, elements)));
    // Sheets are found by their position from 1, which is also the scenario's number here.
    const auto* sheet = story->Sheets.Find(1);
    EXPECT_TRUE(sheet);
    return sheet ? (*sheet)->Search<ArticleBlock>() : std::make_shared<ArticleBlock>();
}

std::string Serialize(const StoryBody& story) {
    std::string all = boost::json::serialize(story.ToHash());
    // ToHash doesn't stand for the resources here, so their names, extensions and bytes are
    // appended.
    for (const auto& [name, resource] : story.Resources) {
        all += fmt::format("\n{} {} {}", name, resource.Ext, resource.Data);
    }
    return all;
}

}  // namespace ScriptEngine
