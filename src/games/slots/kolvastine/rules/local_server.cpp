/*
 * Answers the join, a spin and its settling with fixed records, reckoning nothing itself.
 */
#include "games/slots/kolvastine/rules/local_server.h"

#include "games/slots/kolvastine/rules/records.h"

using enum uncounted::Protocol::Command;

static const std::vector<int32_t> kFace{1, 9, 3, 2, 9, 4, 3, 9, 6, 5, 4, 7, 8, 6, 0};

Kolvast_LocalSever::Kolvast_LocalSever() {
  // The same face serves as the landed and as the grown one, which fits because it has no wilds.
  on<>(U2G_SPIN_REQ,
       {this, [this] { reply(G2U_SPIN_ACK, 0, pX17_SpinAck{0, 0, kFace, kFace, {{0, 10, {1, 1, 1, 0, 0}}}}); }});
  on<>(U2G_SPIN_SETTLE_REQ, {this, [this] { reply(G2U_SPIN_SETTLE_ACK, 0, 0); }});
}

// The recovery carries just a face, for the reels to show at the start.
void Kolvast_LocalSever::join() {
  reply(
      G2U_JOIN_LOBBY_COMPLETE, 0,
      uncounted::ThemeSetting{.m_vecLineBetRange = {1, 2, 5, 10}, .m_pjpLevel = std::vector<pX_PJPLevel>(2)},
      pX17_GameSetting{.m_vecBonusSymbolOdds = {5, 4, 3, 2, 1}, .m_vecBonusLevelOdds = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10}},
      pX17_RecoverData{.m_vecMainReelFace = kFace}, std::vector<int32_t>{}, Slot_ReelInfo{}, 0);
}
