// The story that a title begins with, which costs nothing.
#pragma once

namespace Titles {

int PrologueOf(int titleId);  // 0: there is none
// From its first page. Nothing happens where there is none.
void StartPrologue(int titleId);

}  // namespace Titles
