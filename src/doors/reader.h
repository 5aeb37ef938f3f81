// What others may ask of the screens on which stories are read.
#pragma once

namespace ReaderScreen {

bool IsPaying();        // the server counts the reader among those who pay, as it said of the last story
bool HasBeginnerSet();  // the shop has hearts for a beginner, as the last answer that cost some said

}  // namespace ReaderScreen
