#include "games/slots/zindle2/fa_purple_efft_mgr.h"

#include <algorithm>

#include <cmath>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/zindle2/wheel_mgr.h"

REGISTER_COMPONENT(ZDL2_FaPurpleEfftMgr)

Routine ZDL2_FaPurpleEfftMgr::ShowPurpleFeature(std::vector<uint8_t> vecWildData) {
  SndMgr->Play("SE_PURPLE_CHANGE");
  SndMgr->Play("VOICE_PURPLE_CHANGE");
  std::vector<Run> cuts;
  for (size_t cell = 0; cell < vecWildData.size(); ++cell) {
    if (const std::optional<zindle2::Cut> cut = zindle2::cutOf(int(cell), vecWildData[cell]))
      cuts.push_back(start(PlayCutEfft(*cut)));
    else if (vecWildData[cell] != 0)
      log::write(log::Warning, text::format("Cell {0} has no purple cut {1}", {cell, vecWildData[cell]}));
  }
  co_await until([cuts] { return std::ranges::none_of(cuts, &Run::running); });
  co_await seconds(1);
  Clear();
}

Routine ZDL2_FaPurpleEfftMgr::PlayCutEfft(zindle2::Cut cut) {
  constexpr int32_t DEF_SILVER_BRIGHT_ID = 44, DEF_BEVEL_BRIGHT_ID = 74, DEF_HORIZONTAL_BRIGHT_ID = 66;
  const int32_t lastFrame = cut.isDiagonal ? DEF_BEVEL_BRIGHT_ID : DEF_HORIZONTAL_BRIGHT_ID;
  const auto atFrame = [this, began = Clock::now()](int32_t frame) {
    return seconds(began + float(frame) / m_fFrameRate - Clock::now());
  };
  const Ref<Object> effect = m_vecCut.emplace_back(m_goCut->clone(m_goCut->parent()));
  effect->setPos(WheelMgr->placeOf(cut.purple, *effect->parent()));
  effect->setActive(true);
  const Vec3 toGold = WheelMgr->placeOf(cut.gold, *effect);
  const std::pair<Ref<Object>, Vec3> halves[] = {{effect->find("Gold"), toGold}, {effect->find("Silver"), toGold * -1}};

  co_await atFrame(m_iStrokeFrame);
  effect->find("Stroke")->setAngles({0, 0, std::atan2(toGold.y, toGold.x) * kDegrees});
  effect->find("Stroke")->setActive(true);

  co_await atFrame(m_iPiecesFrame);
  for (const auto& [half, to] : halves) {
    half->find("Piece")->setActive(cut.isDiagonal);
    tween::move(half, to, float(lastFrame - m_iPiecesFrame) / m_fFrameRate).ease(Ease::InOutCubic);
  }

  co_await atFrame(DEF_SILVER_BRIGHT_ID);
  if (WheelMgr->face().at(size_t(cut.purple)) != fa::kGold) WheelMgr->ShowBrightChgSyb(cut.purple, fa::kSilver);

  co_await atFrame(m_iChangeFrame);
  for (const auto& [half, to] : halves) half->find("Change")->setActive(true);

  co_await atFrame(lastFrame);
  for (const auto& [half, to] : halves) half->find("Piece")->setActive(false);
  WheelMgr->ShowBrightChgSyb(cut.gold, fa::kGold);
  WheelMgr->ShowBrightChgSyb(cut.silver, fa::kSilver);
}

void ZDL2_FaPurpleEfftMgr::Clear() {
  stopAll();
  for (const Ref<Object>& effect : std::exchange(m_vecCut, {})) effect->destroy();
}
