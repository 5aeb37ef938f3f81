#include "sample/packer/package/script_writer.h"

#include "story/model/xml/nodes.h"

namespace StoryPacker {
namespace {

using pugi::xml_node;
using ScriptEngine::AppendChildNode;
using ScriptEngine::AppendNumber;

// Words in the script for how a person appears or disappears.
constexpr const char* kAtOnce = "";
constexpr const char* kComes = "VISIBLE";
constexpr const char* kGoes = "INVISIBLE";
constexpr const char* kSecondsOfChange = "0.3";

// A person on the stage. `change` is how they appear or disappear.
struct Placed {
    Picture picture;
    Side side;
    const char* change = kAtOnce;
};

// The person who stands next to the choices of a question.
struct Aside {
    std::string name;
    Picture picture;
};

class Writer {
public:
    Writer(const Cast& cast, std::size_t sheets, StoryForm form)
        : cast_(cast), form_(form), pastTheEnd_(sheets + 1) {
        for (const auto& [name, member] : cast) marks_.emplace(name, fmt::format("[{}]", marks_.size()));
    }

    void WriteSheet(const Sheet& sheet, std::size_t number, xml_node scenario) {
        AppendNumber(scenario, "SCENARIO_ID", number);
        const xml_node texts = scenario.append_child("TEXTS");
        lastNumber_ = 0;
        last_ = nullptr;
        if (const auto aside = asides_.find(number - 1); aside != asides_.end()) aside_ = aside->second;
        for (const Step& step : sheet.steps) WriteStep(step, texts);
        if (sheet.answers.empty()) {
            WriteEnd(sheet.steps, texts);
        } else {
            WriteQuestion(sheet, scenario, texts);
        }
    }

    void WriteCast(xml_node game) const {
        for (const auto& [name, member] : cast_) AppendChildNode(game, "VIEW_NAME", member.name);
    }

    // Finds the sheets that end the chapter. An answer that leads to such a sheet also names the sheet that
    // comes next. That sheet doesn't exist, so the story ends.
    void NoteEndings(const std::vector<Sheet>& sheets) {
        for (std::size_t index = 0; index < sheets.size(); ++index) {
            if (sheets[index].answers.empty()) endings_.insert(index);
        }
    }

    std::set<Picture> TakePictures() { return std::move(pictures_); }
    std::set<std::string> TakeAnimations() { return std::move(animations_); }

private:
    // Whether a text can be added to the previous TEXT element, because nothing changes on the stage. Then no
    // animation restarts, and sounds continue.
    bool SharesElement(const Step& step) const {
        if (form_ == StoryForm::Chat || !step.film.empty() || (last_ && !last_->film.empty())) return false;
        if (!step.animation.empty()) return false;
        if (!last_ || !last_->transition.empty() || last_->vibrate || !step.transition.empty()) return false;
        return step.scene == last_->scene && step.arriving.empty() && step.leaving.empty() &&
               step.sound.empty() && step.fadingMusic == last_->fadingMusic && !step.flash && !step.vibrate;
    }

    void WriteStep(const Step& step, xml_node texts) {
        std::string text = step.stamp.empty() ? step.text : StampFileName(step.stamp);
        if (!step.speaker.empty()) text.insert(0, marks_.at(step.speaker));
        if (!text.empty()) text += "[NEXT]";
        if (SharesElement(step)) {
            xml_node words = texts.last_child().child("TEXT_TEXT").first_child();
            words.set_value((words.value() + text).c_str());
            return;
        }
        if (form_ != StoryForm::Stage) return WriteOnPage(step, text, texts);
        const xml_node node = AddText(texts);
        WriteScene(step, node);
        if (!step.film.empty()) {
            AppendChildNode(node, "TEXT_MOVIE", step.film + ".mp4");
            AppendChildNode(node, "TEXT_MODE", "FULL");  // otherwise a step without text would be skipped
        }
        WriteAround(step.scene, node);
        if (!step.animation.empty()) {
            animations_.insert(step.animation);
            AppendChildNode(node, "TEXT_ACCESSORY_1", step.animation + ".swf");
        }
        if (!step.transition.empty()) AppendChildNode(node, "TEXT_BLIND", step.transition);
        if (step.flash) AppendChildNode(node, "TEXT_FLASH", "YES");
        if (step.vibrate) AppendChildNode(node, "TEXT_DEVICE_VIVE", "YES");
        AppendChildNode(node, "TEXT_TEXT", text);
        last_ = &step;
    }

    // Writes a step of a novel, chat or comic. They have no stage, so transitions are left out.
    void WriteOnPage(const Step& step, const std::string& text, xml_node texts) {
        if (text.empty()) return;
        const xml_node node = AddText(texts);
        const auto speaker = cast_.find(step.speaker);
        if (form_ == StoryForm::Chat && speaker != cast_.end() && !speaker->second.picture.empty())
            AppendChildNode(node, "TEXT_CHARIMGL", IconFileName(speaker->second.picture));
        WriteMusic(step.scene.music, step.fadingMusic, node);
        AppendChildNode(node, "TEXT_TEXT", text);
        last_ = &step;
    }

    xml_node AddText(xml_node texts) {
        const xml_node node = texts.append_child("TEXT");
        AppendNumber(node, "TEXT_NO", ++lastNumber_);
        return node;
    }

    void WriteScene(const Step& step, xml_node node) {
        AppendChildNode(node, "TEXT_BACKIMG", Use({step.scene.Background(), Placement::Background}));
        const std::optional<Aside> aside = std::exchange(aside_, std::nullopt);
        // The person next to the choices stays there until the stage is dark.
        const bool isOver = aside && step.transition == "FADE_OUT";
        if (isOver) {
            AppendChildNode(node, "TEXT_ACCESSORY_1", Use(aside->picture));
        } else if (step.scene.fullScreenPicture.empty()) {
            WritePeople(PeopleOf(step, aside ? aside->name : ""), node);
        }
        WriteMusic(step.scene.music, step.fadingMusic, node);
        // The last sound is repeated in the script, so that it isn't cut off if the reader is fast.
        const std::string& sound = step.sound.empty() && last_ ? last_->sound : step.sound;
        if (!sound.empty()) AppendChildNode(node, "TEXT_SE", sound);
        if (!step.scene.ambience.empty()) AppendChildNode(node, "TEXT_EFFECT_13", step.scene.ambience);
    }

    // Every text repeats the music's fade, so that the fade continues even if the reader is fast.
    static void WriteMusic(const std::string& music, const std::string& fading, xml_node node) {
        if (music.empty() && fading.empty()) return;
        AppendChildNode(node, "TEXT_VOICE", fading.empty() ? music : fading);
        AppendChildNode(node, "TEXT_VOICE_CHANGE_MODE", fading.empty() ? "CROSS" : "OUT");
    }

    // Writes effects that run continuously, also during a question.
    void WriteAround(const Scene& scene, xml_node node) {
        if (!scene.animatedLayout.empty() && scene.fullScreenPicture.empty())
            AppendChildNode(node, "LOAD_PREFAB", scene.animatedLayout);
        if (scene.rain.empty()) return;
        AppendChildNode(node, "TEXT_EFFECT_01", Use({"raindrop", Placement::Particle}));
        AppendChildNode(node, "TEXT_EFFECT_02", "FRONT");
        AppendChildNode(node, "TEXT_EFFECT_03", scene.rain);
    }

    // `aside` is the person who stood next to the choices, or empty. They return to their place without a
    // fade, so that the stage is never empty and nobody is visible twice.
    std::vector<Placed> PeopleOf(const Step& step, const std::string& aside) const {
        std::vector<Placed> people;
        for (const Person& person : step.scene.people) {
            const bool comes = step.arriving.contains(person.name) && person.name != aside;
            people.push_back({{person.picture, Placement::Person}, person.side, comes ? kComes : kAtOnce});
        }
        // After a change of background, nobody fades out: they would cover the new picture.
        const bool isCut = last_ && last_->scene.Background() != step.scene.Background();
        for (const Person& person : step.leaving) {
            if (person.name == aside || isCut) continue;
            const auto inTheWay = [&person](const Placed& other) {
                return other.side == person.side || other.side == Side::Centre || person.side == Side::Centre;
            };
            if (std::none_of(people.begin(), people.end(), inTheWay))
                people.push_back({{person.picture, Placement::Person}, person.side, kGoes});
        }
        return people;
    }

    void WritePeople(std::vector<Placed> people, xml_node node) {
        if (people.size() == 1 && people[0].side != Side::Centre) {
            const Side other = people[0].side == Side::Left ? Side::Right : Side::Left;
            people.push_back({{"", Placement::Empty}, other});
        }
        for (const Placed& person : people) {
            const std::string element = person.side == Side::Right ? "TEXT_CHARIMGR" : "TEXT_CHARIMGL";
            AppendChildNode(node, element.c_str(), Use(person.picture));
            if (*person.change == '\0') continue;
            AppendChildNode(node, (element + "_VISIBILITY").c_str(), person.change);
            AppendChildNode(node, (element + "_TIME").c_str(), kSecondsOfChange);
        }
    }

    // The person who asked moves next to the choices. All others disappear.
    void StepAside(const Sheet& sheet, xml_node node) {
        AppendChildNode(node, "TEXT_BACKIMG", Use({sheet.questionScene.Background(), Placement::Background}));
        WriteAround(sheet.questionScene, node);
        if (!sheet.questionScene.fullScreenPicture.empty() || !sheet.gestureLayout.empty()) return;
        for (const Person& person : sheet.questionScene.people) {
            if (person.name != sheet.askedBy) continue;
            const Placement shape =
                cast_.at(person.name).facesRight ? Placement::AsideLeft : Placement::AsideRight;
            const Picture picture{person.picture, shape};
            for (const Answer& answer : sheet.answers) asides_[answer.sheetIndex] = {person.name, picture};
            AppendChildNode(node, "TEXT_ACCESSORY_1", Use(picture));
        }
    }

    void WriteQuestion(const Sheet& sheet, xml_node scenario, xml_node texts) {
        const xml_node node = AddText(texts);
        if (form_ == StoryForm::Stage) StepAside(sheet, node);
        WriteMusic(sheet.questionScene.music, last_ ? last_->fadingMusic : "", node);
        AppendChildNode(node, "TEXT_TEXT");
        AppendNumber(scenario, "SELECT_BEGIN_NO", lastNumber_);
        if (!sheet.gestureLayout.empty()) {
            AppendChildNode(scenario, "SELECT_PATTERN", "ANIMATION");
            AppendChildNode(scenario, "SELECT_ANIMATION", sheet.gestureLayout);
        }
        char letter = 'A';
        for (const Answer& answer : sheet.answers) {
            const std::string element = fmt::format("SELECT_{}", letter++);
            AppendChildNode(scenario, element.c_str(), answer.text);
            AppendNumber(scenario, (element + "_ID").c_str(), answer.sheetIndex + 1);
            if (endings_.contains(answer.sheetIndex))
                AppendNumber(scenario, (element + "_NEXT_ID").c_str(), pastTheEnd_);
        }
    }

    void WriteEnd(const std::vector<Step>& steps, xml_node texts) {
        if (steps.empty()) return;
        if (form_ != StoryForm::Stage) {
            AppendChildNode(texts.last_child(), "TEXT_END", "YES");
            last_ = nullptr;
            return;
        }
        Step end;
        end.scene = steps.back().scene;
        end.fadingMusic = end.scene.music.empty() ? steps.back().fadingMusic : end.scene.music;
        end.scene.ambience.clear();
        end.transition = "FADE_OUT";
        WriteStep(end, texts);
        AppendChildNode(texts.last_child(), "TEXT_END", "YES");
        last_ = nullptr;
    }

    std::string Use(const Picture& picture) {
        pictures_.insert(picture);
        return picture.FileName();
    }

    const Cast& cast_;
    StoryForm form_;
    std::size_t pastTheEnd_;
    std::map<std::string, std::string> marks_;  // speaker -> placeholder for their name in texts
    std::set<std::size_t> endings_;
    // Index of a sheet -> the person next to the choices that lead to it.
    std::map<std::size_t, Aside> asides_;
    // The person next to the choices that led to the current sheet. Empty after the sheet's first step.
    std::optional<Aside> aside_;
    std::set<Picture> pictures_;
    std::set<std::string> animations_;
    std::size_t lastNumber_ = 0;
    const Step* last_ = nullptr;  // the last step that began a TEXT element
};

}  // namespace

Script WriteScript(const std::string& id, const std::string& title, const std::vector<Sheet>& sheets,
                   const Cast& cast, StoryForm form) {
    pugi::xml_document document;
    const xml_node game = AppendChildNode(document, "GAME");
    AppendChildNode(game, "GAME_NAME", title);
    AppendChildNode(game, "APP_NAME", id);
    Writer writer(cast, sheets.size(), form);
    writer.WriteCast(game);
    writer.NoteEndings(sheets);
    xml_node scenarios = AppendChildNode(game, "SCENARIOS");
    for (std::size_t index = 0; index < sheets.size(); ++index)
        writer.WriteSheet(sheets[index], index + 1, scenarios.append_child("SCENARIO"));
    return {ScriptEngine::TextOf(document), writer.TakePictures(), writer.TakeAnimations()};
}

std::string IconFileName(const std::string& drawing) { return drawing + "_icon.png"; }
std::string StampFileName(const std::string& drawing) { return fmt::format("<{}_stamp.png>", drawing); }

}  // namespace StoryPacker
