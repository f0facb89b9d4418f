#pragma once

#include "games/slots/common/bowl/client.h"
#include "games/slots/common/long_symbols/rules/records.h"

// The link of a slot with long symbols, to its server or to its local server. Its requests begin with the counter, and
// its join is complete once it has asked for the strips and got them.
class LongClient : public BowlClient {
 public:
  static constexpr size_t kModes = 5;  // of the free game: monkey, horse, tiger, phoenix, dragon

  // What the local server deals while the scene runs without a session.
  bool m_bisFreeGame = false, m_bisJP = false;  // each main spin wins a free game, or the egg game
  int32_t m_iBinusWin = 0;
  std::vector<int32_t> m_vecFirstPots;  // none: the usual ones

  std::vector<int32_t> m_vecFreeGameTimes;             // by mode
  std::array<bowl::Strips, kModes> m_vecFreeGameReel;  // by mode
  int32_t m_iFreeSelectIndex = 0;                      // the mode, at the join

  void send_Spin_Req(int32_t iBaseBet, int32_t iLineBet) override;
  void send_SpinSettle_Req() override;
  void Send_FreeStartReq(int32_t iFreeSelectIndex);
  void Send_FreeSpinReq() override;
  void Send_FreeSettleReq() override;
  void Send_JpSpinReq(int32_t egg) override;
  void Send_JpSettleReq() override;

  FIELDS_ON(BowlClient, m_bisFreeGame, m_bisJP, m_iBinusWin, m_vecFirstPots)

 protected:
  void listen() override;
  std::unique_ptr<LocalServer> makeLocalServer() const override;

 private:
  void listenToJoin();
  void listenToSpins();
  void Recv_JoinLobbyComplete(const long_symbols::ThemeInfo&, const long_symbols::GameSettings&,
                              const long_symbols::RecoverData&, const long_symbols::JPInfomation&);
  void stripsArrived();
  bool m_bReelInfoAck = false, m_bFreeReelInfoAck = false;
};
