#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "engine/motion/players.h"
#include "framework/modular/anime/frame_animator.h"
#include "lobby/raffle/raffle_data.h"

// Writes a name, and narrows one that is too long for its box of 160 units.
void fitRaffleName(Label&, const std::string& name, float perLetter);

// One winner's place on the board: covered until it is drawn. It moves its two animators on itself, while one plays.
class Raffle_UILabelCtrl : public Component {
 public:
  void Init(int drawNo);
  void show(const std::string& playerID, bool bWin);  // at once
  Routine ShowDraw(std::string playerID, bool bWin);  // ends as the player's own begins to pulse

  Ref<Label> m_txtDrawNo, m_txtPlayerID;
  Ref<plexaMobile::Anime::ImageAnimator> m_aniDrawEfft;  // "drawEffect", "redFrame"
  Ref<plexaMobile::Anime::ImageAnimator> m_aniWinEfft;   // "winEffect", "winEffect_loop"
  Ref<Object> m_tfScaleCntr;
  FIELDS(m_txtDrawNo, m_txtPlayerID, m_aniDrawEfft, m_aniWinEfft, m_tfScaleCntr)

 private:
  void ShowRedFrame();
  Routine pulse();
};

// The board: it reveals an issue's winners one after the other, up to the player; all after that at once.
class Raffle_LabelViewCtrl : public Component {
 public:
  void Issue(int32_t issue) { m_txtIssue->text = "N" + issueText(issue); }
  void ToggleIssue(bool bShow) { m_imgIssueBg->setActive(bShow); }
  void SetLabelNum(int num);  // all covered
  void Skip() { m_bSkip = true; }
  void DrawRaffleResult(const raffle::Raffle_ListOfWinnerAck&, bool bRightNow, Callback<void()> endCB = {});

  Ref<Object> m_tfTemplateLabel, m_imgIssueBg;
  Ref<Grid> m_UIGrid;
  Ref<ScrollView> m_rtfViewPort;
  Ref<Label> m_txtIssue;
  Ref<Particles> m_psRibbon;
  FIELDS(m_tfTemplateLabel, m_imgIssueBg, m_UIGrid, m_rtfViewPort, m_txtIssue, m_psRibbon)

 private:
  Routine roll(raffle::Raffle_ListOfWinnerAck, Callback<void()> endCB);
  Routine reveal(int index, std::string name, bool bWin);
  void scrollTo(int index);

  std::vector<Ref<Raffle_UILabelCtrl>> m_vecUILabel;  // those beyond the number in use are hidden
  int m_labelNum = 0;
  Tween m_tweener;
  bool m_bSkip = false;
};

// The lamps at the board's sides: they run during a draw, and flash while an award waits.
class Raffle_LightCtrl : public Component {
 public:
  void ShowDrawEffect();
  void ShowWinEffect();
  void StopEffect();

  Color DEF_COLOR, DEF_DRAW_COLOR;
  std::vector<Color> DEF_WIN_COLOR;
  std::vector<Ref<Image>> m_arrLightL, m_arrLightR;
  FIELDS(DEF_COLOR, DEF_DRAW_COLOR, DEF_WIN_COLOR, m_arrLightL, m_arrLightR)

 private:
  void _SetAllLightColor(Color);
  Routine _DrawEffectInterval();
  Routine _WinEffectInterval();
};

// The show of the player's award. Its animation and particles play whenever it is shown.
class Raffle_RewardMgr : public Component {
 public:
  void ShowAward(int32_t win, Callback<void()> CB);
  void OnAnimFinish();  // the last event of its animation

  Ref<Label> m_txtWin;
  Ref<Animator> m_ani;
  FIELDS(m_txtWin, m_ani)
  METHODS(OnAnimFinish)

 private:
  Callback<void()> m_cbFinish;
};
