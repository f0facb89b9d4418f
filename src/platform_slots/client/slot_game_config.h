#pragma once

#include "engine/core/json.h"
#include "platform_slots/core/mult_lang.h"
#include "vyrn/http/vyrn_reply.h"

namespace Vyrn {
class VyrnClient;
}

namespace VyrnSlotGame {

ENUM_CLASS(ServerMode, int32_t, Server, LocalLogicServer, LocalDataServer)
// Results that a tester forces.
ENUM_CLASS(DevMode, int32_t, NONE, FREE_SPIN, FEVER, BONUS, FEATURE, JP_GAME, GOOD_WIN, BIG_WIN, MEGA_WIN, SUPER_WIN,
           PREWIN, BONUS_MULTI_BASE = 101, GAME_7_BONUS, SYMBOL_CHECK, GUIDE_BIG_WIN = 201, GUIDE_MEGA_WIN)
ENUM_CLASS(ErrorCode, int32_t, GameModule_Error, Network_LoginFail = 900, Network_SendCmdFail = 910,
           Network_RespError_StartGame = 921, Network_RespError_Spin, Network_RespError_NextFever,
           Network_RespError_InGameJp, SlotAPI_Error = 930)

// One entry into a slot. The lobby makes it; a scene that runs on its own has one in its SlotGame.
struct SlotGameConfig {
  struct NetworkSystemSetting {
    std::string GameSystemName = "SlotGame";  // "game" for the offline servers
    std::string StartGameCmdName = "start_game", SpinCmdName = "spin", NextFeverCmdName = "next_fever";
    std::string JackpotSystemName = "jackpot", GetJpInfoCmdName = "get_jp_info";
    bool IsGetJpInfoCmdNeedResend = false;  // spin and next_fever are never sent twice, start_game is
    float SendCmdTimeout = 10;
    std::vector<float> ResendDelayArr{2, 4, 8, 16};
    FIELDS(GameSystemName, StartGameCmdName, SpinCmdName, NextFeverCmdName, JackpotSystemName, GetJpInfoCmdName,
           IsGetJpInfoCmdNeedResend, SendCmdTimeout, ResendDelayArr)
  };

  Ref<Vyrn::VyrnClient> LobbyVyrnClient;  // none: the game logs in by itself, as this device
  std::string GameServerUrl, GameId;
  ServerMode RunMode = ServerMode::Server;
  DevMode CheatKey = DevMode::NONE;
  bool ShowCmdLog = false;
  QEB_GAME_EX::MultLang::LangType GameLangType = QEB_GAME_EX::MultLang::en;
  int32_t SelecetBetId = 0;
  float InGameJPCmdRepeatRate = 0;  // seconds; 0: one
  NetworkSystemSetting NetworkSetting;
  FIELDS(GameServerUrl, GameId, RunMode, CheatKey, ShowCmdLog, GameLangType, SelecetBetId, InGameJPCmdRepeatRate,
         NetworkSetting)
};

struct SlotGameTiming {
  float SpecialGameNextSpin = 1, WinBoardShowDelayTime = 1.5f, SpecialGameDelayShowEndTurn = 1, SGtoMGNeedDelayTime = 1,
        JackpotAlarmDuration = 3.2f;
};

// What is known of an error, as far as it applies.
struct ErrorDetail {
  std::string text{};
  Vyrn::ResultStatus Status = Vyrn::ResultStatus::Ok;
  std::string SystemName{}, CmdName{};
  Json CmdData{};  // the request that failed, or the reply that was refused
};

}  // namespace VyrnSlotGame
