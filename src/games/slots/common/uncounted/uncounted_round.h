#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/common/uncounted/rules/protocol.h"

// The round of the slots whose servers count no requests, on the numbers of rules/protocol.h: it asks for spins and
// settles them, and brings a player whom the server refuses back to the lobby. A game adds what the answers carry.
//
//   void HB_MainGame::connect() {
//     UncountedRound::connect();
//     onAnswer<HB_SpinAck>(G2U_SPIN_ACK, {this, &HB_MainGame::Recv_SpinAck});
//     open(HB_Protocol::kGameID, HB_Protocol::kGameName, std::make_unique<HB_LocalServer>());
class UncountedRound : public SlotRound, protected uncounted::Protocol {
 public:
  explicit UncountedRound(CommandType chargeFailed = G2U_CHARGE_FAILED);
  void request(CommandType type) { ask(type, type); }  // an empty one; then answer()
  void requestFreeSpin() override;
  void requestFreeSettle() override { request(U2G_FREEGAME_SETTLE_REQ); }

 protected:
  void connect() override;
  void requestSpin() override;
  void requestSettle() override { request(U2G_SPIN_SETTLE_REQ); }
  void setUpBets() override;
  void onBetChanged() override;  // a rising bet and a falling one have sounds of their own
  std::string errorText(int32_t code) const override;

  using SlotRound::checked;
  slot::Face checked(const std::vector<int32_t>& reelByReel) const;
  slot::Face checkedRows(const std::vector<int32_t>& fromTheTop) const;
  void takeRoom(const auto& theme, int32_t jackpotMode, const std::vector<int32_t>& jackpotValues) {
    room = {theme.m_iRatio,   theme.m_iMinGate,
            theme.m_iMaxGate, {theme.m_vecLineBetRange.begin(), theme.m_vecLineBetRange.end()},
            jackpotMode,      theme.m_pjpLevel,
            jackpotValues};
  }

 private:
  const CommandType m_chargeFailed;  // comes in place of a spin's answer
  int32_t m_iplayBetPre = 0;
};
