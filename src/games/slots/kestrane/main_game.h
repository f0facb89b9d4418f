#pragma once

#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/info/info_pages.h"
#include "framework/game/jackpot_games/shared_jackpot.h"
#include "games/slots/common/must_hit/must_hit_jackpot.h"
#include "games/slots/kestrane/free_game.h"

namespace Kestrane {

// The main game: join, spin, wins, and the way into the free game and the two jackpots. `round()` reads from top to
// bottom; main_game_link.cpp has the server's answers and the player's buttons.
class Ksn_MainGame : public Component {
 public:
  ENUM(State, uint8_t, WAIT_JOIN_COMPLETE, WAIT_SPIN_CLICK, WAIT_SPIN_ACK, WAIT_STOP, SHOW_RESULT, CHK_FREE_END,
       CHK_MEGAJP_END)

  Ref<Ksn_GameManager> gameManager;
  Ref<Ksn_FreeGame> m_FreeGame;
  Ref<MustHitJackpot> MustHit;
  Ref<InfoPages> m_Info;
  Ref<CheatKeys> m_Cheats;
  State m_stu = WAIT_JOIN_COMPLETE;

  FIELDS(gameManager, m_FreeGame, MustHit, m_Info, m_Cheats)

 protected:
  void onStart() override;

 private:
  void connect();
  void listenToPlayer();
  void onJoin(const Ksn_JoinAck&);
  void onReelInfo(const Ksn_ReelInfo&);
  void onSpinRefused(int32_t code);
  void onSpinClick();
  void onPosiNegaBtnClick();
  void halt();
  void _initShow(bool IsBtn);
  void wakeMusic();

  Routine run();
  void setUp();
  MustHitJackpot::Moment moment() const;
  void init();
  Routine round();
  Routine spin();
  Routine stop();
  Routine mustHitJackpot();
  Routine _delayShowResult();
  Routine _delayShowYouWin();
  Routine _ChangeIntoFree();
  Routine soundAlarm();
  Routine freeGame(Ksn_FreeGame::Entry);
  Routine jackpotGame();
  Ksn_GameData& data() const { return gameManager->data; }
  SlotSeat& seat() const { return gameManager->seat; }
  GameSoundMgr& audio() const { return *gameManager->m_AudioMgr; }

  SharedJackpot m_jackpot;
  Ksn_ReelInfo m_ReelInfo;
  int32_t m_iMustHitJPWin = 0;
  bool m_isRefused = false, m_IsSendFreeReq = false;
};

}  // namespace Kestrane
