#include "games/slots/ombrisk/deliver_wild.h"

#include <algorithm>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/ombrisk/wheel_mgr.h"

REGISTER_COMPONENT(Ombrisk_DeliverWild)

using ombrisk::kAbove, ombrisk::kBelow, ombrisk::kRows, ombrisk::kWildReels;

constexpr int kWildRow = 2;  // in which a free spin's new wilds are

void Ombrisk_DeliverWild::init() {
  stopAll();
  for (const Ref<Skeleton>& panda : m_vecGoPandaFall) {
    tween::killOn(panda->object());
    panda->object().setActive(false);
  }
  for (const auto* parts : {&m_Light, &m_vecGoWild, &m_vecColumn})
    for (const Ref<Object>& part : *parts) part->setActive(false);
  CoverGO->setActive(false);
  m_GoBlackBG->setActive(false);
}

void Ombrisk_DeliverWild::open(int entry) {
  const Ref<Object> wild = m_vecGoWild.at(size_t(entry));
  wild->setActive(false);
  wild->setActive(true);
}

// --- wilds that win

Routine Ombrisk_DeliverWild::deliver(std::vector<int> entries) {
  constexpr size_t kMostLights = 4;
  std::ranges::sort(entries);
  SndMgr->PlayOnce("PANDA_CATCH_WILD_BG", 0.4f);
  const size_t lights = std::min(entries.size(), kMostLights);
  for (size_t i = 0; i < lights; ++i) {
    if (i > 0) co_await seconds(0.4);
    m_Light.at(size_t(entries[i] / kRows))->setActive(true);
  }
  co_await seconds(0.3);

  Run last;
  for (int reel = 0; const int entry : entries) {
    if (entry / kRows == reel) continue;  // one panda for a reel: onto its topmost wild
    reel = entry / kRows;
    last = start(fall(entry));
    co_await seconds(0.35);
  }
  co_await last;
  for (const Ref<Object>& light : m_Light) {
    if (!light->activeSelf()) continue;
    light->setActive(false);
    co_await seconds(0.3);
  }
  SndMgr->StopSound(false);
}

Routine Ombrisk_DeliverWild::fall(int entry) {
  const int reel = entry / kRows;
  const Ref<Object> panda = m_vecGoPandaFall.at(size_t(reel - 1))->object();
  const Vec3 place = m_vecGoWild.at(size_t(entry))->pos();
  panda->setPos({place.x, kAbove});
  panda->setActive(true);
  m_vecGoPandaFall[size_t(reel - 1)]->play(0, "Fall", true);
  SndMgr->Play("PANDA_DOWN");
  co_await tween::move(panda, {place.x, place.y + 96}, 0.4f).ease(Ease::InQuad);
  open(entry);
  SndMgr->Play({"OLD_PANDA_HIT_WILD", reel - 1});
  Reels->shake();
  m_vecGoPandaFall[size_t(reel - 1)]->play(0, "Cheer", true);
  co_await tween::move(panda, {place.x, place.y + 176}, 0.4f).ease(Ease::OutQuad);
  co_await tween::move(panda, {place.x, kBelow}, 0.7f).ease(Ease::InQuad);
  panda->setActive(false);
}

// --- wilds of a free spin

// The last four reels turn upwards to the end of their strips, where the newest wilds are.
Routine Ombrisk_DeliverWild::windBack(slot::Face opening, std::vector<slot::Strip> strips) {
  constexpr float kWindTime = 1.2f;
  m_GoBlackBG->setActive(true);
  SndMgr->PlayOnce("BackwardsReel", 0.8f);
  const slot::Face before = Reels->face();
  const float height = length(m_vecGoWild[1]->pos() - m_vecGoWild[0]->pos());
  for (int reel = 1; reel <= kWildReels; ++reel) {
    const Ref<Object> column = m_vecColumn.at(size_t(reel - 1));
    const std::vector<Ref<Image>> images = column->below<Image>();
    const slot::Strip& strip = strips.at(size_t(reel));
    const size_t end = images.size() - size_t(kRows);
    for (size_t i = 0; i < images.size(); ++i) {
      const size_t row = i % size_t(kRows), first = size_t(reel * kRows);
      images[i]->picture = Reels->picture(i < size_t(kRows) ? before[first + i]
                                          : i >= end        ? opening[first + i - end]
                                                            : strip[(i * 5 + row) % strip.size()]);
      images[i]->nativeSize();
    }
    for (int row = 0; row < kRows; ++row) Reels->SetSymbolVisible(reel * kRows + row, false);
    column->setPos({column->pos().x, 0});
    column->setActive(true);
    tween::move(column, {column->pos().x, height * float(end)}, kWindTime).ease(Ease::InOutSine);
  }
  co_await seconds(kWindTime);
  SndMgr->Play("SE_SPIN_STOP");
  co_await seconds(0.3);
  Reels->SetEndFace(opening);
  for (int reel = 1; reel <= kWildReels; ++reel) {
    m_vecColumn[size_t(reel - 1)]->setActive(false);
    for (int row = 0; row < kRows; ++row) Reels->SetSymbolVisible(reel * kRows + row, true);
  }
  m_GoBlackBG->setActive(false);
}

Routine Ombrisk_DeliverWild::addWilds() {
  SndMgr->Play("WILD_DOWN");
  CoverGO->setActive(true);
  co_await seconds(0.8);
  SndMgr->Play("PandaAppear");
  Run last;
  for (int reel = 1; reel <= kWildReels; ++reel) {
    last = start(pass(reel * kRows + kWildRow));
    co_await seconds(0.15);
  }
  co_await last;
  co_await seconds(0.95);

  slot::Face face = Reels->face();
  for (int reel = 1; reel <= kWildReels; ++reel) {
    const size_t place = size_t(reel * kRows + kWildRow);
    face[place + 1] = std::exchange(face[place], uint8_t(Ombrisk_Protocol::SYMBOL_WILD));
  }
  Reels->SetEndFace(face);
  for (const Ref<Object>& wild : m_vecGoWild) wild->setActive(false);
  CoverGO->setActive(false);
}

Routine Ombrisk_DeliverWild::pass(int entry) {
  const Ref<Skeleton> panda = m_vecGoPandaFall.at(size_t(entry / kRows - 1));
  const Vec3 place = m_vecGoWild.at(size_t(entry))->pos();
  const Ref<Object> body = panda->object();
  body->setPos({place.x, kAbove});
  body->setActive(true);
  panda->play(0, "Fall", true);
  co_await tween::move(body, place, 0.45f).ease(Ease::InQuad);
  SndMgr->Play("PandaPastWild");
  open(entry);
  Reels->shake();
  placed();
  co_await tween::move(body, {place.x, kBelow}, 0.35f).ease(Ease::Linear);
  body->setActive(false);
}
