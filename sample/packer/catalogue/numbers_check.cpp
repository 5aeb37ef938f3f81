/*
 * Finds stories and chapters whose number is missing or taken, and proposes another for each. Run
 * collects the titles, checks their stories, and hands these on as the parents of the chapters.
 * For each of the two kinds, FindOwners first decides which object keeps a number; Check then goes
 * through the lists and complains about the others. Objects are told apart by their addresses, so
 * the content must stay in place meanwhile.
 */
#include "sample/packer/catalogue/content_check.h"
#include "sample/records/numbers.h"

namespace StoryPacker {
namespace {

namespace Numbers = Sample::Numbers;

// A title or a story, with the number that it has, or can have.
struct Parent {
    std::int64_t number;
    const Json::Object* object;
};

// What is counted within its parent, from 1.
struct Kind {
    const char *name, *list;
    std::int64_t (*numberAt)(std::int64_t parent, int place);
};
constexpr Kind STORIES{"story", "stories",
                       [](std::int64_t title, int place) { return title * Numbers::kInTitle + place; }};
constexpr Kind CHAPTERS{"chapter", "chapters", [](std::int64_t story, int place) {
                            return std::int64_t{Numbers::OfChapter(static_cast<int>(story), place)};
                        }};
// The last place is kInTitle - 1. One more would leave the title: 7 * kInTitle + kInTitle is 8 *
// kInTitle, where title 8 begins.
constexpr int PLACES = Numbers::kInTitle;

// 0 for one that isn't there, or can't be read.
std::int64_t NumberOf(const Json::Object& object) {
    const Json::Value* number = object.if_contains("id");
    return number && number->is_int64() ? number->get_int64() : 0;
}

bool IsCountedIn(const Kind& kind, std::int64_t parent, std::int64_t number) {
    // numberAt only leads from a place to a number, so the way back is a search through the
    // places.
    for (int place = 1; place < PLACES; ++place)
        if (kind.numberAt(parent, place) == number) return true;
    return false;
}

class Checker {
public:
    Checker(const Sample::Content& content, Mistakes& mistakes) : content_(content), mistakes_(mistakes) {}

    void Run() && {
        std::vector<Parent> titles;
        Each(content_.All(), "titles", [&titles](const Json::Object& title) {
            // Titles without a positive number are left out, and of several with the same number
            // only the first is kept; the stories of the others aren't checked here.
            const std::int64_t number = NumberOf(title);
            if (number > 0 && std::ranges::count(titles, number, &Parent::number) == 0)
                titles.push_back({number, &title});
        });
        // The inner call runs first, because chapters are counted from the numbers of their
        // stories.
        Check(CHAPTERS, Check(STORIES, titles));
    }

private:
    std::vector<Parent> Check(const Kind& kind, const std::vector<Parent>& parents) {
        FindOwners(kind, parents);
        std::vector<Parent> all;
        for (const Parent& parent : parents) {
            // Found before any complaint, so that proposals come after all numbers that the list
            // owns: with places 1, 2 and 5 taken and the later ones free, two entries without a
            // number are told 6 and 7.
            std::int64_t highest = 0;
            Each(*parent.object, kind.list, [&](const Json::Object& object) {
                if (Owns(object)) highest = std::max(highest, NumberOf(object));
            });
            Each(*parent.object, kind.list, [&](const Json::Object& object) {
                const bool isUnreadable = object.contains("id") && NumberOf(object) <= 0;
                if (isUnreadable) return;  // which is told elsewhere
                if (!Owns(object)) Complain(kind, object, highest = Next(kind, parent.number, highest));
                // A story without a number of its own goes on under the proposed one, so that its
                // chapters are counted as they will be once it is filled in.
                all.push_back({Owns(object) ? NumberOf(object) : highest, &object});
            });
        }
        return all;
    }

    // Of two with one number it belongs to the one that is counted so: the other was copied from there.
    void FindOwners(const Kind& kind, const std::vector<Parent>& parents) {
        // Stories and chapters may have equal numbers, so the owners of the kind before are
        // forgotten. try_emplace keeps the first entry, and the first pass takes only numbers that
        // fit their parent: if title 9 holds a copy of a story of title 7, title 7 owns the number
        // even when title 9 is listed first.
        owners_.clear();
        for (const bool isCountedSo : {true, false})
            for (const Parent& parent : parents)
                Each(*parent.object, kind.list, [&](const Json::Object& object) {
                    const std::int64_t number = NumberOf(object);
                    if (number > 0 && IsCountedIn(kind, parent.number, number) == isCountedSo)
                        owners_.try_emplace(number, &object);
                });
    }
    bool Owns(const Json::Object& object) const {
        // A missing number reads as 0, which has no owner.
        const auto owner = owners_.find(NumberOf(object));
        return owner != owners_.end() && owner->second == &object;
    }

    std::int64_t Next(const Kind& kind, std::int64_t parent, std::int64_t highest) const {
        for (int place = 1; place < PLACES; ++place)
            if (const std::int64_t number = kind.numberAt(parent, place);
                number > highest && !owners_.contains(number))
                return number;
        // No place is left above `highest`, so the proposal simply goes on counting.
        return highest + 1;
    }

    void Complain(const Kind& kind, const Json::Object& object, std::int64_t next) {
        const Json::Value* number = object.if_contains("id");
        if (!number) {
            mistakes_.insert(content_.MistakeAt(
                &object, fmt::format("\"id\" is missing: the next {} here is {}", kind.name, next)));
            return;
        }
        // There is an owner to find: Check has passed over unreadable numbers, and FindOwners has
        // entered each positive one.
        const Mistake there = content_.MistakeAt(owners_.at(NumberOf(object)), "");
        mistakes_.insert(content_.MistakeAt(
            number, fmt::format("the {} {} is there already: {}:{}; the next one here is {}", kind.name,
                                NumberOf(object), there.file.string(), there.line, next)));
    }

    const Sample::Content& content_;
    Mistakes& mistakes_;
    std::map<std::int64_t, const Json::Object*> owners_;  // of the numbers of one kind
};

}  // namespace

bool CheckNumbers(const Sample::Content& content, Mistakes& all) {
    // A set of its own, so that mistakes already in `all` don't count against the numbers. It is
    // tested before the merge, which moves its entries away.
    Mistakes mistakes;
    Checker(content, mistakes).Run();
    const bool isGood = mistakes.empty();
    all.merge(mistakes);
    return isGood;
}

}  // namespace StoryPacker
