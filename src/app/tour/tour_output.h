// What the tour brings home: numbered pictures of the screens, and a transcript of what was read. Beside them
// lies its reader's data. These are what the next tour takes away; all else in the folder is somebody's own.
#pragma once

class TourOutput {
public:
    enum class Pictures { Numbered, Named };

    explicit TourOutput(std::filesystem::path folder, Pictures pictures = Pictures::Numbered);

    // For a tour that begins as a new reader.
    static std::filesystem::path FreshData(const std::filesystem::path& folder);

    void Picture();                         // 007-HomeScene.png; nothing where all of them have names
    void Picture(const std::string& name);  // name.png
    void Line(const std::string& text);

    const std::filesystem::path& Folder() const { return folder_; }

private:
    std::filesystem::path folder_;
    std::ofstream transcript_;
    Pictures kind_;
    int pictures_ = 0;
};
