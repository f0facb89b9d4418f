#pragma once

#include <map>

#include "engine/core/number.h"
#include "framework/game/core/local_server.h"
#include "games/arcade/common/caldrith_machine/rules/wire.h"

namespace caldrith_machine {

// Plays the server's side, with made-up players, while the scene runs without a session.
class FakeServer : public LocalServer {
 public:
  struct Settings {  // the first machine's
    Wire wire;
    uint32_t moneyRatio = 2;
    int32_t minBet = 0, oddsDenominator = 1, firstRoomId = 1;
    int32_t dragonOneIn = 10;
    Bets joinOdds{6, 8, 8, 12, 6, 8, 8, 12, 2, 2, 24, 30, 32}, odds = joinOdds;
    std::vector<Str_HistoryItem> history;  // none: a dragon and an elephant in turn
  };
  enum LocalCheatKey {
    LOCAL_CHEAT_KEY_NONE,
    LOCAL_CHEAT_KEY_LION,
    LOCAL_CHEAT_KEY_ELEPHANT,
    LOCAL_CHEAT_KEY_PANDA,
    LOCAL_CHEAT_KEY_MONKEY,
    LOCAL_CHEAT_KEY_RABIT,
    LOCAL_CHEAT_KEY_DRAGON,
  };
  explicit FakeServer(Settings);

  void join() override;
  void update(float secs) override;
  void receive(Command&) override;

  // For developers and tests. The last three count for one round.
  int32_t matchRoomMode = 0;
  float betTime = 20;
  bool beUseShortBetCountDownTime = false;
  int32_t shortCountDownTime = 5, localCheatKey = LOCAL_CHEAT_KEY_NONE;
  bool beLocalCheatOddsX2 = false, beLocalCheatBlueHead = false, beLocalCheatRedHead = false;
  eng::Callback<void(Cmd_GameDrawing&)> rig;  // has the last word on a draw

 private:
  enum FK_STATE { NONE, JOINED, BETTING, PREPARE_DRAWING, DRAWING, RESULTING };
  template <class Record>
  void SendToClientCommand(Caldrith_Protocol type, Record record) {
    reply(m_settings.wire.write(type, std::move(record)));
  }
  void joinRoom();
  void roll(const Cmd_RollReq&);
  void listRooms();
  void enter(FK_STATE, float secs);
  void next();
  void tellBets();
  void GenerateFakeOtherBets();
  Cmd_GameDrawing draw();
  int CheckUseCheatKey(int defaultPos) const;
  uint32_t& iconOf(uint32_t machineId) { return m_machineIdToSpriteId[machineId % m_machineIdToSpriteId.size()]; }

  Settings m_settings;
  FK_STATE m_state = NONE;
  float m_timeLeft = 0, m_updateOtherBetCountDonwTime = 0;
  uint32_t m_fkRoundNo = 1, m_machineId = 7;
  int64_t m_fkWin = 0, m_charged = 0;
  std::map<uint32_t, Bets> m_bets;  // by machine
  std::vector<uint32_t> m_machineIdToSpriteId;
  std::vector<Str_HistoryItem> m_history;
};

}  // namespace caldrith_machine
