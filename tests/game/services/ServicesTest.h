// The real game, with a say in how advertisements end and a view of the analytics file.
#pragma once

#include "engine/service/Services.h"
#include "foundation/FieldTable.h"
#include "game/services/ads/AdsManager.h"
#include "tests/game/RunningGame.h"
#include "tests/game/TestBalance.h"

#include <gmock/gmock.h>

#include <string>
#include <vector>

class ServicesTest : public testing::Test {
protected:
    using Outcome = engine::AdSettings::Outcome;
    using Level = foundation::Log::Level;

    static engine::Ads& Sdk() { return engine::Services::Current().ads; }
    void FinishAd() {
        game.RunFrames(2);
        game.Tap(game.Find("Advertisement/finish") ? "Advertisement/finish" : "Advertisement/close");
        game.RunFrames(5);
    }
    // The parameters of each event of this name in a service's file, as one list.
    foundation::Json Events(std::string_view name, std::string_view file = "analytics.log") const;
    std::vector<std::string> EventNames() const;

    RunningGame game{{.assets = AssetsWithTestBalance()}};
};
