#pragma once

#include "engine/motion/animator.h"
#include "games/table/quibb9/chips.h"
#include "games/table/quibb9/messages.h"

class PX_TopBar;

namespace Quibb9 {

class Q9_SeatCtrl;

// What a seat's hand is worth, as a tag, and what came of it: a number that rises, or one that is lost.
class Q9_ResultAnimCtrl : public Component {
 public:
  Ref<Q9_GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<Q9_SeatCtrl> seat;
  Ref<Animator> m_PokeAnim, m_ResultAnim;
  Ref<Image> m_BaseImg, m_LightImg, m_CircleImg;
  Ref<Label> m_TotalWinNumTxt, m_TotalLoseNumTxt;
  std::vector<Ref<Picture>> tags;  // flush, three people, straight, straight flush, three, 8, 8 twice, 9, 9 twice
  Ref<Picture> m_YellowCircleSprite, m_BlueCircleSprite;

  void Init();
  void PlayPokeAnim(int32_t type, int32_t odds);
  void HidePokeAnim() { m_PokeAnim->object().setActive(false); }
  void PlayResultAnim(int32_t winAmt, int32_t betAmt);
  void PlayBetAnim(int32_t betAmt) { start(showLoss(-betAmt, 1.5)); }
  FIELDS(client, sounds, seat, m_PokeAnim, m_ResultAnim, m_BaseImg, m_LightImg, m_CircleImg, m_TotalWinNumTxt,
         m_TotalLoseNumTxt, sized(tags, 9), m_YellowCircleSprite, m_BlueCircleSprite)

 protected:
  void onCreate() override;

 private:
  Routine showWin(int32_t amount);
  Routine showLoss(int32_t amount, double secs);
  Vec3 m_TotalWinNumOriPos;
};

// Who sits there, with the countdown, the worth of the hand, and an emote now and then. The banker's is one, too.
class Q9_SeatCtrl : public Component {
 public:
  enum State { Idle, CountDown, BetEnd, CallEnd, ShowPoker, CountDownEnd };
  int32_t m_iSeatID = 0;
  Ref<Q9_GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<Q9_Multlang> words;
  Ref<Q9_BetMgr> chips;
  Ref<PX_TopBar> topBar;
  Ref<Object> m_ChipStartPos, m_PlayerInfoBg, m_FingerObj;
  Ref<Image> m_SeatBg, m_CountCircleImg;
  Ref<Button> m_CouchBtn;
  Ref<Label> m_PokerInfoTxt, m_PlayerName, m_PlayerBalance;  // the first two each on a panel of their own
  std::vector<Ref<Object>> m_FaceObjAry;
  Ref<Picture> m_SeatSprite, m_MySeatSprite;
  Ref<Q9_ResultAnimCtrl> m_ResultAnimCtrl;
  Event<int32_t /*seat*/> s_StopCountDownEvent;
  Event<> couchTaken;  // the player wants to sit here

  void Init();
  void UpdateSeat(const PlayerInfo* info);  // none: it is empty
  void SetPokerInfo(int32_t type, int32_t point, int32_t odds);
  void StartCount(float duration);
  void ActiveCountCircle(bool active, State = Idle);
  void UpdateBet(int32_t bet);
  void ShowFace(int32_t face);
  void ShowFinger();
  void OnCouchBtnClick();
  bool IsBet() const { return m_bIsBet; }
  bool isOwn() const { return m_iSeatID == client->data.m_iMySeatId; }
  FIELDS(m_iSeatID, client, sounds, words, chips, topBar, m_ChipStartPos, m_PlayerInfoBg, m_FingerObj, m_SeatBg,
         m_CountCircleImg, m_CouchBtn, m_PokerInfoTxt, m_PlayerName, m_PlayerBalance,
         sized(m_FaceObjAry, Q9_Protocol::kFaces), m_SeatSprite, m_MySeatSprite, m_ResultAnimCtrl)
  METHODS(OnCouchBtnClick)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  void StopCount();
  Routine showFor(Ref<Object>, double secs);
  Routine swellBalance();
  int64_t m_iBalance = 0;  // as the label has it
  bool m_bIsBet = false, m_bSeated = false;
  State m_State = Idle;
};

// All seats, and where they stand on a wide screen.
class Q9_SeatMgr : public Component {
 public:
  Ref<Q9_GameClient> client;
  std::vector<Ref<Q9_SeatCtrl>> m_SeatCtrl;
  Ref<Q9_SeatCtrl> m_BankerSeatCtrl;
  Vec3 m_CenterSeatPos{0, -160, 0}, m_GapBetweenSeatBase{180, 30, 0}, m_DeltaBetweenSeat{155.5f, 33.3f, 0};

  void Init();
  void UpdatePlayerInfo();
  void PersonLeaveSeat(int32_t from, const PlayerInfo&);
  void UpdateBetting();
  void WaitToBet();
  void WaitToCall();                        // whoever is awaited
  void StopCallCountDown(int32_t nowCall);  // of all seats before it
  void ShowPokerInfo(const PlayerCallInfo&);
  void ShowOwnPokerInfo();
  void ShowAllPokerInfo();
  void ShowBankerPokerInfo();
  void ShowFinger();
  void EnableCouchBtn(bool enable);
  Q9_SeatCtrl& own() const { return *m_SeatCtrl.at(size_t(client->data.m_iMySeatId)); }
  FIELDS(client, sized(m_SeatCtrl, Q9_Protocol::kSeats), m_BankerSeatCtrl, m_CenterSeatPos, m_GapBetweenSeatBase,
         m_DeltaBetweenSeat)

 protected:
  void onStart() override;

 private:
  bool m_bIsFirstShowFinger = true;
};

}  // namespace Quibb9
