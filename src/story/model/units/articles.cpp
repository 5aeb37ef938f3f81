#include "story/model/units/articles.h"

namespace ScriptEngine {

std::shared_ptr<ArticleText> ArticleText::CloneShallow() const {
    auto copy = std::make_shared<ArticleText>();
    copy->Speaker = Speaker;
    copy->Message = Message;
    return copy;
}

std::shared_ptr<ArticleImage> ArticleImage::CloneShallow() const {
    auto copy = std::make_shared<ArticleImage>();
    copy->Url = Url;
    copy->Name = Name;
    return copy;
}

std::shared_ptr<ArticleChoice> ArticleSelector::GetChoice(int index) const {
    if (index < 0 || static_cast<std::size_t>(index) >= Units.size()) return nullptr;
    const auto& unit = Units[static_cast<std::size_t>(index)];
    return unit->Is<ArticleChoice>() ? std::static_pointer_cast<ArticleChoice>(unit) : nullptr;
}

bool ArticleLive2D::IsEquals(const ArticleLive2D& other) const {
    return std::tie(Uri, Texture, FaceMotion, BodyMotion) ==
           std::tie(other.Uri, other.Texture, other.FaceMotion, other.BodyMotion);
}

}  // namespace ScriptEngine
