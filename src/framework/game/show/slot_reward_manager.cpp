/*
 * Runs a large win as a climb through animator states while the amount counts up. RewardShowWin
 * picks a code and a rolling time for the level, RewardPlay hands the code to the animator as
 * "YouWin", and onUpdate watches state and code together until the top is reached. endClimb then
 * either starts the delayed close through Root_Ctr or marks the show as ended; close shrinks the
 * stage and rest puts everything back. Skip leaves the same way after jumping to a loop with an
 * even code, by which the state scripts know that they must start that loop's music themselves.
 */
#include "framework/game/show/slot_reward_manager.h"

#include "app/sound/sound_manager.h"
#include "engine/scene/scene.h"
#include "framework/game/bars/spin_bar.h"
#include "framework/game/core/after_call.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/show/reward_audio.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(Common_SlotRewardManager)

constexpr float kClimbFrom = 0.25f;  // where in a state the animations begin

// How far "YouWin" lets the animation climb; the odd ones are climbs, the even ones below them what Skip jumps to.
enum ClimbCode : int32_t {
  Stay = -1,
  ToYouWin = 1,
  AtBig = 8,
  ToBig = 9,
  AtMega = 14,
  ToMega = 15,
  AtSuper = 16,
  ToSuper = 17
};

// The state scripts below start their sounds under the numbers 3 and 4, so both are stopped by
// number as well.
static void silence() {
  auto& speaker = plexaslib::SoundManager::Instance();
  speaker.StopSound(false);
  speaker.StopSoundbyOrder(3);
  speaker.StopSoundbyOrder(4);
}

void Common_SlotRewardManager::onStart() {
  m_bar = scene::one<SpinBar>();
  rest();
}

// The condition between shows, set at the start and after each close. For a show that ends by
// itself, this is where IsRewardEnd() turns true again.
void Common_SlotRewardManager::rest() {
  m_unumWinNum->SetTargetNumberNow(0);
  m_unumWinNum->object().setActive(false);
  m_aniRewardAnimator->play("None");
  RewardBlackCover(false);
  if (m_MeshGoldenPot) m_MeshGoldenPot->depth = 102;
  m_bShowEnd = true;
}

void Common_SlotRewardManager::RewardShowWin(int32_t WinNum, AnimatorCtrl level, bool IsBlackCover, bool IsSkipAble,
                                             bool IsAutoEnd) {
  // Leaves before anything has changed, so IsRewardEnd() keeps its value and a game that waits for
  // it is not held up by an empty win.
  if (WinNum < 1) return;
  m_bIsAutoEnd = IsAutoEnd;
  RewardBlackCover(IsBlackCover);
  const auto climb = [&](int32_t code, float rollTime) {
    m_flRollTime = rollTime;
    RewardPlay(level, code, level == YouWin_Loop);
  };
  switch (level) {
    case None:
      climb(Stay, m_flRollTime);
      break;
    case YouWinStart:
      climb(ToYouWin, m_flRollTime);
      break;
    case YouWin_Loop:
      climb(Stay, 0.5f);
      break;
    case YouWin_LevelUp:
      climb(ToBig, 2.6f);
      break;
    case BigWin_LevelUp:
      climb(ToMega, 5.3f);
      break;
    case MegaWin_LevelUp:
      climb(ToSuper, 7.5f);
      break;
    default:
      break;
  }
  if (m_bar) m_bar->SetSkipBtnActive(IsSkipAble);
  if (m_bar && IsSkipAble) m_bar->skips().set({this, &Common_SlotRewardManager::Immediately_ShowResult});
  m_intWinnum = inCents(WinNum);
  m_unumWinNum->object().setActive(true);
  m_unumWinNum->SetRollingTime(m_flRollTime);
  m_unumWinNum->SetTargetNumber(m_intWinnum);
}

// Climb and Skip both come through here. m_aniName keeps the state that was asked for even when
// "YouWin_Start" is what plays, since Skip reads from it how high the climb was to go.
void Common_SlotRewardManager::RewardPlay(AnimatorCtrl state, int32_t code, bool directly) {
  m_aniName = state;
  m_bShowEnd = false;
  m_bCheckSkipEnd = true;
  m_aniRewardAnimator->set("YouWin", float(code));
  m_aniRewardAnimator->play(directly ? enumName(state) : "YouWin_Start", kClimbFrom);
  Root_Ctr(true, false);
}

void Common_SlotRewardManager::Root_Ctr(bool IsOpened, bool IsTrubo) {
  const Ref<Object> stage = &m_aniRewardAnimator->object();
  // A close that still waits belongs to the show before and would shut the new one.
  m_close.stop();
  if (IsOpened) {
    if (m_MeshGoldenPot) m_MeshGoldenPot->depth = 1;
    m_unumWinNum->object().setActive(true);
    // The shrinking from close() may still run on the stage and would pull against this growth.
    tween::killOn(stage);
    tween::scale(stage, {1, 1, 1}, 0.5f).ease(Ease::OutCubic);
    RewardBlackCover(true);
  } else {
    // The game may close in mid-climb; without this onUpdate could reach the top later and start a
    // second wait.
    m_bCheckSkipEnd = false;
    m_close = pX_AfterCall::Instance().callEx(IsTrubo ? 2 : 4.8f, {this, &Common_SlotRewardManager::close});
  }
}

void Common_SlotRewardManager::close() {
  const Ref<Object> stage = &m_aniRewardAnimator->object();
  tween::scale(stage, {0, 0, 1}, 0.1f).ease(Ease::InBack).onDone({this, [this] {
    silence();
    rest();
  }});
}

// State and code must both fit: "BigWin_LevelUp" is the top for code 15, but with 17 the climb
// goes on to "MegaWin_LevelUp".
void Common_SlotRewardManager::onUpdate() {
  if (!m_bCheckSkipEnd) return;
  const std::string state = m_aniRewardAnimator->state().name;
  const int32_t code = int32_t(m_aniRewardAnimator->get("YouWin"));
  if ((state == "MegaWin_LevelUp" && code == ToSuper) || (state == "BigWin_LevelUp" && code == ToMega) ||
      (state == "YouWin_LevelUp" && code == ToBig))
    endClimb(true);
  else if (state == "YouWin_Loop" && code == Stay)
    endClimb(false);
}

// With auto end m_bShowEnd stays false through the wait and the shrinking, 4.8 + 0.1 s. Without it
// the show counts as ended at once but stays on the stage until Root_Ctr(false, ...) is called.
void Common_SlotRewardManager::endClimb(bool hideSkip) {
  m_bCheckSkipEnd = false;
  if (hideSkip && m_bar) {
    m_bar->SetSkipBtnActive(false);
    m_bar->skips().clear();
  }
  if (m_bIsAutoEnd)
    Root_Ctr(false, false);
  else
    m_bShowEnd = true;
}

// A climb to the mega win, "BigWin_LevelUp" with 15, is played again as "MegaWin_Loop" with 14.
// onUpdate ends no climb on an even code, so endClimb has to be called here.
void Common_SlotRewardManager::Immediately_ShowResult() {
  if (m_aniName == MegaWin_LevelUp)
    RewardPlay(SuperWin_Loop, AtSuper, true);
  else if (m_aniName == BigWin_LevelUp)
    RewardPlay(MegaWin_Loop, AtMega, true);
  else if (m_aniName == YouWin_LevelUp)
    RewardPlay(BigWin_Loop, AtBig, true);
  m_unumWinNum->SetTargetNumberNow(m_intWinnum);
  endClimb(true);
}

// The sounds of one of the animation's states. A level's loop is only heard by itself when Skip has led there: on the
// climb its music has begun with the step up.
class Common_ModelCtrlBehaviour : public StateScript {
 public:
  bool m_YouWinLoop = false, m_BigWinLoop = false, m_MegaWinLoop = false, m_SuperWinLoop = false, m_LevelUp = false;
  int32_t m_AudioUpID = -1, m_AudioBgmID = -1;  // in the show's list of sounds; below 0: none
  FIELDS(m_YouWinLoop, m_BigWinLoop, m_MegaWinLoop, m_SuperWinLoop, m_LevelUp, m_AudioUpID, m_AudioBgmID)

  void onEnter(Animator& animator, const Motion& state) override {
    if (!Common_SlotRewardManager::Exists()) return;
    auto& audio = plexaslib::SoundManager::Instance();
    const auto& sounds = Common_SlotRewardManager::Instance().common_SlotRewardAudio->m_vecSound;
    const auto clip = [&sounds](int32_t id) { return sounds.at(size_t(id)); };
    const int32_t code = int32_t(animator.get("YouWin"));
    audio.SetMusicVolume(0);
    if (m_YouWinLoop) {
      audio.StopSound(false);
      // Of the codes set above, -1 and 1 pass; a climb with 9, 15 or 17 gets no loop sound here.
      if (code <= 4) audio.PlaySoundByOrder(3, clip(0));
      return;
    }
    const std::tuple<bool, int32_t, int32_t> loops[] = {
        {m_BigWinLoop, AtBig, 1}, {m_MegaWinLoop, AtMega, 2}, {m_SuperWinLoop, AtSuper, 3}};
    for (const auto& [here, skipped, music] : loops) {
      // In the mega loop 14 starts the music and 15 leaves alone what the climb has begun; 17 fits
      // neither and goes on to the step's own sounds below.
      if (!here || (code != skipped && code != skipped + 1)) continue;
      if (code != skipped) return;
      audio.StopSound(false);
      audio.StopSoundbyOrder(4);
      audio.PlaySoundByOrder(3, clip(music));
      return;
    }
    silence();
    if (m_AudioUpID < 0) return;
    if (!m_LevelUp) return void(audio.PlaySoundByOrder(3, clip(m_AudioUpID), 1));
    audio.PlaySoundByOrder(4, clip(m_AudioUpID));
    if (m_AudioBgmID < 0) return;
    const Ref<Animator> player = &animator;
    // Name and clip are copied because the call runs after onEnter has returned.
    pX_AfterCall::Instance().callEx(0.5f, {&audio, [&audio, player, name = state.name, music = clip(m_AudioBgmID)] {
      if (player && player->state().name == name)  // Skip has led elsewhere
        audio.PlaySoundByOrder(4, music);
    }});
  }
};
REGISTER_COMPONENT(Common_ModelCtrlBehaviour)
