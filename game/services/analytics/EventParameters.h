/*
 * Takes its types from the analytics command, so a kind of value added there must be handled by
 * both converters too.
 */
#pragma once

#include "Scripts/Commands/Services.h"
#include "foundation/FieldTable.h"

#include <string>

namespace CorvaneAnalytics {

using EventValue = Commands::AnalyticsEventCommand::Value;
using EventParameters = decltype(Commands::AnalyticsEventCommand::Parameters);

std::string TextOf(const EventValue& value);   // a date is in local time: "2031-05-04 12:00:07"
foundation::Json ToJson(const EventParameters& parameters);

}   // namespace CorvaneAnalytics
