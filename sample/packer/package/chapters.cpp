/*
 * Turns screenplays into planned output files. AddChapters makes one packer per story, which reads
 * each chapter's screenplay, builds its sheets and adds outputs to the plan: a script package,
 * with page pictures for a comic, or with answer prices and a chat's faces and stamps. Packages
 * and pages aren't made at once: each is an entry with a fingerprint of its ingredients and a
 * function that writes it later. Mistakes collect in the plan, and a chapter adds outputs only if
 * there are none once its sheets are built.
 */
#include "sample/packer/package/chapters.h"

#include "platform/files/files.h"
#include "sample/packer/catalogue/text.h"
#include "sample/packer/package/comic_page.h"
#include "sample/packer/package/script_writer.h"
#include "sample/packer/screenplay/screenplay_reader.h"
#include "sample/packer/stage/sheet_builder.h"
#include "sample/records/answers.h"
#include "story/model/package/loader.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;
using Sample::PricedAnswer;
using Sample::PricedAnswers;
using ScriptEngine::Result;

constexpr int kStampSize = 280;  // pixels; the width and height of a drawing that is sent in a chat

// A comic: its pages, each with a name and its panels, and the sheet that shows them.
struct Comic {
    std::vector<std::pair<std::string, std::vector<Step>>> pages;
    Sheet sheet;
    Cast cast;
};

// Drops steps without text, cuts the rest into pages, and makes a sheet with one step for each
// page. Seven panels in script 123 give the pages 123_01, 123_02 and 123_03, with 3, 3 and 1
// panels.
Comic MakeComic(const std::string& id, const Sheet& chapter) {
    Comic comic;
    std::vector<Step> panels;
    for (const Step& step : chapter.steps) {
        if (!step.text.empty()) panels.push_back(step);
    }
    for (std::size_t first = 0; first < panels.size(); first += kPanelsPerPage) {
        const std::size_t end = std::min(first + kPanelsPerPage, panels.size());
        const std::string name = fmt::format("{}_{:02}", id, comic.pages.size() + 1);
        comic.pages.push_back({name,
                               {panels.begin() + static_cast<std::ptrdiff_t>(first),
                                panels.begin() + static_cast<std::ptrdiff_t>(end)}});
        comic.cast.emplace(name, CastMember{name, "", false});
        Step page;
        // The page's name serves as both speaker and text, and the cast has a member under the
        // same name. A page has one piece of music, that of its first panel.
        page.speaker = page.text = name;
        page.scene.music = panels[first].scene.music;
        comic.sheet.steps.push_back(page);
    }
    return comic;
}

// Loads, completes and packs the story in memory first, so a failure in these steps leaves the
// target file untouched.
Result<void> WritePackage(const Script& script, const Drawings& drawings, PictureMaker& pictures,
                          const fs::path& to) {
    using ScriptEngine::SelectorStyleType;
    // With DEFAULT, the app decides how questions look.
    const ScriptEngine::Loader loader({.selectorStyle = SelectorStyleType::DEFAULT});
    const auto story = loader.RetrieveXml(script.xml);
    if (!story) return story.error();
    for (const Picture& picture : script.pictures) {
        const auto png = pictures.Make(picture);
        if (!png) return png.error();
        (*story)->Resources.Set(picture.FileName(), {picture.FileName(), *png});
    }
    for (const std::string& name : script.animations) {
        const std::string file = name + ".bytes";
        // An animation that can't be read becomes an empty resource, while a picture that can't be
        // made stops the package.
        const auto animation = Files::Read(drawings.FileOf(name).replace_extension(".animation"));
        (*story)->Resources.Set(file, {file, animation.value_or("")});
    }
    const auto package = loader.PackQs4x(**story);
    if (!package) return package.error();
    return WriteBytes(to, *package);
}

class ChapterPacker {
public:
    ChapterPacker(const Title& title, const Story& story, const ChapterAssets& assets, OutputPlan& plan)
        : title_(title), story_(story), assets_(assets), plan_(plan) {}

    void Add(const Chapter& chapter) {
        file_ = title_.source.parent_path() / chapter.screenplayFile;
        const auto text = ReadText(file_, plan_.mistakes);
        if (!text) return;
        // Kept apart from the plan's mistakes, so that a mistake in another file doesn't stop the
        // checks of this screenplay.
        Mistakes mistakes;
        Screenplay screenplay = ReadScreenplay(file_, *text, mistakes);
        const bool isRead = mistakes.empty();  // false: stops here, because one mistake would cause others
        plan_.mistakes.merge(mistakes);
        if (!isRead) return;
        const auto isSpeech = [](const Statement& statement) {
            return std::holds_alternative<Speech>(statement.content);
        };
        if (std::ranges::none_of(screenplay.statements, isSpeech)) return Report("the chapter has no texts");
        // Must come before the sheets are built from the screenplay. If the story has only one
        // chapter, the number stays as it was read.
        if (story_.chapters.size() > 1) screenplay.number = chapter.name;
        const auto sheets = BuildSheets(screenplay, assets_, plan_.mistakes);
        // Looks at all mistakes in the plan, also those of earlier chapters. One mistake stops
        // further outputs, but later chapters still get this far, so their own mistakes are found
        // in the same run.
        if (!plan_.mistakes.empty()) return;
        const std::string id = std::to_string(chapter.scriptId);
        if (assets_.form == StoryForm::Comic) {
            // Only the first sheet becomes pages. The script just names them; their pictures are
            // outputs of their own.
            const Comic comic = MakeComic(id, sheets.front());
            for (const auto& [name, panels] : comic.pages) AddPage(name, panels);
            return AddPackage(id, WriteScript(id, screenplay.title, {comic.sheet}, comic.cast, assets_.form));
        }
        for (const Sheet& sheet : sheets) {
            for (const Step& step : sheet.steps) AddMaterials(step);
        }
        AddPrices(id, sheets);
        AddPackage(id, WriteScript(id, screenplay.title, sheets, assets_.cast, assets_.form));
    }

private:
    void Report(std::string what) { plan_.mistakes.insert({file_, 1, std::move(what)}); }

    void AddPackage(const std::string& id, Script script) {
        // The XML is written without a look at the drawings, so it stays the same when one is
        // edited. The checksums of pictures and animations make the fingerprint change in that
        // case too.
        std::string fingerprint = script.xml;
        for (const Picture& picture : script.pictures)
            fingerprint +=
                fmt::format("{} {}\n", picture.FileName(), plan_.drawings.ChecksumOf(picture.drawingName));
        for (const std::string& name : script.animations)
            fingerprint += plan_.drawings.ChecksumOfAnimation(name);
        plan_.outputs.emplace(FolderOf(title_, story_) / "scripts" / (id + ".bytes"),
                              Output{std::move(fingerprint), file_,
                                     [&plan = plan_, script = std::move(script)](const fs::path& to) {
                                         return WritePackage(script, plan.drawings, plan.pictures, to);
                                     }});
    }

    void AddPage(const std::string& name, const std::vector<Step>& panels) {
        // Covers what the page takes from each panel: speaker, text, background, and people with
        // their sides. If DrawPanel starts to use another part of a step, add that here too.
        std::string fingerprint;
        for (const Step& panel : panels) {
            fingerprint +=
                fmt::format("{}\n{}\n{} {}", panel.speaker, panel.text, panel.scene.fullScreenPicture,
                            plan_.drawings.ChecksumOf(panel.scene.Background()));
            for (const Person& person : panel.scene.people)
                fingerprint += fmt::format(" {}{}", static_cast<int>(person.side),
                                           plan_.drawings.ChecksumOf(person.picture));
        }
        // Copies the panels and the folder, because the comic and the assets are gone when the
        // page is drawn.
        const auto draw = [panels, folder = assets_.drawingsFolder](const fs::path& to) -> Result<void> {
            const auto png = DrawComicPage(panels, folder);
            if (!png) return png.error();
            return WriteBytes(to, *png);
        };
        plan_.outputs.emplace(fs::path("dlc/pages") / std::to_string(title_.id) / (name + "_page.png"),
                              Output{std::move(fingerprint), file_, draw});
    }

    // Adds the pictures that a chat shows next to its texts.
    void AddMaterials(const Step& step) {
        if (assets_.form != StoryForm::Chat) return;
        const fs::path folder = fs::path("dlc/common/1.0.0") / std::to_string(title_.id);
        if (!step.stamp.empty())
            plan_.AddDrawing(folder / StampFileName(step.stamp), step.stamp, kStampSize, kStampSize);
        const auto speaker = assets_.cast.find(step.speaker);
        // A speaker who isn't in the cast or has no picture gets no face.
        if (speaker == assets_.cast.end() || speaker->second.picture.empty()) return;
        plan_.AddFace(folder / IconFileName(speaker->second.picture), speaker->second.picture);
        // If a message is only a drawing, the app finds the sender's face by the sender's name.
        if (step.text.empty())
            plan_.AddFace(folder / IconFileName(speaker->second.name), speaker->second.picture);
    }

    // Writes the prices of answers for the server, which sends them to the app.
    void AddPrices(const std::string& script, const std::vector<Sheet>& sheets) {
        PricedAnswers prices;
        for (std::size_t sheet = 0; sheet < sheets.size(); ++sheet) {
            const auto& answers = sheets[sheet].answers;
            for (std::size_t i = 0; i < answers.size(); ++i) {
                // Free answers get no entry but keep their place: if the second sheet has answers
                // for 0 and 5 hearts, the only entry has sheet number 2 and answer number 2. A
                // chapter without prices gets no file.
                if (answers[i].hearts == 0) continue;
                PricedAnswer& price = prices.emplace_back();
                price.sheetNumber = static_cast<int>(sheet) + 1;
                price.answerNumber = static_cast<int>(i) + 1;
                price.hearts = answers[i].hearts;
                price.label = answers[i].label;
            }
        }
        if (!prices.empty())
            plan_.AddText(fmt::format("hearts/{}.json", script), serialize(Sample::ToJson(prices)));
    }

    const Title& title_;
    const Story& story_;
    const ChapterAssets& assets_;
    OutputPlan& plan_;
    fs::path file_;  // the screenplay
};

}  // namespace

fs::path FolderOf(const Title& title, const Story& story) {
    return fs::path("contents") / title.folder / "gstory" / std::to_string(story.id);
}

void AddChapters(const Title& title, const Catalogue& catalogue, OutputPlan& plan) {
    const Cast cast = title.GetCast();
    for (const Story& story : title.stories) {
        const ChapterAssets assets{cast, catalogue.sounds, plan.drawings.Folder(), catalogue.films,
                                   FormOf(story)};
        // Keeps references to the story and its assets, so each story needs a packer of its own.
        ChapterPacker packer(title, story, assets, plan);
        for (const Chapter& chapter : story.chapters) packer.Add(chapter);
    }
}

}  // namespace StoryPacker
