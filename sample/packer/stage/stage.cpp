/*
 * Keeps track of what is on the stage and turns it into steps. Directions arrive through Apply,
 * which passes them to a handler. Lasting changes go to scene_, while effects for one moment wait
 * in nextStep_. StepsFor then delivers both with a text, after a fade or a film if one is waiting,
 * and starts a new nextStep_. The gesture layout and the last speaker are kept beside these for
 * the next question. A handler returns a message if something is wrong, and nothing if it worked.
 */
#include "sample/packer/stage/stage.h"

#include <pugixml.hpp>

#include "platform/files/assets.h"

namespace StoryPacker {
namespace {

constexpr std::string_view kNone = "none";

// The name "lanterns" stands for prefabs/Story/lanterns.xml in the assets.
std::optional<std::filesystem::path> LayoutOf(const std::string& name) {
    return Assets::Find(fmt::format("prefabs/Story/{}.xml", name));
}

// An empty result tells ChangePerson that the word is the name of a face. So no face can be called
// "left", "right" or "centre".
std::optional<Side> SideOf(const std::string& word) {
    if (word == "left") return Side::Left;
    if (word == "right") return Side::Right;
    if (word == "centre") return Side::Centre;
    return std::nullopt;
}

}  // namespace

// People who are already in the given scene count as arriving, so the first step shows them as
// newly appearing.
Stage::Stage(const ChapterAssets& assets, Scene scene) : assets_(assets), scene_(std::move(scene)) {
    for (const Person& person : scene_.people) nextStep_.arriving.insert(person.name);
}

// Expects at least one word. The directions are looked up before the cast, so a person named like
// a direction, such as "rain", can't be addressed.
std::optional<std::string> Stage::Apply(const Direction& direction) {
    using Handler = Problem (Stage::*)(const Words&);
    static const std::map<std::string, Handler> kHandlers{
        {"place", &Stage::ChangePlace},
        {"show", &Stage::ShowPicture},
        {"hide", &Stage::ShowPicture},
        {"music", &Stage::ChangeSound},
        {"ambience", &Stage::ChangeSound},
        {"sound", &Stage::ChangeSound},
        {"flash", &Stage::AddEffect},
        {"vibrate", &Stage::AddEffect},
        {"rain", &Stage::ChangeRain},
        {"film", &Stage::AddFilmOrDrawing},
        {"animation", &Stage::AddFilmOrDrawing},
        {"stamp", &Stage::AddFilmOrDrawing},
        {"object", &Stage::ShowLayout},
        {"gesture", &Stage::ShowLayout},
    };
    const auto handler = kHandlers.find(direction.words[0]);
    if (handler != kHandlers.end()) return (this->*handler->second)(direction.words);
    if (assets_.cast.contains(direction.words[0])) return ChangePerson(direction.words);
    return "no such direction or person: " + direction.words[0];
}

// "place riverside": everybody leaves, and the stage fades out and in. With "now", the place changes
// immediately, and everybody stays.
Stage::Problem Stage::ChangePlace(const Words& words) {
    const bool now = words.size() == 3 && words[2] == "now";
    if (words.size() != 2 && !now) return "write a place as \"> place name\" or \"> place name now\"";
    // Saved before anything changes, and only once until the next text. With place A on the stage,
    // "place B" and then "place C" fade out A and fade in C, and B isn't shown.
    if (!now && !sceneToFadeOut_) sceneToFadeOut_ = scene_;
    scene_.place = words[1];
    scene_.fullScreenPicture.clear();
    scene_.rain.clear();
    scene_.animatedLayout.clear();
    if (!now) scene_.people.clear();
    // Checked last, so the place is set even if its picture is missing. The builder then doesn't
    // also report texts without a place.
    if (!assets_.HasPicture(words[1])) return "no such picture: " + words[1];
    return std::nullopt;
}

// "show card": a picture fills the stage until "hide".
Stage::Problem Stage::ShowPicture(const Words& words) {
    const bool hides = words[0] == "hide";
    // This comes first because the lines below read words[1].
    if (words.size() != (hides ? 1 : 2))
        return "write a picture as \"> show name\", and its end as \"> hide\"";
    if (!hides && !assets_.HasPicture(words[1])) return "no such picture: " + words[1];
    if (hides && scene_.fullScreenPicture.empty()) return "there is no picture to hide";
    scene_.fullScreenPicture = hides ? "" : words[1];
    return std::nullopt;
}

Stage::Problem Stage::ChangeSound(const Words& words) {
    if (words.size() != 2) return fmt::format("write this as \"> {} name\"", words[0]);
    // Only music and ambience can be switched off. "sound none" looks for a sound with that name.
    const bool silence = words[1] == kNone && words[0] != "sound";
    if (!silence && !assets_.sounds.contains(words[1])) return "no such sound: " + words[1];
    const std::string file = silence ? "" : assets_.sounds.at(words[1]);
    if (words[0] == "sound") {
        nextStep_.sound = file;
    } else if (words[0] == "ambience") {
        scene_.ambience = file;
    } else {
        // New music ends an earlier fade. "music none" fades what was playing, and a second "music
        // none" finds scene_.music empty and leaves that fade as it is.
        if (!silence) nextStep_.fadingMusic.clear();
        if (silence && !scene_.music.empty()) nextStep_.fadingMusic = scene_.music;
        scene_.music = file;
    }
    return std::nullopt;
}

// "rain", "rain little", "rain much": it rains until "rain none", or until the place changes.
Stage::Problem Stage::ChangeRain(const Words& words) {
    // The empty value for "none" is how a scene says that it doesn't rain. Normal rain has no word
    // here, because "rain" alone means it.
    static const std::map<std::string, std::string> kVolumes{
        {"little", "LITTLE"}, {"much", "MUCH"}, {"none", ""}};
    if (words.size() == 1) {
        scene_.rain = "NORMAL";
        return std::nullopt;
    }
    const auto volume = kVolumes.find(words[1]);
    if (words.size() > 2 || volume == kVolumes.end())
        return "unknown amount of rain: use \"little\", \"much\" or \"none\"";
    scene_.rain = volume->second;
    return std::nullopt;
}

// "film river", "animation petals" and "stamp bird" are shown with the next text.
Stage::Problem Stage::AddFilmOrDrawing(const Words& words) {
    if (words.size() != 2) return fmt::format("write this as \"> {} name\"", words[0]);
    const bool isFilm = words[0] == "film", isAnimation = words[0] == "animation";
    if (!isFilm && !isAnimation && assets_.form != StoryForm::Chat) return "only chats can have stamps";
    const bool isThere = isFilm ? assets_.HasFilm(words[1])
                         : isAnimation
                             ? std::filesystem::exists(assets_.drawingsFolder / (words[1] + ".animation"))
                             : assets_.HasPicture(words[1]);
    if (!isThere) return fmt::format("no such {}: {}", words[0], words[1]);
    // There is one place for each kind, so a second film before the same text replaces the first.
    std::string& shown = isFilm ? nextStep_.film : isAnimation ? nextStep_.animation : nextStep_.stamp;
    shown = words[1];
    return std::nullopt;
}

// "object lanterns": shows the layout "lanterns" until "object none" or another place. "gesture lamps": the
// reader answers the next question by a gesture in the layout "lamps".
Stage::Problem Stage::ShowLayout(const Words& words) {
    if (words.size() != 2) return fmt::format("write this as \"> {} name\"", words[0]);
    // "none" only ends objects. A gesture belongs to the sheet's question and is read by the
    // builder when it gets there.
    const bool isObject = words[0] == "object", isNone = isObject && words[1] == kNone;
    if (!isNone && !LayoutOf(words[1])) return "no such layout in assets/prefabs/Story: " + words[1];
    std::string& layout = isObject ? scene_.animatedLayout : gestureLayout_;
    layout = isNone ? "" : words[1];
    return std::nullopt;
}

// Handles both "flash" and "vibrate". The flag lasts until StepsFor hands it over with the next
// text.
Stage::Problem Stage::AddEffect(const Words& words) {
    if (words.size() != 1) return fmt::format("\"> {}\" must be alone on its line", words[0]);
    (words[0] == "flash" ? nextStep_.flash : nextStep_.vibrate) = true;
    return std::nullopt;
}

// "ren laugh left": a person appears, or changes their face or side. "ren" alone means the normal face.
Stage::Problem Stage::ChangePerson(const Words& words) {
    // Can't fail here, because Apply has found the name in the cast.
    const CastMember& member = assets_.cast.at(words[0]);
    if (member.picture.empty()) return words[0] + " has no picture";
    if (words.size() == 2 && words[1] == "leaves") return RemovePerson(words[0]);
    // Starts from the normal face each time, so "ren left" after "ren laugh" also ends the laugh.
    std::string picture = member.picture;
    std::optional<Side> side;
    for (std::size_t index = 1; index < words.size(); ++index) {
        if (const auto newSide = SideOf(words[index])) {
            side = newSide;
        } else {
            // For a picture "ren", the word "laugh" gives "ren-laugh". Of several faces, the last
            // one counts.
            picture = fmt::format("{}-{}", member.picture, words[index]);
        }
    }
    // Checked before the scene is touched, so a wrong face leaves the person as they were.
    if (!assets_.HasPicture(picture)) return "no such picture: " + picture;
    auto person = FindPerson(words[0]);
    const bool isNew = person == scene_.people.end();
    // Inserting can move the people in memory, so the returned iterator replaces the old one. New
    // people go to the end, which makes people[0] the one who has been there longest.
    if (isNew) person = scene_.people.insert(person, {words[0], picture, Side::Centre});
    // Has to be compared before the side is overwritten below. A new face alone doesn't count as
    // arriving.
    const bool changesSide = side && *side != person->side;
    if (isNew || changesSide) nextStep_.arriving.insert(words[0]);
    person->picture = picture;
    if (side) person->side = *side;
    return std::nullopt;
}

Stage::Problem Stage::RemovePerson(const std::string& name) {
    const auto person = FindPerson(name);
    if (person == scene_.people.end()) return name + " isn't on the stage";
    // Copied first, because erase ends the validity of the iterator. The copy keeps the picture
    // and side with which the person leaves.
    nextStep_.leaving.push_back(*person);
    scene_.people.erase(person);
    return std::nullopt;
}

// Returns end() if the person isn't on the stage. ChangePerson uses that as the position for
// inserting.
std::vector<Person>::iterator Stage::FindPerson(const std::string& name) {
    return std::find_if(scene_.people.begin(), scene_.people.end(),
                        [&name](const Person& person) { return person.name == name; });
}

// Covers what would be lost without a text. People who come or go and fading music aren't counted.
bool Stage::HasEffects() const {
    return nextStep_.flash || nextStep_.vibrate || !nextStep_.sound.empty() || !nextStep_.film.empty() ||
           !nextStep_.animation.empty() || !nextStep_.stamp.empty();
}

// Up to one person fits anywhere, and two need the left and the right. Anything else gives a
// message that says how to solve it.
std::optional<std::string> Stage::CheckPositions() const {
    std::set<Side> sides;
    for (const Person& person : scene_.people) sides.insert(person.side);
    // Somebody in the centre needs the stage alone. Left and centre are two different sides for
    // two people, yet they are reported because of this.
    const bool middleShared = sides.size() > 1 && sides.contains(Side::Centre);
    if (sides.size() == scene_.people.size() && !middleShared) return std::nullopt;
    const std::vector<Person>& people = scene_.people;
    if (people.size() > 2)
        return fmt::format("only two people fit on the stage: add \"> {} leaves\"", people[0].name);
    // Here there are exactly two people. The advice keeps a side that is already right where it
    // can: with the first in the centre and the second on the left, the first is sent to the
    // right.
    const bool isSecondLeft = people[0].side == Side::Right || people[1].side == Side::Left;
    const Person &left = isSecondLeft ? people[1] : people[0], &right = isSecondLeft ? people[0] : people[1];
    return fmt::format("two people are in the same place: add \"> {} left\" and \"> {} right\"", left.name,
                       right.name);
}

// Adds the fade that ChangePlace asked for. At the start of a chapter there is no old place, so
// the stage only fades in.
void Stage::AddTransition(std::vector<Step>& steps) {
    if (!sceneToFadeOut_) return;
    if (!sceneToFadeOut_->place.empty()) {
        Step& leave = steps.emplace_back();
        leave.scene = *sceneToFadeOut_;
        leave.transition = "FADE_OUT";
        // If A plays, then "place" and "music B" follow, A fades out with the old place. With
        // "music none" before "place", the saved scene is already silent, so the next line takes A
        // from nextStep_.
        if (scene_.music != sceneToFadeOut_->music) leave.fadingMusic = sceneToFadeOut_->music;
        if (!nextStep_.fadingMusic.empty()) leave.fadingMusic = nextStep_.fadingMusic;
    }
    Step& arrive = steps.emplace_back();
    arrive.scene = scene_;
    arrive.transition = "FADE_IN";
    arrive.fadingMusic = nextStep_.fadingMusic;
    // The new people appear with the fade, and the old ones vanish with theirs. Left in place,
    // these lists would move them again at the text.
    nextStep_.arriving.clear();
    nextStep_.leaving.clear();
    sceneToFadeOut_.reset();
}

// Gives 0 if no layout is set, or if it can't be loaded.
int Stage::CountGestureAnswers() const {
    const auto layout = LayoutOf(gestureLayout_);
    pugi::xml_document document;
    if (!layout || !document.load_file(layout->c_str())) return 0;
    // Each answer has a number: in an attribute such as "Selector.TappableSelector.number", or in "number" if
    // the answer is a layout of its own that is included.
    std::set<std::string> numbers;
    // The set counts different numbers, so an answer whose number stands in two attributes counts
    // once.
    for (const auto& found :
         document.select_nodes("//@*[name() = 'number' or contains(name(), 'Selector.number')]"))
        numbers.insert(found.attribute().value());
    return static_cast<int>(numbers.size());
}

// Returns the steps in the order of showing: the fade out, the fade in, the film and the text.
// Only the last is there each time, so the result isn't empty.
std::vector<Step> Stage::StepsFor(const std::string& speaker, std::string text) {
    std::vector<Step> steps;
    AddTransition(steps);
    if (!nextStep_.film.empty()) {
        Step& film = steps.emplace_back();
        film.scene = scene_;
        film.fadingMusic = nextStep_.fadingMusic;
        // Taken out of nextStep_, or the film would be in the step of the text as well.
        film.film = std::exchange(nextStep_.film, "");
    }
    Step step = std::exchange(nextStep_, {});
    // The one thing that outlasts its step: the fade is repeated in later steps until ChangeSound
    // clears it.
    nextStep_.fadingMusic = step.fadingMusic;
    step.scene = scene_;
    step.speaker = speaker;
    step.text = std::move(text);
    // A text without a speaker doesn't change who spoke last.
    if (!speaker.empty()) lastSpeaker_ = speaker;
    steps.push_back(std::move(step));
    return steps;
}

// Prefers the last speaker, if they are still on the stage. Otherwise it is the person who came
// last, and with an empty stage nobody.
std::string Stage::AskingPerson() const {
    const auto spoke = [this](const Person& person) { return person.name == lastSpeaker_; };
    const auto person = std::find_if(scene_.people.begin(), scene_.people.end(), spoke);
    if (person != scene_.people.end()) return person->name;
    return scene_.people.empty() ? "" : scene_.people.back().name;
}

}  // namespace StoryPacker
