#include "games/slots/common/remblo/scatter_anim_mgr.h"

#include "engine/motion/animator.h"
#include "engine/motion/players.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/remblo/result_show_mgr.h"
#include "games/slots/common/remblo/rules/scatters.h"

REGISTER_COMPONENT(RembloScatterAnimMgr)

void RembloScatterAnimMgr::onCreate() { WheelMgr->previews.add({this, &RembloScatterAnimMgr::ShowPreview}); }

void RembloScatterAnimMgr::ShowPreview(int cell, int32_t value) {
  SndMgr->StopSound();
  SndMgr->Play("SE_SCATTER_APPEAR", 0, false, RembloResultShowMgr::kKindChannel, false);
  m_cheers.at(size_t(cell)) = start(cheer(cell, value, m_sHit));
}

Routine RembloScatterAnimMgr::ShowScatterResult(slot::Face face, remblo::Values red) {
  StopPreview();
  for (int cell = 0; cell < slot::kCells; ++cell)
    if (WheelMgr->symbols.isRed(face.at(size_t(cell))))
      m_cheers[size_t(cell)] = start(cheer(cell, remblo::entryOf(red, cell), m_sTurnFree));
  SndMgr->Play("SE_SCATTER_RESULT");
  co_await seconds(2);
}

Routine RembloScatterAnimMgr::cheer(int cell, int32_t value, std::string state) {
  put(cell, Type::Red, value);
  odds(cell).get<Label>()->text = odds(cell).find("Shine")->get<Label>()->text = text::number(value);
  co_await seconds(play(cell, state));
  at(cell).setActive(false);
}

void RembloScatterAnimMgr::StopPreview() {
  for (int cell = 0; cell < slot::kCells; ++cell) {
    if (m_cheers[size_t(cell)].running()) at(cell).setActive(false);
    m_cheers[size_t(cell)].stop();
  }
}

void RembloScatterAnimMgr::put(int cell, Type type, int32_t value, bool coversReel) {
  Object& scatter = at(cell);
  m_cheers[size_t(cell)].stop();
  scatter.setActive(true);
  scatter.find("Back")->setActive(coversReel);
  for (const char* image : {"Body", "Flash"})
    scatter.find(image)->get<Image>()->picture = WheelMgr->GetSymbolSprite(type);
  write(cell, type, value);
  play(cell, "Idle");
}

void RembloScatterAnimMgr::write(int cell, Type type, int32_t value) {
  WheelMgr->write(*odds(cell).get<Label>(), type, value);
}

void RembloScatterAnimMgr::clear() {
  StopPreview();
  for (const Ref<Object>& scatter : m_arrScatter) scatter->setActive(false);
}

Object& RembloScatterAnimMgr::odds(int cell) const { return *at(cell).find("Body/Value/Odds"); }

// Each motion begins from the rest, whatever the last one has left.
float RembloScatterAnimMgr::play(int cell, std::string_view state) {
  Animator& animator = *at(cell).get<Animator>();
  animator.play("Idle");
  animator.step(0);
  animator.play(state);
  return animator.lengthOf(state);
}

void RembloScatterAnimMgr::SetScatterSend(int cell) {
  SndMgr->Play("SE_SCATTER_SEND");
  play(cell, "Send");
}

void RembloScatterAnimMgr::SetScatterRecv(int cell, Type colour) { ring(cell, colour, "Recv"); }
void RembloScatterAnimMgr::SetScatterAllSame(int cell) { ring(cell, Type::Red, "AllSame"); }

void RembloScatterAnimMgr::ring(int cell, Type colour, std::string_view state) {
  SndMgr->Play("SE_SCATTER_RECV");
  at(cell).find("Ring")->get<Image>()->tint = m_arrColor_White.at(colour);
  at(cell).first<Particles>()->play();
  play(cell, state);
}
