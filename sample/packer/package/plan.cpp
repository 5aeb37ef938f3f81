/*
 * Adds files to the plan as a text that stands for their content, a path, and a function that
 * writes them. Drawings are converted only when that function runs.
 */
#include "sample/packer/package/plan.h"

namespace StoryPacker {

using ScriptEngine::Result;

namespace {

Result<void> Write(const std::filesystem::path& to, const Result<std::string>& png) {
    // A failed conversion is passed on, and `to` isn't touched.
    if (!png) return png.error();
    return WriteBytes(to, *png);
}

}  // namespace

void OutputPlan::AddDrawing(const std::filesystem::path& file, const std::string& drawing, int width,
                            int height) {
    // The function keeps `this`, so the plan must stay in place until it has run.
    outputs.emplace(file, Output{fmt::format("{} {}x{}", drawings.ChecksumOf(drawing), width, height),
                                 drawings.FileOf(drawing), [this, drawing, width, height](const auto& to) {
                                     return Write(to, pictures.MakeWholeDrawing(drawing, width, height));
                                 }});
}

void OutputPlan::AddFace(const std::filesystem::path& file, const std::string& drawing) {
    // The prefix sets the icon's text apart from that of the whole drawing.
    outputs.emplace(
        file, Output{"face " + drawings.ChecksumOf(drawing), drawings.FileOf(drawing),
                     [this, drawing](const auto& to) { return Write(to, pictures.MakeFace(drawing)); }});
}

void OutputPlan::AddText(const std::filesystem::path& file, const std::string& text) {
    outputs.emplace(file, Output{text, file, [text](const auto& to) { return WriteBytes(to, text); }});
}

}  // namespace StoryPacker
