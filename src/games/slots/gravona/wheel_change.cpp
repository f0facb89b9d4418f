/*
 * Works out from the free game's face how far the reels 2 to 4 grow, and plays that growth
 * forwards and back with animators, a scaled wheel pack and delayed calls. With m_bisChk set,
 * ReelState only calculates and fills the covers; CompareData then logs differences from the
 * server and clears the flag, so that ShowLongReel's own ReelState call animates. The animators
 * used are collected in m_animNowUse, which LongSymbolReturn turns back and LongSymbolInit resets
 * and empties.
 */
#include "games/slots/gravona/wheel_change.h"

#include <algorithm>

#include "framework/game/core/after_call.h"
#include "framework/game/core/debug_console_log.h"
#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/free_select_btn_mgr.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/reel.h"
#include "games/slots/gravona/reel_extra.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/show_result.h"
#include "games/slots/gravona/sprite_storage.h"
#include "games/slots/gravona/wheel_mgr.h"

REGISTER_COMPONENT(GV_WheelChange)

using plexaMobile::LogType;

GV_WheelChange::GV_WheelChange() { m_arrBigSymbol.fill(GV_Protocol::SymbolNum::DEF_SYMBOL_MAX); }

void GV_WheelChange::onStart() { GlobalRes = GV_GlobalRes::Instance(); }

void GV_WheelChange::_SetSpecialSymbol(int32_t num) {
  static constexpr std::string_view animals[] = {"猴", "馬", "虎", "鳳", "龍"};
  if (num < 0 || num >= int32_t(std::size(animals))) return;
  // Three pictures belong to each animal: num 2 takes the pictures 6 to 8 and the select ID 12 - 4
  // = 8. A num out of range has left the old mode in place.
  const auto pictures = GV_SpriteStorage::Instance()->m_vecLongSymbol.begin() + num * 3;
  m_arrBigSymbol = gravona::piecesOf(num);
  m_vecLongSymbol.assign(pictures, pictures + 3);
  GlobalRes->m_FreeSelectBtnMgr->m_iSelectID = 12 - 2 * num;
  pX_DebugConsoleLog::Log("", "設定特殊圖騰為 " + std::string(animals[num]), LogType::Log);
}

void GV_WheelChange::ReelState() {
  const std::vector<GV_ReelFace>& face = GV_GameData::Instance().m_vecFreeReelFace;
  for (size_t k = 0; k < m_vecGrowth.size(); ++k) {
    const auto& rows = face.at(k + 1).m_vecFaceData;
    m_vecGrowth[k] =
        gravona::growthOf(rows.at(0).m_iSymbol, rows.at(1).m_iSymbol, rows.at(2).m_iSymbol, m_arrBigSymbol);
    // One grown row gives {0, 1}, two give {1, 1}, none {0, 0}.
    m_arrWinReel[k] = {grownBy(k) > 1, grownBy(k) > 0};
    GV_ReelExtra& cover = *GlobalRes->m_WheelMgr->m_vecReelCover.at(k);
    cover.CopyRows(*GlobalRes->m_WheelMgr->m_vecReel.at(k + 1));
    cover.SetImage(m_vecGrowth[k].up, m_vecGrowth[k].down);
    if (!m_bisChk && grownBy(k) > 0) ReelAnim(k);
  }
}

void GV_WheelChange::CompareData() {
  const std::vector<GV_ReelFace>& server = GV_GameData::Instance().m_vecFreeReelExtraFace;
  for (size_t k = 0; k < m_vecGrowth.size(); ++k)
    for (size_t j = 0; j < m_vecGrowth[k].column.size(); ++j) {
      const bool has = k + 1 < server.size() && j < server[k + 1].m_vecFaceData.size();
      // A cell that the server's face lacks counts as -1, so it is compared instead of read past
      // the end.
      const int32_t theirs = has ? server[k + 1].m_vecFaceData[j].m_iSymbol : -1, ours = m_vecGrowth[k].column[j];
      if (theirs == ours) continue;
      m_bisErr = true;
      pX_DebugConsoleLog::Log("", text::format("Server 長大後盤面 = {0} \nClient算的 = {1}", {theirs, ours}),
                              LogType::Warning);
    }
  m_bisChk = false;
}

void GV_WheelChange::grow(Animator& a, std::string_view parameter) {
  a.set(parameter, 1);
  a.set("isBack", 1);
  m_animNowUse.push_back(a);
}

void GV_WheelChange::ReelAnim(size_t reel) {
  // Two rows take the _B parameters, one row _A: down 2 with up 0 sets isDown_B on the reel and
  // Up_B on the tree.
  const bool two = grownBy(reel) > 1;
  m_goReelCover[reel]->setActive(true);
  if (m_vecGrowth[reel].up > 0)
    grow(*m_antrReel[reel], two ? "isUp_B" : "isUp_A");
  else
    grow(*m_antrReel[reel], two ? "isDown_B" : "isDown_A");
  grow(*m_antrJpTree[reel], two ? "Up_B" : "Up_A");
}

// Between two reels only the taller one has a side, and only where it is taller.
void GV_WheelChange::SideState() {
  for (size_t k = 0; k < m_vecGrowth.size(); ++k) {
    const int32_t rows = grownBy(k);
    // Reels 1 and 5 count as 0 rows. Growths of 2, 1 and 0 give reel 2 UpB on the left and AUpB on
    // the right, reel 3 just UpA on the right, and reel 4 nothing.
    const int32_t beside[] = {k > 0 ? grownBy(k - 1) : 0, k < 2 ? grownBy(k + 1) : 0};
    for (size_t side = 0; side < 2; ++side) {
      if (rows <= beside[side]) continue;
      grow(*m_antrSide[2 * k + side], beside[side] > 0 ? "AUpB" : rows > 1 ? "UpB" : "UpA");
    }
  }
}

void GV_WheelChange::scaleTo(float scale, float height, float secs, Ease::Kind ease) {
  const Vec3 place = m_goScalePack->pos();
  // The running sequence has to end first, or two of them would move the same pack.
  m_seqWheels.kill();
  m_seqWheels = Sequence();
  m_seqWheels.then(tween::scale(m_goScalePack, {scale, scale, 1}, secs).ease(ease));
  m_seqWheels.with(tween::move(m_goScalePack, {place.x, height, place.z}, secs).ease(ease));
}

void GV_WheelChange::ShowLongReel() {
  ReelState();
  SideState();
  if (const int32_t rows = std::max({grownBy(0), grownBy(1), grownBy(2)})) {
    // The flag holds until LongSymbolInit, so a second call during the same growth stays silent.
    if (!std::exchange(m_bisPlaySound, true)) GlobalRes->m_AudioMgr->PlaySoundByOrder(GV_AudioMgr::Free_up, 0);
    scaleTo(rows > 1 ? 0.63f : 0.75f, rows > 1 ? -66.5f : -43, 1, Ease::OutQuad);
  }
  // Set even if no reel has grown, so that a wait for m_bisScale ends. The 1.5 seconds outlast the
  // 1 second of scaling.
  pX_AfterCall::Instance().callEx(1.5f, {this, [this] { m_bisScale = true; }});
}

void GV_WheelChange::LongSymbolReturn() {
  GlobalRes->m_ShowResult->WinFrameInit(false);
  GlobalRes->m_ShowResult->SymAniClose();
  for (const Ref<Animator>& a : m_animNowUse) {
    a->play(a->state().name, 1);
    a->set("isBack", -1);
  }
  scaleTo(0.93f, 0, 1.2f, Ease::InOutQuad);
  // The reset comes after 2 seconds, when the 1.2 seconds of scaling are over.
  pX_AfterCall::Instance().callEx(2, {this, &GV_WheelChange::LongSymbolInit});
}

void GV_WheelChange::LongSymbolInit() {
  m_bEnterChk = m_bisScale = m_bisPlaySound = false;
  m_vecGrowth = {};
  m_arrWinReel = {};
  for (const Ref<Animator>& a : m_animNowUse) {
    // The parameters go back to 0 before Idle is played, so that none of them still asks for
    // growth.
    for (const char* grown : {"isUp_A", "isUp_B", "isDown_A", "isDown_B", "Up_A", "Up_B", "UpA", "UpB", "AUpB"})
      a->set(grown, 0);
    a->play("Idle");
    a->step(0);
  }
  m_animNowUse.clear();
  for (const Ref<Object>& cover : m_goReelCover) cover->setActive(false);
  m_bisScaleEnd = true;
}
