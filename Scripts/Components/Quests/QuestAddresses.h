// A holder has stages, a stage has groups, and a group has quests. An address names one of them by its place.
#pragma once

#include "framework/core/Names.h"

#include <compare>
#include <cstdint>
#include <string>

namespace Components {

struct QuestStageInfo {
    static FieldTable Fields();
    friend auto operator<=>(const QuestStageInfo&, const QuestStageInfo&) = default;

    int QuestStageIndex = 0, QuestsHolderIndex = 0;
};

struct QuestGroupInfo {
    static FieldTable Fields();
    QuestStageInfo Stage() const { return {QuestStageIndex, QuestsHolderIndex}; }
    friend auto operator<=>(const QuestGroupInfo&, const QuestGroupInfo&) = default;

    int QuestGroupIndex = 0, QuestStageIndex = 0, QuestsHolderIndex = 0;
};

struct QuestDataInfo {
    static FieldTable Fields();
    QuestGroupInfo Group() const { return {QuestGroupIndex, QuestStageIndex, QuestsHolderIndex}; }
    QuestStageInfo Stage() const { return Group().Stage(); }
    std::string ToString() const;
    friend auto operator<=>(const QuestDataInfo&, const QuestDataInfo&) = default;

    int QuestsHolderIndex = 0, QuestStageIndex = 0, QuestGroupIndex = 0;
    std::int32_t QuestContainerIndex = 0;   // designers leave it out: it follows from the quest's container
};

}   // namespace Components
