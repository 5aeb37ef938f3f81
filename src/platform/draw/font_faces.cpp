/*
 * Chooses font files with Fontconfig and opens them for FreeType, which draws, and HarfBuzz, which
 * shapes. Each weight has a Family that numbers its fonts in the order of opening. Number 0 is
 * opened at construction; others are added when a lookup needs a character that number 0 lacks, or
 * an emoji. Fonts are only appended, so a number, once given out, keeps its meaning in glyph ids
 * and caches.
 */
#include "platform/draw/font_faces.h"

#include <fontconfig/fontconfig.h>

#include <deque>

#include "platform/leaks.h"
#include "platform/log.h"

namespace {

// The preferred fonts, in this order, so that a fallback looks like the first one if possible.
constexpr std::array kFamilies{"Noto Sans CJK JP", "Noto Sans", "sans-serif"};

using Pattern = std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)>;

// Identifies a font, so that one found for several characters is opened once. The index matters
// because a collection file holds several fonts.
struct Place {
    std::string file;
    int index = 0;  // of the font within the file
    bool operator==(const Place&) const = default;
};

std::optional<Place> Match(const Pattern& wanted) {
    const AllowedLeaks tables;
    // Fontconfig expects both substitutions before a match: first the configured rules, then
    // defaults for what is still unset.
    FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());
    FcResult result = FcResultMatch;
    const Pattern found(FcFontMatch(nullptr, wanted.get(), &result), FcPatternDestroy);
    FcChar8* file = nullptr;
    if (!found || FcPatternGetString(found.get(), FC_FILE, 0, &file) != FcResultMatch) return std::nullopt;
    // The string belongs to `found`, so it is copied before that pattern is destroyed.
    Place place{reinterpret_cast<const char*>(file)};
    FcPatternGetInteger(found.get(), FC_INDEX, 0, &place.index);
    return place;
}

Pattern TextPattern(bool isBold) {
    Pattern pattern(FcPatternCreate(), FcPatternDestroy);
    for (const char* family : kFamilies)
        FcPatternAddString(pattern.get(), FC_FAMILY, reinterpret_cast<const FcChar8*>(family));
    FcPatternAddInteger(pattern.get(), FC_WEIGHT, isBold ? FC_WEIGHT_BOLD : FC_WEIGHT_REGULAR);
    FcPatternAddBool(pattern.get(), FC_SCALABLE, FcTrue);
    return pattern;
}

std::optional<Place> MatchLetter(char32_t code, bool isBold) {
    const Pattern pattern = TextPattern(isBold);
    const std::unique_ptr<FcCharSet, decltype(&FcCharSetDestroy)> letters(FcCharSetCreate(),
                                                                          FcCharSetDestroy);
    FcCharSetAddChar(letters.get(), code);
    FcPatternAddCharSet(pattern.get(), FC_CHARSET, letters.get());
    return Match(pattern);
}

// The weight isn't part of this request, so regular and bold ask for the same font.
std::optional<Place> MatchEmoji() {
    const Pattern pattern(FcPatternCreate(), FcPatternDestroy);
    FcPatternAddString(pattern.get(), FC_FAMILY, reinterpret_cast<const FcChar8*>("emoji"));
    FcPatternAddBool(pattern.get(), FC_COLOR, FcTrue);
    return Match(pattern);
}

FontFace Open(const Place& place) {
    // Opened once and left open, so it still exists when the static families close their faces at
    // the end of the program.
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    FontFace opened;
    if (FT_New_Face(library, place.file.c_str(), place.index, &opened.face) != 0) return {};
    FT_Stroker_New(library, &opened.stroker);
    hb_blob_t* blob = hb_blob_create_from_file(place.file.c_str());
    hb_face_t* shapes = hb_face_create(blob, static_cast<unsigned int>(place.index));
    // The font keeps its own reference to the face, and the face to the blob, so both can be
    // released here. Its scale stays at the default, the font's units per em, on which the shaping
    // code relies.
    opened.font = hb_font_create(shapes);
    hb_face_destroy(shapes);
    hb_blob_destroy(blob);
    return opened;
}

// `places_` and `faces_` run in parallel: a font's number is its index in both. The class owns the
// raw handles, hence no copies.
class Family {
public:
    explicit Family(bool isBold) : isBold_(isBold) {
        const auto first = Match(TextPattern(isBold));
        if (first && Add(*first)) return;
        Log::Error("no font found for texts; install one, such as Noto Sans CJK");
        // An empty entry keeps number 0 valid. It has no characters, and texts in it give no
        // glyphs. The destructor may pass its null handles on, as the libraries ignore them.
        places_.emplace_back();
        faces_.emplace_back();
    }

    ~Family() {
        for (const FontFace& each : faces_) {
            hb_font_destroy(each.font);
            FT_Stroker_Done(each.stroker);
            FT_Done_Face(each.face);
        }
    }
    Family(const Family&) = delete;
    Family& operator=(const Family&) = delete;

    const FontFace& Get(std::size_t number) const { return faces_[number]; }

    std::size_t Find(char32_t code) {
        // The entry starts as 0, the main font, and is corrected only if that font lacks the
        // character. Failures stay 0 as well, so the system is asked at most once per character.
        // Number doesn't touch `letters_`, so `known` stays valid.
        const auto [known, isNew] = letters_.try_emplace(code, 0);
        if (isNew && !faces_[0].HasCharacter(code)) known->second = Number(MatchLetter(code, isBold_), code);
        return known->second;
    }

    std::size_t FindEmoji() {
        static constexpr char32_t kFace = U'😀';
        // Unset means not searched yet, while 0 means that no emoji font was found.
        if (!emoji_) emoji_ = Number(MatchEmoji(), kFace);
        return *emoji_;
    }

private:
    // Returns 0 if the font lacks the character, because the system also names a font if none has it.
    std::size_t Number(const std::optional<Place>& place, char32_t code) {
        if (!place) return 0;
        const auto known = std::ranges::find(places_, *place);
        // For an unknown place this is the old size of the list, which is the index that Add
        // fills: with two fonts open, the new one gets 2.
        const auto number = static_cast<std::size_t>(known - places_.begin());
        if (known == places_.end() && !Add(*place)) return 0;
        return faces_[number].HasCharacter(code) ? number : 0;
    }

    bool Add(const Place& place) {
        const FontFace face = Open(place);
        if (!face.face) return false;
        places_.push_back(place);
        faces_.push_back(face);
        return true;
    }

    bool isBold_;
    // A deque, because appending to it leaves references from Get valid.
    std::deque<FontFace> faces_;
    std::vector<Place> places_;
    boost::unordered_flat_map<char32_t, std::size_t> letters_;
    std::optional<std::size_t> emoji_;
};

Family& Of(bool isBold) {
    // The first call for either weight builds both families and so opens both main fonts.
    static std::array families{Family(false), Family(true)};
    return families[isBold];
}

}  // namespace

bool FontFace::HasCharacter(char32_t code) const {
    hb_codepoint_t glyph = 0;
    return font && hb_font_get_nominal_glyph(font, code, &glyph);
}

namespace FontFaces {

const FontFace& Get(bool isBold, std::size_t number) { return Of(isBold).Get(number); }
std::size_t Find(char32_t code, bool isBold) { return Of(isBold).Find(code); }
std::size_t FindEmojiFont(bool isBold) { return Of(isBold).FindEmoji(); }

}  // namespace FontFaces
