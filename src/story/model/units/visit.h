// Calls a function with a unit cast to its actual class.
#pragma once

#include "story/model/units/articles.h"
#include "story/model/units/placements.h"
#include "story/model/units/sheet.h"

namespace ScriptEngine {

// All classes of units, in the order of Kind.
using UnitClasses =
    std::tuple<Sheet, ArticleCamera, ArticleChoice, ArticleSelector, ArticleText, ArticleImage, ArticleSound,
               ArticleMovie, ArticlePrefab, ArticleAnimation, ArticleLive2D, ArticleBlock, ArticlePiece,
               ArticleAlarm, ArticlePlayer, ActJump, ActEffect, ActFar, ActSound, ActParticles, ActTextColor,
               ActTextMotion, ActTextBalloon, ActSleep, ActPlayerOrder, ActFix, ActMove, ActShake, ActSwap,
               ActMoveBezier, ActMoveSequence, ActColorSequence, ActScaleSequence, ActRotationSequence>;

// Implements the function below. INDEX: the numbers of all kinds.
template <class Function, std::size_t... INDEX>
auto VisitUnit(const Unit& unit, const Function& function, std::index_sequence<INDEX...>) {
    static_assert(
        ((std::tuple_element_t<INDEX, UnitClasses>::KINDS.first == static_cast<Kind>(INDEX)) && ...));
    using Answer = decltype(function(std::declval<const Sheet&>()));
    using Call = Answer (*)(const Unit&, const Function&);
    static constexpr std::array<Call, sizeof...(INDEX)> CALLS{[](const Unit& one, const Function& call) {
        return call(static_cast<const std::tuple_element_t<INDEX, UnitClasses>&>(one));
    }...};
    return CALLS[static_cast<std::size_t>(unit.GetKind())](unit, function);
}

template <class Function>
auto VisitUnit(const Unit& unit, const Function& function) {
    return VisitUnit(unit, function, std::make_index_sequence<std::tuple_size_v<UnitClasses>>());
}

}  // namespace ScriptEngine
