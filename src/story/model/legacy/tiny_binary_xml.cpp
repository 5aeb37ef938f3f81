/*
 * Translates between a pugixml tree and a stream of single-byte tokens. The constructor builds the
 * table of names for one version, and both directions share it: an element's byte is FIRST_NAME
 * plus the index of its name. Loading walks the bytes once, with `current` and `depth` as the
 * place in the tree, while saving descends the tree recursively. Moving a name in the table would
 * therefore change the meaning of existing scripts.
 */
#include "story/model/legacy/tiny_binary_xml.h"

namespace ScriptEngine::Legacy {
namespace {

using namespace std::string_view_literals;

// Bytes that don't stand for an element's name. All except END and STR_I are ignored.
enum GlobalToken : std::uint8_t { SWITCH_PAGE, END, ENTITY, STR_I };

constexpr std::uint8_t FIRST_NAME = 0x45;
constexpr const char* ROOT = "game";

// The start of each script: the version, the public identifier, the character set, the length of a string
// table, which is never used, and a byte that is ignored.
constexpr std::string_view HEADER = "\x03\x01\x11\x00\xFF"sv;
constexpr std::size_t TABLE_LENGTH_PLACE = 3;

// Scripts have six levels of elements. The limit protects the recursive functions that walk through the tree.
constexpr int DEEPEST = 32;

std::vector<std::string> LocalTokens(ZephVer version) {
    const bool isOld = version == ZephVer::VER_23;
    std::vector<std::string> names{ROOT,        "game_id",   "game_name", "app_name",    "today_play_max",
                                   "game_type", "view_name", "textImage", "resources",   "image",
                                   "sound",     "scenarios", "scenario",  "scenario_no", "next_no"};
    const std::string_view letters = isOld ? "abcdef" : "abcdefgh";
    // The ending is the outer loop, so the plain names of all letters come before the first
    // _point. The 15 names above put select_a at 0x45 + 15 = 0x54, and select_a_point at 0x5A with
    // six letters or 0x5C with eight.
    for (const char* ending : {"", "_point", "_id", "_next_no"})
        for (const char letter : letters) names.push_back(fmt::format("select_{}{}", letter, ending));
    const auto add = [&names](std::initializer_list<const char*> more) {
        names.insert(names.end(), more.begin(), more.end());
    };
    add({"select_begin_id", "texts", "text", "text_no", "text_end", "text_mode", "text_backImg"});
    // Both branches must add four names: the names after them then stay eight bytes higher in the
    // newer version, as the two extra letters require.
    if (isOld) {
        add({"text_charImgR", "text_charImgL", "text_charImgRB", "text_charImgLB"});
    } else {
        add({"text_accessory_1", "text_charImgL", "text_charImgR", "text_accessory_2"});
    }
    add({"text_voice", "text_blind", "text_size", "text_char_vive", "text_str_vive", "text_device_vive",
         "text_scroll", "text_flash", "text_text"});
    return names;
}

void SetText(pugi::xml_node node, const std::string& text) {
    // A second string in an element replaces the first, along with child elements that were read
    // before it.
    node.remove_children();
    node.append_child(pugi::node_pcdata).set_value(text.c_str());
}

// Scripts of version 2.3 may lack the root element.
void AddRoot(pugi::xml_document& document) {
    if (document.child(ROOT)) return;
    // Adding the root last and moving the nodes before it one by one keeps their order. An empty
    // document gets an empty root.
    pugi::xml_node root = document.append_child(ROOT);
    while (document.first_child() != root) root.append_move(document.first_child());
}

}  // namespace

TinyBinaryXml::TinyBinaryXml(ZephVer version, Charset charset)
    : version_(version), charset_(charset), elementNames_(LocalTokens(version)) {}

Result<pugi::xml_document> TinyBinaryXml::LoadBinaryXml(std::string_view bytes) const {
    if (bytes.size() <= TABLE_LENGTH_PLACE) return Failure("The script is shorter than its header", "byte 0");
    pugi::xml_document document;
    pugi::xml_node current = document;
    int depth = 0;
    // The length is cast to unsigned so that values above 127 don't turn negative. A table of 10
    // bytes puts the first token at 10 + 5 = 15. If that is past the end, the loop doesn't run.
    const std::size_t start = static_cast<std::uint8_t>(bytes[TABLE_LENGTH_PLACE]) + HEADER.size();
    for (std::size_t place = start; place < bytes.size(); ++place) {
        const auto token = static_cast<std::uint8_t>(bytes[place]);
        if (token == STR_I) {
            const std::size_t text = place + 1;
            // Jumps over the whole string, so that its characters aren't taken for tokens. Without
            // a closing zero byte, it runs to the end of the data.
            place = std::min(bytes.find('\0', text), bytes.size());
            if (depth > 0) SetText(current, ToUtf8(bytes.substr(text, place - text), charset_));
        } else if (token == END && depth > 0) {
            current = current.parent();
            --depth;
        } else if (token >= FIRST_NAME && token < FIRST_NAME + elementNames_.size()) {
            if (++depth > DEEPEST)
                return Failure("The script is nested too deeply", fmt::format("byte {}", place));
            current = current.append_child(elementNames_[token - FIRST_NAME].c_str());
        }
    }
    if (version_ == ZephVer::VER_23) AddRoot(document);
    if (document.first_child() != document.last_child()) return Failure("The script has two roots", "");
    return document;
}

Result<std::string> TinyBinaryXml::WriteBinaryXml(const pugi::xml_document& document) const {
    std::string bytes(HEADER);
    if (!WriteBytes(document.first_child(), bytes))
        return Failure("The script has a character that the encoding lacks", "");
    return bytes;
}

bool TinyBinaryXml::WriteBytes(pugi::xml_node node, std::string& bytes) const {
    if (node.type() == pugi::node_pcdata) {
        const auto text = FromUtf8(node.value(), charset_);
        bytes += static_cast<char>(STR_I);
        bytes += text.value_or("");
        bytes += '\0';
        return text.has_value();
    }
    const auto name = std::find(elementNames_.begin(), elementNames_.end(), node.name());
    // Comments have an empty name and are dropped here too. So is the null node of an empty
    // document, which leaves just the header.
    if (name == elementNames_.end() || !node.first_child()) return true;
    bytes += static_cast<char>(FIRST_NAME + (name - elementNames_.begin()));
    for (const pugi::xml_node child : node)
        if (!WriteBytes(child, bytes)) return false;
    bytes += static_cast<char>(END);
    return true;
}

}  // namespace ScriptEngine::Legacy
