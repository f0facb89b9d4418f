#pragma once

#include "engine/engine.h"
#include "framework/game/purse/purse.h"
#include "games/arcade/hollisk/rules/records.h"

class GameSoundMgr;
class PX_UNumberAnimation;

namespace hollisk {

class BetHintCtrl;
class GameClient;
class HorseManager;
class NewOddsTableCtrl;
class ShinyCtrl;

// Coins, win, messages and the great button; above them the odds of the running race, and its result.
class BottomBarCtrl : public Component {
 public:
  Ref<GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<HorseManager> horses;
  Ref<NewOddsTableCtrl> table;
  Ref<Button> m_StartBtn, m_NewOddsBtn, m_SkipBtn;
  Ref<Object> m_BetNowMsg, m_FreeHorseMsg, m_JackpotMsg;
  Ref<Label> m_CoinTxt, m_JackpotTxt, m_FreeHorseTxt, m_RaceResultTxt, m_ResultOddsTxt;
  Ref<Object> m_RaceResultRoot, m_RaceResultMsg;
  Ref<Object> m_BetHintRootObj, m_BetHintArrow;
  Ref<Button> m_BetHintBtn;
  std::vector<Ref<BetHintCtrl>> m_BetHintAry;  // by odds
  Ref<PX_UNumberAnimation> m_WinAnim;
  std::vector<Ref<ScaleTween>> m_WinObjAry;  // big, mega, super
  std::vector<Ref<PX_UNumberAnimation>> m_WinTxtAnimAry;
  Ref<ShinyCtrl> m_BetNowShiny, m_SkipShiny;

  Event<> newOdds;  // the player goes on to the next race
  Event<> s_ShowGameResultEndEvent;

  void HideAllMsg();
  void ActiveBetNowMsg();
  void ActiveStartBtn();
  void ActiveNewOddsBtn();
  void ActiveFreeHorseMsg();
  void ActiveJackpotMsg(int32_t odds);
  void StartBtnClick();

  Purse purse;
  bool AddCoin(int32_t value);  // given back, or below 0 staked. False: the player has not so much, and was told
  void UpdateWinTxt(int32_t win, float animDuration);

  void ActiveBetHint(bool active) { m_BetHintRootObj->setActive(active); }
  void SetBetHintContent();
  void ActiveResultMsg(bool active) { m_RaceResultRoot->setActive(active); }
  void ShowRaceResult();
  void stop();  // whatever it shows of a race

  FIELDS(client, sounds, horses, table, m_StartBtn, m_NewOddsBtn, m_SkipBtn, m_BetNowMsg, m_FreeHorseMsg, m_JackpotMsg,
         m_CoinTxt, m_JackpotTxt, m_FreeHorseTxt, m_RaceResultTxt, m_ResultOddsTxt, m_RaceResultRoot, m_RaceResultMsg,
         m_BetHintRootObj, m_BetHintArrow, m_BetHintBtn, sized(m_BetHintAry, kPairs), m_WinAnim, sized(m_WinObjAry, 3),
         sized(m_WinTxtAnimAry, 3), m_BetNowShiny, m_SkipShiny)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  BetHintCtrl& hintOf(int32_t odds) const;
  void UpdateBetHintBingo();
  void watchLeaders();
  void SwichBetHint();
  void NewOddsBtnClick();
  void SkipBtnClick();
  void ActiveSkipBtn();
  void OnWinNumRollingEnd();
  uint8_t checkPlaces();
  Routine raceResult();
  void closeResult();
  float ActiveBigWinObj(float odds);
  void hideBigWin();

  bool m_bBetHintShow = true, m_hasHints = false;
};

}  // namespace hollisk
