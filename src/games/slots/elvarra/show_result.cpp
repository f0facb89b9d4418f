#include "games/slots/elvarra/show_result.h"

#include <algorithm>

#include "games/slots/elvarra/rules/records.h"
#include "games/slots/elvarra/rules/reel_face.h"

REGISTER_COMPONENT(Elvarra_ShowResult)

using elvarra::Landing;

void Elvarra_ShowResult::onStart() {
  Slot_ResultShowMgr::onStart();
  WheelMgr->rests.add({this, &Elvarra_ShowResult::ReelStopSymEft});
  reset();
}

void Elvarra_ShowResult::reset() {
  for (const Ref<Elvarra_WildCtrl>& wild : m_vecWildCtrl) wild->Init();
  uncoverAll();
  reSpinLook(false);
  m_goRespinTitle->setActive(false);
  m_patReSpinStart->setActive(false);
}

// --- landing

void Elvarra_ShowResult::ReelStopSymEft(int reel) {
  constexpr double kSpecialWildTime = 1.2, kScatterTime = 0.3;
  if (GameData->m_bisFreeRun) return;
  const auto landings = elvarra::landingsOf(WheelMgr->face());
  for (int entry = reel * slot::kRows; entry < (reel + 1) * slot::kRows; ++entry) {
    const Landing landing = landings[size_t(entry)];
    if (landing == Landing::None) continue;
    const bool isWild = landing == Landing::SpecialWild;
    if (isWild && m_vecWildCtrl.at(size_t(reel))->isShown()) return;
    m_landedAt = Clock::now() + (isWild ? kSpecialWildTime : kScatterTime);
    cell(entry).showStill(WheelMgr->picture(WheelMgr->face()[size_t(entry)]));
    isWild ? growAway(entry) : flare(entry);
    if (!isWild) {
      if (m_iNowShowScatter < slot::kReels) SndMgr->playOn(1, {"SE_SCATTER_STOP", m_iNowShowScatter++});
      continue;
    }
    Object& sparks = *m_vecSWildParticle.at(size_t(reel));
    sparks.setPos({sparks.pos().x, cell(entry).object().pos().y});
    sparks.setActive(false);
    sparks.setActive(true);
    SndMgr->playOn(4, "FeatureIn");
  }
}

// A special wild's picture grows over its place until it has faded.
void Elvarra_ShowResult::growAway(int entry) {
  constexpr float kScale = 1.5f, kTime = 0.7f;
  const Ref<Image> symbol = cell(entry).m_img;
  tween::scale(symbol->object(), {kScale, kScale, 1}, kTime).ease(Ease::OutQuad);
  tween::fade(symbol, 0, kTime).ease(Ease::OutQuad).onDone({this, [this, entry] {
    cell(entry).m_img->color.a = 1;
    cell(entry).Hide();
  }});
}

void Elvarra_ShowResult::flare(int entry) {
  constexpr float kScale = 1.1f, kTime = 0.15f;
  const Ref<Image> symbol = cell(entry).m_img, shine = cell(entry).m_imgShine;
  shine->setEnabled(true);
  tween::fade(shine, 1, kTime).ease(Ease::InQuad).loops(2, true);
  tween::scale(symbol->object(), {kScale, kScale, 1}, kTime)
      .ease(Ease::Linear)
      .loops(2, true)
      .onDone({this, [this, entry] { cell(entry).Hide(); }});
}

Wait Elvarra_ShowResult::landed() const { return seconds(std::max(m_landedAt - Clock::now(), 0.0)); }

// --- wins

void Elvarra_ShowResult::ShowAll(const slot::Face& face) {
  m_SpriteStorage->m_arrWinFrameColor = {frameColor()};
  _ShowAllResult(face, m_lines);
}

void Elvarra_ShowResult::showWin(int entry, uint8_t symbol, const Slot_LineInfo& line, bool) {
  Slot_ResultShowMgr::showWin(entry, symbol, line, false);
}

void Elvarra_ShowResult::canShowLoopAni(slot::Face face) {
  if (m_lines.size() > 1) start(loopLines(std::move(face)));
}

Routine Elvarra_ShowResult::loopLines(slot::Face face) {
  const auto show = [this, &face](const std::vector<Slot_LineInfo>& lines) { showOnly(face, lines, frameColor()); };
  co_await seconds(3);
  for (;;) {
    for (const Slot_LineInfo& line : m_lines) {
      show({});
      co_await seconds(0.3);
      show({line});
      co_await seconds(1.1);
    }
    show({});
    co_await seconds(0.3);
    show(m_lines);
    co_await seconds(2.2);
  }
}

// --- special wilds

Routine Elvarra_ShowResult::ShowSpecialWildChange(slot::Face face, std::vector<int32_t> grows) {
  std::vector<Run> growing;
  for (size_t reel = 0; reel < m_vecWildCtrl.size() && reel < grows.size(); ++reel) {
    const auto top = face.begin() + std::ptrdiff_t(reel) * slot::kRows;
    const auto row = std::find(top, top + slot::kRows, Elvarra_Protocol::SpecialWild) - top;
    if (grows[reel] < 1 || row == slot::kRows) continue;
    growing.push_back(start(m_vecWildCtrl[reel]->ShowWildChange(int(row))));
    coverReel(int(reel));
  }
  for (const Run& each : growing) co_await each;
}

void Elvarra_ShowResult::showBigWilds(const slot::Face& face) {
  for (int reel = 0; reel < slot::kReels; ++reel) {
    const auto top = face.begin() + reel * slot::kRows;
    if (std::count(top, top + slot::kRows, Elvarra_Protocol::SpecialWild) == 0) continue;
    m_vecWildCtrl.at(size_t(reel))->ShowBigWildPic();
    coverReel(reel);
  }
}

void Elvarra_ShowResult::coverReel(int reel) {
  for (int row = 0; row < slot::kRows; ++row) cover(reel * slot::kRows + row);
}

void Elvarra_ShowResult::SpecialWildScroll() {
  for (const Ref<Elvarra_WildCtrl>& wild : m_vecWildCtrl) wild->SpecialWildScroll();
  uncoverAll();
  m_iNowShowScatter = 0;
}

void Elvarra_ShowResult::stopWilds() {
  for (const Ref<Elvarra_WildCtrl>& wild : m_vecWildCtrl) wild->StopLoop();
}

std::vector<int32_t> Elvarra_ShowResult::freeReels() const {
  std::vector<int32_t> reels;
  for (size_t reel = 0; reel < m_vecWildCtrl.size(); ++reel)
    if (!m_vecWildCtrl[reel]->isShown()) reels.push_back(int32_t(reel));
  return reels;
}

// --- respins

void Elvarra_ShowResult::reSpinLook(bool is) {
  constexpr float kFadeTime = 0.5f;
  m_bIsRespin = is;
  for (const Ref<Widget>& part : m_vecReSpinLook) {
    tween::killOn(part);
    tween::fade(part, is ? 1 : 0, kFadeTime);
  }
  showPetals(is);
}

void Elvarra_ShowResult::showPetals(bool storm) {
  m_patNorPatel->setActive(!storm);
  m_patMegaWinPatel->setActive(storm);
}

Routine Elvarra_ShowResult::RespinTitle() {
  SndMgr->playOn(0, "RespinTitle");
  SndMgr->playOn(1, "RespinVoice");
  m_goRespinTitle->setActive(true);
  co_await seconds(0.3 + 1 + 0.5);
  m_goRespinTitle->setActive(false);
}
