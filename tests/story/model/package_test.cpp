/*
 * Checks story packages from their bytes up to the loaded story, first plain and then encrypted.
 * Packages are mostly made with the real writer and then cut, extended or given a wrong header, so
 * each case differs from a valid one in a single place. Loading either fails with an error or
 * succeeds and leaves a list of problems in the loader, and the tests look at both.
 */
#include <gtest/gtest.h>

#include "story/model/package/cipher_loader.h"
#include "story/model/package/package_reader.h"
#include "story/model/package/package_writer.h"
#include "tests/story/model/stories.h"

namespace ScriptEngine {
namespace {

using namespace std::string_literals;

constexpr std::string_view SCRIPT = R"({"title":"A"})";

// Joins the header and the entries in the given order, names repeated or empty included. A failure
// of the writer isn't handled, so the entries must be valid.
std::string Packed(std::string_view header,
                   std::initializer_list<std::pair<std::string, std::string>> entries) {
    PackageWriter writer;
    writer.PushHeader(header);
    for (const auto& [name, data] : entries) writer.Push(name, data);
    return *std::move(writer).Finish();
}

// The names and sizes of a story's resources.
std::string ResourcesOf(const StoryBody& story) {
    std::string all;
    for (const auto& [name, resource] : story.Resources)
        all += fmt::format("{}:{} ", name, resource.Length());
    return all;
}

TEST(Package, MatchesItsFileFormat) {
    // The header is cut or filled with zeros to four bytes. Lengths have four bytes, lowest first,
    // and count bytes: "á" has 2 in UTF-8.
    EXPECT_EQ(Packed("QS4Jx", {{"á", "data"}}), "QS4J\x02\0\0\0\xC3\xA1\x04\0\0\0data"s);
    EXPECT_EQ(Packed("AB", {}), "AB\0\0"s);
}

TEST(Package, ReadsScriptAndResources) {
    // The script may have any name; an entry without a name ends the package.
    const std::string package = Packed(
        "QS4J",
        {{"x", std::string(SCRIPT)}, {"a.png", "12"}, {"b", ""}, {"a.png", "123"}, {"", ""}, {"c", ""}});
    Loader loader;
    // The second "a.png" replaces the first, so its size is 3, and "c" comes too late to be read.
    EXPECT_EQ(ResourcesOf(*Checked(loader.TryLoad(package))), "a.png:3 b:0 ");
    EXPECT_TRUE(loader.Problems().empty());
}

struct BrokenPackage {
    std::string bytes;
    std::string outcome;  // the failure, or the resources and the first problem with them
};

TEST(Package, ReportsWhatIsBrokenAndWhere) {
    // This package has 4 + 4 + 10 + 4 + 13 = 35 bytes. A bad length after it is therefore reported
    // at 39, and the data of "a.png" ends at 4 + 5 + 4 + 2 bytes further, at 50. A resource that
    // is cut short keeps the bytes it has and is only a problem, whereas a shortened script fails
    // in the JSON parser. A single byte at the end is too short for a length and is ignored.
    const std::string good = Packed("QS4J", {{"index.json", std::string(SCRIPT)}});
    const BrokenPackage cases[] = {
        {"", "This isn't a story package @ byte 0"},
        {"qs4j" + good.substr(4), "This isn't a story package @ byte 0"},
        {"QS4J", "The package contains no script @ byte 4"},
        {"QS4J\xff\xff\xff\xff", "An entry of the package has no valid length @ byte 4"},
        {"QS4J\x01\0\0\0x"s, "An entry of the package has no valid length @ byte 9"},
        {good.substr(0, good.size() - 1), "incomplete JSON @ byte 12 of the script"},
        {Packed("QS4J", {{"i", "[]"}}), "The script isn't an object"},
        {Packed("QS4X", {{"i", "<GAME>"}}), "Start-end tags mismatch @ line 1 of the script"},
        {good + "\x05\0\0\0a.png\xff\xff\xff\x7fxy"s,
         "a.png:2 \"a.png\" is cut short: 2 of 2147483647 bytes @ byte 50"},
        {good + "\xff\xff\xff\x7f"s, "An entry of the package has no valid length @ byte 39"},
        {good + "\x01"s, ""},
    };
    for (const auto& [bytes, outcome] : cases) {
        Loader loader;
        const auto story = loader.TryLoad(bytes);
        std::string found = story ? ResourcesOf(**story) : story.error().ToString();
        // Only the first problem is added. The space that ends each resource separates the two.
        if (story && !loader.Problems().empty()) found += loader.Problems()[0].ToString();
        EXPECT_EQ(found, outcome);
    }
}

TEST(Package, RepairsInvalidUtf8) {
    const std::string package = Packed("QS4J", {{"\xff.json", "{\"title\":\"\xE6\x9C\x88\xE6\x9C\"}"}});
    // The reader starts at the first entry, so the four bytes of the header are skipped.
    EXPECT_EQ(PackageReader(std::string_view(package).substr(4)).Take()->Name, "\uFFFD.json");
    // The last character lacks its third byte, and each of its two bytes becomes one U+FFFD.
    EXPECT_EQ(Checked(Loader().TryLoad(package))->Title, "月\uFFFD\uFFFD");
}

TEST(EncryptedPackage, UsesANewNonceEachTime) {
    const std::string plain = Packed("QS4J", {{"index.json", std::string(SCRIPT)}});
    const CipherLoader cipher("seed");
    const std::string first = *cipher.Encode(plain);
    const std::string second = *cipher.Encode(plain);
    EXPECT_EQ(first.substr(0, 4), "QS4C");
    // The encrypted data starts after 4 bytes of header, 8 of nonce and 4 of length. The plain
    // text is the same, so a difference here comes from the nonce.
    EXPECT_NE(first.substr(16), second.substr(16));
    EXPECT_EQ(*cipher.Decode(first), plain);
    EXPECT_EQ(*cipher.Decode(second), plain);
}

TEST(EncryptedPackage, MatchesItsFileFormat) {
    // SHA-1 of "seed" and the nonce "12345678" begins with the bytes 78 d5 b4.
    EXPECT_EQ(*CipherLoader("seed").Decode("QS4C12345678\x03\0\0\0\x78\xd5\xb4"s), "\0\0\0"s);
}

TEST(EncryptedPackage, ReportsWhyItCannotBeRead) {
    const StorySettings settings{.cipherSeed = "seed"};
    const std::string package = *Loader(settings).PackQs4c(*Checked(Loader().RetrieveJson(SCRIPT)));
    // Loading removes one layer of encryption, and what is inside must then be a plain package.
    const std::string twice = *CipherLoader("seed").Encode(package);
    const struct {
        StorySettings settings;
        std::string bytes;
        const char* failure;
    } cases[] = {
        {{}, package, "No seed is set for encrypted packages"},
        {{.cipherSeed = "other"}, package, "This isn't a story package @ byte 0"},
        {settings, package.substr(0, 14), "The encrypted package has no valid length @ byte 12"},
        {settings, package.substr(0, 16), "This isn't a story package @ byte 0"},
        {settings, "QS4C12345678\xff\xff\xff\xff", "The encrypted package has no valid length @ byte 12"},
        {settings, twice, "This isn't a story package @ byte 0"},
    };
    for (const auto& [one, bytes, failure] : cases) {
        const auto story = Loader(one).TryLoad(bytes);
        ASSERT_FALSE(story);
        EXPECT_EQ(story.error().ToString(), failure);
    }
    // Without a seed, saving an encrypted package fails as well.
    EXPECT_FALSE(Loader().PackQs4c(StoryBody()));
}

}  // namespace
}  // namespace ScriptEngine
