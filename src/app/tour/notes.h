// What the tour brings home: numbered pictures of the screens, and a transcript of what was read.
#pragma once

class Notes {
public:
    // Of an earlier tour nothing is left.
    explicit Notes(std::filesystem::path folder);

    void Picture();  // 007-HomeScene.png
    void Line(const std::string& text);

    const std::filesystem::path& Folder() const { return folder_; }

private:
    std::filesystem::path folder_;
    std::ofstream transcript_;
    int pictures_ = 0;
};
