#pragma once

#include "engine/ui/foreground.h"
#include "games/table/fendlow/continue_panel.h"
#include "games/table/fendlow/objects_shake.h"
#include "games/table/fendlow/settings_pages.h"

namespace Fendlow {

class MainGame;

// The duel. The server decides each round; the screen follows its word, and lets the player choose a fist meanwhile.
class GameCtrl : public HoldsNews {
 public:
  Ref<MainGame> main;
  Ref<GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<InfoSettingCtrl> infoSetting;
  Ref<PunchSettingCtrl> m_PunchSettingCtrl;
  Ref<Fighter> self, opponent;
  Ref<ContinuePanel> m_AskContinueObj;
  Ref<ObjectsShake> shake;

  std::vector<Ref<Object>> m_PunchChooseFrame;  // by punch
  std::vector<Ref<Picture>> m_PunchImgAry;      // by punch
  Ref<Image> m_RandomPunchImg;                  // on the random button: what has come of it
  Ref<Object> m_RandomAnimObj;                  // or nothing yet
  Ref<Object> m_ConfirmBtnPress, m_BlockObj;    // a fist is chosen for good; nothing can be chosen
  Ref<Label> m_RoundLeftTimeTxt, m_RoundNumTxt, m_RoundShowTxt;
  Ref<Object> roundNumberBanner, roundShowBanner;

  Ref<Object> m_AwardAnimObj, m_LoseAnimObj;
  Ref<Label> m_AwardAnimTxt;
  Ref<Image> m_LoseImg;
  std::vector<Ref<Picture>> m_LoseImgAry;

  Ref<Object> m_EmojiListObj;

  void Init();
  void UpdateStatus(const RoomStatus&);
  void ShowRoundNoStaticObj(int32_t round);
  void PunchClick(int punchID);
  void PlayPunchClickSound();
  void ComfirmPunch();
  void ContinueBtnClick(int next);

  void ActiveEmojiList(bool);
  void ClickEmoji(int emojiID);
  void ShowEmoji(const ChatInfo&);

  FIELDS(main, client, sounds, infoSetting, m_PunchSettingCtrl, self, opponent, m_AskContinueObj, shake,
         sized(m_PunchChooseFrame, kPunches + 1), sized(m_PunchImgAry, kPunches + 1), m_RandomPunchImg, m_RandomAnimObj,
         m_ConfirmBtnPress, m_BlockObj, m_RoundLeftTimeTxt, m_RoundNumTxt, m_RoundShowTxt, roundNumberBanner,
         roundShowBanner, m_AwardAnimObj, m_LoseAnimObj, m_AwardAnimTxt, m_LoseImg, m_LoseImgAry, m_EmojiListObj)
  METHODS(PunchClick, PlayPunchClickSound, ComfirmPunch, ContinueBtnClick, ActiveEmojiList, ClickEmoji)

 protected:
  void onCreate() override;
  bool holds() const override;  // a fist, or whether he goes on

 private:
  void waitPunch(const RoomStatus&, bool isNewMatch);
  void UpdatePlayerStatistics(const RoomStatus&);
  void SetWinTimes(const RoomStatus&);
  void showPunchOnSlot(int punch);
  void closeRound(const RoomStatus&);
  void checkOwnPunch(const RoomStatus&);
  Routine startRound(int32_t round);
  Routine PunchAnimHandle(RoomStatus);
  Routine GameResultAnim(RoomStatus);
  void shown(Protocol::Settled);
  Routine pauseEmojis();

  Run m_reveal;  // of both fists
  int m_iChoosePunchID = RandomPunch, m_iPlayerLastPunch = RandomPunch;
  int m_LastState = WaitPunch;
  bool m_bFirstWaitPunch = true, m_bCanSendEmoji = true;
};

}  // namespace Fendlow
