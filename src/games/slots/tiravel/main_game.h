#pragma once

#include "games/slots/common/uncounted/uncounted_round.h"
#include "games/slots/tiravel/rules/result.h"

class Tiravel_Dinosaur;
class Tiravel_FreeGame;
class Tiravel_LineShow;
class Tiravel_WheelScrollMgr;

// Tiravel's round and its commands: the dinosaur may come and make wilds, the lines pay, three eggs lead to the free
// games. It has a jackpot of its own, whose value is always on show.
class Tiravel_MainGame : public UncountedRound {
 public:
  Ref<Tiravel_WheelScrollMgr> Reels;
  Ref<Tiravel_LineShow> LineShow;
  Ref<Tiravel_Dinosaur> Dinosaur;
  Ref<Tiravel_FreeGame> FreeGame;
  Ref<Object> JPActive;  // the jackpot's board
  Ref<Label> Jp;
  Ref<Object> JPBoxAnimation;  // it is won

  Tiravel_MainGame();
  void clearShow() override;
  void showJackpotBoard(bool isShown, float after = 0);  // it makes room for the free games
  void showJackpot();
  void payLater();  // onto the top bar, while the banner counts
  void requestFreeSpin() override { request(Tiravel_Protocol::U2G_FREEGAME_ROLL_REQ); }
  void requestFreeSettle() override { request(Tiravel_Protocol::U2G_FREEGAME_RESULT_REQ); }

  FIELDS_ON(UncountedRound, Reels, LineShow, Dinosaur, FreeGame, JPActive, Jp, JPBoxAnimation)

 protected:
  void onStart() override;
  void connect() override;
  void requestSpin() override;
  void setUp() override;
  void followBet() override { showJackpot(); }
  void onBetChanged() override;
  void onSpin() override;
  Routine beforeStop() override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;

 private:
  void Recv_JoinLobbyComplete(const pX11_ThemeSetting&, const pX11_GameSetting&, const pX11_RecoverData&,
                              const int32_t& jackpot);
  void Recv_RollAck(const pX11_RollAck&);
  tiravel::Result checked(const pX11_WinInfo&) const;
  using UncountedRound::checked;
  Routine showPrize();
  Routine showWonJackpot();

  tiravel::Result m_result;
  std::vector<Slot_ReelData> m_vecStrips;
  Vec3 m_boardPlace;
  int32_t m_JPBoardValue = 0, m_winJPValue = 0;
  int32_t m_prevalue = 0;  // the total bet before the last change
};
