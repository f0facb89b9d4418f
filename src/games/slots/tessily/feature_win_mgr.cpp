/*
 * Presents the win of a golden run, which it reads from the wheel manager's feature. SetWinType
 * first lets partly golden reels fill up, then frames the run, shows the amount and calls back
 * once for the money, and finally clears the show. The run's length chooses the sounds, the
 * animation and the times, and a run over all reels also involves the golden pool.
 */
#include "games/slots/tessily/feature_win_mgr.h"

#include "app/sound/sound_manager.h"
#include "engine/motion/animator.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/tessily/golden_jp_pool.h"
#include "games/slots/tessily/result_show_mgr.h"

namespace TSL {

REGISTER_COMPONENT(TSL_FeatureWinMgr)

Routine TSL_FeatureWinMgr::SetWinType(Callback<void()> AddMoney) {
  struct Show {
    const char *alarm, *state, *sound;
    double hintTime, groupTime;
  };
  static constexpr Show shows[] = {{"SE_ALARM_SHORT", "FeatureWin_S_Start", "SE_FEATURE_3REEL", 1.5, 5},
                                   {"SE_ALARM", "FeatureWin_M_Start", "SE_FEATURE_4REEL", 3, 5},
                                   {"SE_ALARM", "FeatureWin_B_Start", "SE_FEATURE_5REEL", 3, 6}};
  constexpr double kUntilPaid = 1;
  // A copy, so the length and the amount used here stay the same across the waits.
  const Feature feature = WheelMgr->feature;
  const Ref<GameSoundMgr> sounds = WheelMgr->SndMgr;
  // Runs of 3, 4 and 5 reels map to entries 0, 1 and 2. Callers must check wins() first, since a
  // shorter run would index before the table.
  const Show& show = shows[feature.m_iFeatureLine - Feature::kShortestRun];
  const bool takesPool = feature.m_iFeatureLine == slot::kReels;
  co_await seconds(0.5);
  co_await ShowGoldenBg();
  co_await seconds(1);

  sounds->StopMusic();
  sounds->Play(show.alarm);
  place(*m_goHintFrame, 30);
  if (takesPool) GoldenJpPool->move(true);
  co_await seconds(show.hintTime);

  m_goHintFrame->setActive(false);
  place(*m_goGroup, 0);
  m_goGroup->get<Animator>()->play(show.state);
  m_txtWinNum->text = text::number(inCents(feature.m_iFeatureWin));
  sounds->playOn(kChannel, show.sound, 5);
  // Darkens the reels outside the run: with a first reel of 1 and a length of 3, these are reels 0
  // and 4.
  for (int reel = 0; reel < slot::kReels; ++reel)
    m_goDarkMask[size_t(reel)]->setActive(reel < feature.range || reel >= feature.range + feature.m_iFeatureLine);
  co_await seconds(kUntilPaid);
  AddMoney();
  // The second before the payment is part of the group's time, so a run of three waits 1 and then
  // 4 seconds.
  co_await seconds(show.groupTime - kUntilPaid);

  Clear();
  if (takesPool) GoldenJpPool->TakeGoldenPool();
  if (feature.m_iFeatureLine != 4) co_return;
  // After a run of four, the win sound goes on at half volume for two more seconds before the
  // caller continues.
  plexaslib::SoundManager::Instance().SetSoundVolumeByOrder(kChannel, 0.5f);
  co_await seconds(2);
}

Routine TSL_FeatureWinMgr::ShowGoldenBg() {
  constexpr int32_t kDownChannel = 3;
  const Feature& feature = WheelMgr->feature;
  bool changes = false;
  for (int reel = 0; reel < slot::kReels; ++reel) {
    // The cells lie reel by reel, so one reel is a stretch of kRows cells. Reels whose gold did
    // not change are skipped.
    const auto before = feature.m_vecGoldMatrix_Bf.begin() + reel * slot::kRows;
    if (std::equal(before, before + slot::kRows, feature.m_vecGoldMatrix_Af.begin() + reel * slot::kRows)) continue;
    changes = true;
    TSL_GoldenReelCtrl& golden = *WheelMgr->m_arrGoldenReel[size_t(reel)];
    // Started without waiting, so that all the changed reels fill at the same time; the wait after
    // the loop covers them together.
    golden.start(golden.turnGolden());
    WheelMgr->SndMgr->playOn(kDownChannel, "SE_GOLDENREEL_DOWN", 4);
  }
  if (!changes) co_return;
  WheelMgr->ResultShowMgr->Clear();
  co_await seconds(1.5);
}

void TSL_FeatureWinMgr::place(Object& over, float margin) const {
  const Feature& feature = WheelMgr->feature;
  over.setSize({float(feature.m_iFeatureLine) * m_fReelWidth + margin, over.size().y});
  // Positions count from the middle of the reels. With five reels 150 wide, a run of three from
  // reel 0 lies at (0 - 1) * 150 = -150, and one from reel 1 at 0.
  over.setPos({(float(feature.range) + float(feature.m_iFeatureLine - slot::kReels) / 2) * m_fReelWidth, 0});
  over.setActive(true);
}

void TSL_FeatureWinMgr::Clear() {
  m_goHintFrame->setActive(false);
  m_goGroup->setActive(false);
  for (const Ref<Object>& mask : m_goDarkMask) mask->setActive(false);
  GoldenJpPool->move(false);
}

}  // namespace TSL
