/*
 * Compares the content with the home's tabs and block types, and with the sounds and screenplays
 * on disk, and tests whether offers leave a way to each chapter. Tabs, sounds and offers are read
 * from the raw JSON, so that a complaint can point to the value in its file; chapters come from
 * the catalogue's records, which ChaptersOf searches by the story's number. "feeds" and "sounds"
 * are taken as objects without a test, so the content must have that form before Run is called.
 */
#include "platform/files/assets.h"
#include "sample/packer/catalogue/content_check.h"
#include "sample/records/numbers.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;

class Checker {
public:
    Checker(const Sample::Content& content, const Catalogue& catalogue, Mistakes& mistakes)
        : content_(content), catalogue_(catalogue), mistakes_(mistakes) {}

    void Run() && {
        for (const auto& [tab, blocks] : content_.All().at("feeds").as_object()) CheckTab(tab, blocks);
        for (const auto& [name, file] : content_.All().at("sounds").as_object())
            CheckSound(Json::TextOf(file), file);
        Each(content_.All(), "offers", [this](const Json::Object& offer) {
            CheckOffer(offer);
            CheckFree(offer);
        });
        CheckScreenplays();
    }

private:
    void CheckTab(std::string_view tab, const Json::Value& blocks) {
        // Blocks of an unknown tab are still checked, so one run reports both kinds of mistake.
        if (std::ranges::count(Sample::kHomeTabs, tab) == 0)
            Complain(blocks, fmt::format("the home has no tab \"{}\"; there are {}", tab,
                                         fmt::join(Sample::kHomeTabs, ", ")));
        Each(content_.All().at("feeds").as_object(), tab, [this](const Json::Object& block) {
            const Json::Value& type = block.at("type");
            if (const auto number = Json::To<int>(type);
                number < 1 || number > Sample::Numbers::kLastBlockType)
                Complain(type, fmt::format("the home has no blocks of type {}: they go from 1 to {}", number,
                                           Sample::Numbers::kLastBlockType));
            else if (number == Sample::Numbers::kPictureBlock && !block.contains("picture"))
                Complain(type, fmt::format("a block of type {} needs a \"picture\"", number));
        });
    }

    void CheckSound(const std::string& file, const Json::Value& named) {
        // The content names only the file, not its folder, so a find in either folder will do.
        const auto isIn = [&](std::string_view folder) {
            return Assets::Find(fmt::format("sounds/{}/{}", folder, file)).has_value();
        };
        if (!isIn("BGM") && !isIn("SE"))
            Complain(named,
                     fmt::format("no such sound in assets/sounds, neither in BGM nor in SE: {}", file));
    }

    static int NumberIn(const Json::Object& offer, std::string_view key) {
        // A key that is left out counts the same as one that is 0; the checks of offers rely on
        // this.
        const Json::Value* value = offer.if_contains(key);
        return value ? Json::To<int>(*value) : 0;
    }
    void CheckOffer(const Json::Object& offer) {
        static constexpr std::string_view WAYS[] = {"point",    "chapter_point", "wait_minutes",
                                                    "opens_at", "video",         "members"};
        const auto number = [&](std::string_view key) { return NumberIn(offer, key); };
        constexpr int kDay = 24;
        // This doesn't end the check: an hour that is too late still counts as a way below.
        if (number("opens_at") > kDay)
            Complain(offer.at("opens_at"), "\"opens_at\" is an hour, from 1 to 24");
        // Free chapters must cover the whole story: of 5 chapters, a "trial" of 5 is enough and 4
        // is not. A story that the catalogue doesn't have gives an empty list, so 0 >= 0 holds and
        // nothing is said of it here.
        const bool isFree =
            std::max(number("trial"), number("free")) >= std::ssize(ChaptersOf(number("story")));
        if (isFree || std::ranges::any_of(WAYS, [&](std::string_view way) { return number(way) > 0; }))
            return;
        // If "point" is there, it is 0 or less at this step, and the complaint points to it;
        // otherwise it points to the story's number.
        const Json::Value* price = offer.if_contains("point");
        Complain(
            price ? *price : offer.at("story"),
            fmt::format("nobody can open all of story {}: its offer needs one of {}; a free story has none",
                        number("story"), fmt::join(WAYS, ", ")));
    }
    // A new chapter has a higher number than those that it stands above. Where some of the free ones are
    // older than it, their number may have grown with it already; where the first ones have gone, none of
    // those that are left was free.
    void CheckFree(const Json::Object& offer) {
        const int story = NumberIn(offer, "story");
        const int free = std::max(NumberIn(offer, "trial"), NumberIn(offer, "free"));
        const std::vector<Chapter> chapters = ChaptersOf(story);
        const auto oldest = std::ranges::min_element(chapters, {}, &Chapter::id);
        // The chapters listed before the one with the lowest number. With 2 free and three newer
        // chapters put in front of the first, `above` is 3 and the proposal is 2 + 3 = 5. With
        // only one in front, `above` is 1, less than 2, and nothing is reported.
        const auto above = std::distance(chapters.begin(), oldest);
        // With no chapters `oldest` is the end of the list and must not be read; `above` is then
        // 0, so a positive `free` returns before that.
        if (free == 0 || above < free || oldest->id > Sample::Numbers::OfChapter(story, free)) return;
        Complain(
            offer.at("story"),
            fmt::format("the chapter {} was free, and would cost something below a newer one: \"{}\": {} "
                        "keeps it free",
                        oldest->id, NumberIn(offer, "point") > 0 ? "trial" : "free", free + above));
    }
    std::vector<Chapter> ChaptersOf(std::int64_t number) const {
        for (const Title& title : catalogue_.titles)
            for (const Story& story : title.stories)
                if (story.id == number) return story.chapters;
        // Callers must be ready for an empty list, as an offer may name a story that no title has.
        return {};
    }

    // Those beside a title's file are its own.
    void CheckScreenplays() {
        // All names are collected before a folder is read: titles may share a folder, and the
        // screenplays of one must not be reported because of the other. Both sides are normalised,
        // so "./one.txt" and "one.txt" match.
        std::set<fs::path> named, folders;
        for (const Title& title : catalogue_.titles) {
            const fs::path folder = title.source.parent_path();
            folders.insert(folder);
            for (const Story& story : title.stories)
                for (const Chapter& chapter : story.chapters)
                    named.insert((folder / chapter.screenplay).lexically_normal());
        }
        // With an error code, a folder that can't be opened yields no entries instead of throwing.
        // Folders inside it are not entered.
        std::error_code none;
        for (const fs::path& folder : folders)
            for (const auto& entry : fs::directory_iterator(folder, none))
                if (entry.path().extension() == ".txt" && !named.contains(entry.path().lexically_normal()))
                    mistakes_.insert({entry.path(), 1,
                                      "no chapter has this screenplay; one that is to come later can end in "
                                      ".draft instead of .txt"});
    }

    void Complain(const Json::Value& value, std::string what) {
        mistakes_.insert(content_.MistakeAt(&value, std::move(what)));
    }

    const Sample::Content& content_;
    const Catalogue& catalogue_;
    Mistakes& mistakes_;
};

}  // namespace

void CheckReach(const Sample::Content& content, const Catalogue& catalogue, Mistakes& mistakes) {
    Checker(content, catalogue, mistakes).Run();
}

}  // namespace StoryPacker
