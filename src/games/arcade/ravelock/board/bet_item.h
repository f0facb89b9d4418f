#pragma once

#include "engine/engine.h"

class PX_NumberAnimation_Fix;

namespace ravelock {

// A tile of the board: what can be bet on, its odds and bets, and what becomes of it during the hunt.
class BetItem : public Component {
 public:
  Ref<Panel> DarkMask;
  Ref<Image> SymbolSprite, PrizeBoardSprite, DieEffectSprite;
  Ref<Image> GateSprite;  // only sharks have one
  Ref<Picture> m_Usual, m_Bet, m_Die, m_GateClose, m_GateTryToOpen, m_Bite, m_Blood, m_Kill;
  Ref<Button> BetBtn;
  Ref<Label> BetMoneyLabel, CommonInfoLabel, AppearRecordLabel;
  Ref<PX_NumberAnimation_Fix> OddsLabel;
  int32_t myIndex = 0;
  Event<int32_t> dgOnClick;  // its index; again and again while it is held

  void SetOdds(int32_t value);
  void SetNewBetValue(int32_t value);  // the odds rise
  void SetBetValue(int32_t value);
  void SetCommonInfo(uint32_t amount, uint32_t playerNum);
  void SetRecordInfo(uint32_t appearCount);
  bool IsDead() const { return bIsDead; }

  void Die();
  void Reborn();
  void SetGateClose();
  void SetGateOpen();
  void SetGateFlash(float duration, bool bIsOpen);
  void ShowPrizeBoardEffect();
  void CloseSharkFlash() { bIsFlash = false; }
  void FlyToCorner(Vec2 corner);
  void ResetPosition();
  void ResetToNewRound();
  FIELDS(DarkMask, SymbolSprite, PrizeBoardSprite, DieEffectSprite, GateSprite, m_Usual, m_Bet, m_Die, m_GateClose,
         m_GateTryToOpen, BetBtn, BetMoneyLabel, CommonInfoLabel, AppearRecordLabel, OddsLabel, myIndex, m_Bite,
         m_Blood, m_Kill)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  void showSymbol();
  void showOdds(bool mayRise);
  Routine ieDie();
  Routine iePrizeBoardEffect();
  Routine ieBlink(int times, double lit, double dark);
  Routine ieGateFlash(float duration, bool bIsOpen);

  int32_t myOdds = 0, myBetValue = 0;
  bool bIsDead = true, bIsFlash = false;
  float pressedTime = 0;
  Vec3 originPosition;
};

}  // namespace ravelock
