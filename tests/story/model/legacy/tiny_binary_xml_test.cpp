/*
 * Translates between the compact binary form and XML, where one byte names an element and the
 * version decides which. Reading is compared as XML text and writing as bytes.
 */
#include "story/model/legacy/tiny_binary_xml.h"

#include <gtest/gtest.h>

namespace ScriptEngine::Legacy {
namespace {

using namespace std::string_literals;

// The fourth byte is the length of the string table, which is empty here.
const std::string HEADER = "\x03\x01\x11\0\xFF"s;

std::string Xml(const pugi::xml_document& document) {
    std::ostringstream text;
    // Written without indentation or declaration, so the result can be compared with a short
    // literal.
    document.save(text, "", pugi::format_raw | pugi::format_no_declaration);
    return std::move(text).str();
}

TEST(TinyBinaryXml, ReadsTheElementNamesOfEachVersion) {
    const struct {
        ZephVer version;
        std::string bytes;
        const char* xml;
    } cases[] = {
        {ZephVer::VER_30, "\x03\x01\x11\0"s, ""},
        {ZephVer::VER_30, HEADER + "\x45\x46\x03\x34\x32\0\x01\x01"s, "<game><game_id>42</game_id></game>"},
        {ZephVer::VER_30, HEADER + "\x45\x5A\x01\x74\x01\x7B\x01\x87",
         "<game><select_g/><select_begin_id/><text_accessory_1/><text_text/></game>"},
        {ZephVer::VER_23, HEADER + "\x45\x5A\x01\x6C\x01\x75\x01\x7F\x01\x80",
         "<game><select_a_point/><select_begin_id/><text_charImgRB/><text_text/></game>"},
        {ZephVer::VER_30, "\x03\x01\x11\x02\x45\x45\x45\x45\x02"s, "<game/>"},  // skips the string table
        {ZephVer::VER_30,
         HEADER + "\x01\x03\x45\0\0\x02\x99\x45\x03"
                  "a\0\x03"
                  "b"s,
         "<game>b</game>"},
    };
    for (const auto& [version, bytes, xml] : cases) {
        const auto document = TinyBinaryXml(version).LoadBinaryXml(bytes);
        ASSERT_TRUE(document) << xml;
        EXPECT_EQ(Xml(*document), xml);
    }
}

TEST(TinyBinaryXml, LeavesOutElementsThatItsVersionDoesNotSupport) {
    pugi::xml_document document;
    document.load_string("<game><select_h>x</select_h><text><text_mode/></text><other>x</other></game>");
    // The ends of `text` and `game`. Neither version writes `text_mode` or `other`.
    const std::string text = "\x01\x01";
    EXPECT_EQ(*TinyBinaryXml(ZephVer::VER_30).WriteBinaryXml(document),
              HEADER + "\x45\x5B\x03x\0\x01\x76"s + text);
    EXPECT_EQ(*TinyBinaryXml(ZephVer::VER_23).WriteBinaryXml(document), HEADER + "\x45\x6E" + text);
}

}  // namespace
}  // namespace ScriptEngine::Legacy
