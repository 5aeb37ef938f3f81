// What the tour brings home: numbered pictures of the screens, and a transcript of what was read.
#pragma once

class Notes {
public:
    enum class Pictures { Numbered, Named };

    // Of an earlier tour nothing is left.
    explicit Notes(std::filesystem::path folder, Pictures pictures = Pictures::Numbered);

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
