#include "sample/packer/package/pack.h"

#include "platform/files/files.h"
#include "sample/packer/catalogue/catalogue.h"
#include "sample/packer/package/film.h"
#include "sample/packer/package/script_writer.h"
#include "sample/packer/screenplay/screenplay_reader.h"
#include "sample/packer/stage/performance.h"
#include "story/model/package/loader.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;
using ScriptEngine::Failure;
using ScriptEngine::Result;

// Sizes of pictures in pixels: twice or three times those in which they are shown.
constexpr int COVER_WIDTH = 420;
constexpr int COVER_HEIGHT = 560;
constexpr int LOGO_WIDTH = 480;
constexpr int LOGO_HEIGHT = 212;
constexpr int ICON_SIZE = 66;
constexpr int BANNER_WIDTH = 912;
constexpr int BANNER_HEIGHT = 304;

struct Job {
    fs::path file;  // below the target
    Script script;
};

class Packer {
public:
    Packer(const fs::path& source, const fs::path& target)
        : source_(source), drawings_(source / "stories/pictures"), target_(target), pictures_(drawings_) {}

    Mistakes Run() && {
        const Catalogue catalogue = ReadCatalogue(source_, mistakes_);
        for (const Title& title : catalogue.titles) ReadTitle(title, catalogue.sounds);
        if (!mistakes_.empty()) return mistakes_;
        for (const Title& title : catalogue.titles) Note(WriteCovers(title), title.source);
        for (const std::string& icon : catalogue.icons) Note(WriteHome(icon, ICON_SIZE, ICON_SIZE), source_);
        for (const std::string& banner : catalogue.banners)
            Note(WriteHome(banner, BANNER_WIDTH, BANNER_HEIGHT), source_);
        for (const Print& print : catalogue.prints) Note(WritePrint(print), source_);
        for (const FilmPlan& film : catalogue.films)
            Note(WriteFilm(film, drawings_, target_ / film.file), source_);
        for (const Job& job : jobs_) Note(WritePackage(job), source_);
        return mistakes_;
    }

private:
    void Note(const Result<void>& result, const fs::path& file) {
        if (!result) mistakes_.insert({file, 1, result.error().Line()});
    }

    static fs::path FolderOf(const Title& title) { return fs::path("contents") / title.domain; }
    static fs::path FolderOf(const Title& title, const Story& story) {
        return FolderOf(title) / "gstory" / std::to_string(story.id);
    }

    void ReadTitle(const Title& title, const std::map<std::string, std::string>& sounds) {
        const Props props{title.cast, sounds, drawings_};
        for (const Story& story : title.stories) {
            for (const Chapter& chapter : story.chapters) {
                const std::string id = std::to_string(chapter.script);
                ReadChapter(title.source.parent_path() / chapter.screenplay, chapter, props,
                            FolderOf(title, story) / "scripts" / (id + ".bytes"));
            }
        }
    }

    void ReadChapter(const fs::path& file, const Chapter& chapter, const Props& props,
                     const fs::path& target) {
        const auto text = Files::Read(file);
        if (!text) {
            mistakes_.insert({file, 1, "can't be read"});
            return;
        }
        const Screenplay screenplay = ReadScreenplay(file, *text, mistakes_);
        const auto sheets = Perform(screenplay, props, mistakes_);
        if (!mistakes_.empty()) return;
        jobs_.push_back(
            {target, WriteScript(std::to_string(chapter.script), screenplay.title, sheets, props.cast)});
    }

    Result<void> Write(const fs::path& file, std::string_view bytes) const {
        if (const auto error = Files::Replace(target_ / file, bytes, Files::Readers::Everybody))
            return Failure(error.message(), file.string());
        return {};
    }

    // The stories have the jacket, the title its lettering: the app lays one over the other.
    Result<void> WriteCovers(const Title& title) {
        for (const Story& story : title.stories) {
            const fs::path file = FolderOf(title, story) / "cover.png";
            const std::string& jacket = story.jacket.empty() ? title.jacket : story.jacket;
            if (const auto written = WriteDrawing(jacket, COVER_WIDTH, COVER_HEIGHT, file); !written)
                return written;
        }
        return WriteDrawing(title.logo, LOGO_WIDTH, LOGO_HEIGHT, FolderOf(title) / "title" / "cover.png");
    }

    Result<void> WriteDrawing(const std::string& drawing, int width, int height, const fs::path& file) {
        const auto png = pictures_.MakePlain(drawing, width, height);
        if (!png) return png.error();
        return Write(file, *png);
    }

    Result<void> WritePrint(const Print& print) {
        return WriteDrawing(print.drawing, static_cast<int>(print.width), static_cast<int>(print.height),
                            print.file);
    }

    Result<void> WriteHome(const std::string& drawing, int width, int height) {
        return WriteDrawing(drawing, width, height, fs::path("contents/home") / (drawing + ".png"));
    }

    Result<void> WritePackage(const Job& job) {
        using ScriptEngine::SelectorStyleType;
        const ScriptEngine::Loader loader({.selectorStyle = SelectorStyleType::DEFAULT});  // the app decides
        const auto story = loader.RetrieveXml(job.script.xml);
        if (!story) return story.error();
        for (const Picture& picture : job.script.pictures) {
            const auto png = pictures_.Make(picture);
            if (!png) return png.error();
            (*story)->Resources.Set(picture.FileName(), {picture.FileName(), *png});
        }
        const auto package = loader.PackQs4x(**story);
        if (!package) return package.error();
        return Write(job.file, *package);
    }

    fs::path source_;
    fs::path drawings_;
    fs::path target_;
    PictureMaker pictures_;
    std::vector<Job> jobs_;
    Mistakes mistakes_;
};

}  // namespace

Mistakes PackStories(const fs::path& source, const fs::path& target) { return Packer(source, target).Run(); }

}  // namespace StoryPacker
