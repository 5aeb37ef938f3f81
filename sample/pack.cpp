/*
 * Packs a source into a target, prints the mistakes to stderr and exits with 0, 1 for mistakes or
 * 2 for wrong usage.
 */
#include "sample/packer/package/pack.h"

int main(int count, char** arguments) {
    if (count != 3) {
        fmt::print(stderr, "usage: pack_stories SOURCE TARGET\n");
        return 2;
    }
    const auto mistakes = StoryPacker::PackStories(arguments[1], arguments[2]);
    for (const auto& mistake : mistakes) fmt::print(stderr, "{}\n", mistake.ToString());
    return mistakes.empty() ? 0 : 1;
}
