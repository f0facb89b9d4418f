#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/yarnock2/rules/records.h"

namespace YK2 {

class YK2_FreeGame;
class YK2_InfoMgr;
class YK2_OddsTable;

// Yarnock 2's round, and its commands both ways. A spin may open the free game, by its scatters or by mystery.
class YK2_MainGame : public SlotRound {
 public:
  Ref<YK2_FreeGame> FreeGame;
  Ref<YK2_OddsTable> OddsTable;
  Ref<YK2_InfoMgr> OwnInfo;

  YK2_MainGame();
  void requestFreeSpin() override;
  void requestFreeSettle() override;
  const YK2_RecoverData& recovery() const { return m_RecoverData; }
  using SlotRound::errorText;

  FIELDS_ON(SlotRound, FreeGame, OddsTable, OwnInfo)

 protected:
  void connect() override;
  void onRefused(int32_t code, uint8_t type) override;
  void requestSpin() override;
  void requestSettle() override;
  void setUp() override;
  void onSpin() override { SndMgr->ResumeBGM(); }
  Routine freeGames(bool isRecovered) override;

 private:
  void Recv_JoinLobbyComplete(int32_t first, int32_t period, const YK2_ThemeSettings&, const YK2_GameSetting&,
                              const YK2_RecoverData&, const YK2_ReelInfo&, const YK2_JPSetting&);
  void Recv_MainSpinAck(const MainSpinAck&);
  void Recv_FreeSpinAck(const FreeSpinAck&);
  void takeSpin(int32_t win, const std::vector<uint8_t>& face, const std::vector<YK2_LineInfo>&, bool isFree);

  YK2_GameSetting m_GameSetting;  // the battle's rows by kind, as on the board
  YK2_RecoverData m_RecoverData;
  std::vector<Slot_ReelData> m_vecMainReel;
  int32_t m_iMaxOdds = -1;
};

}  // namespace YK2
